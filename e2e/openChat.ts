import { TestPhone } from '../sandbox/testing';
import type { Page } from './app';

/** From the home tab to the chat with a member, as a tapped push notice leads there. */
export async function openChat(page: Page, member: string): Promise<void> {
  const phone = await TestPhone.signIn(new URL(page.url()).origin);
  const search = { channel: 'Coach', searchText: member, userId: phone.userId, from: 1, to: 1 };
  const { data } = await phone.get('messenger/v2/conversations/SearchConversations', search);
  const push = { additionalData: { MacroTopic: 'ProMessages', ConversationId: data.items[0].id } };
  await page.getByRole('tab', { name: 'To do' }).first().waitFor();
  await page.evaluate((opened) => globalThis.phonePush.open(opened), push);
  await page.getByRole('listitem').first().waitFor();
}

export async function writeMessage(page: Page, text: string): Promise<void> {
  await page.getByLabel('Write a message').fill(text);
  await page.getByRole('button', { name: 'Send' }).click();
}
