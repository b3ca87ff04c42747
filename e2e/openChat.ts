/*
 * Finds chats through the platform and opens them in the app the way a push notice does. openChat
 * asks a TestPhone for the conversation's id and hands it to the page, while joinTeam lets a
 * colleague write or type from outside.
 */
import { TestPhone } from '../sandbox/testing';
import { expect, type Page } from './app';

/** With a member, or of a group. */
export async function findChat(phone: TestPhone, name: string): Promise<string> {
  // From 1 to 1 asks for a single hit, the first. If nothing fits the name, reading its id throws.
  const search = { channel: 'Coach', searchText: name, userId: phone.userId, from: 1, to: 1 };
  const { data } = await phone.get('messenger/v2/conversations/SearchConversations', search);
  return data.items[0].id;
}

/** From the home tab to the chat, as a tapped push notice leads there. */
export async function openChat(page: Page, name: string): Promise<void> {
  const phone = await TestPhone.signIn(new URL(page.url()).origin);
  const push = { MacroTopic: 'ProMessages', ConversationId: await findChat(phone, name) };
  await expect(page.getByRole('tab', { name: 'To do' }).first()).toBeVisible();
  // The function runs inside the browser and cannot see variables of the test, so the push is
  // passed along as an argument.
  await page.evaluate((additionalData) => globalThis.phonePush.open({ additionalData }), push);
  await expect(page.getByRole('listitem').first()).toBeVisible();
}

export async function writeMessage(page: Page, text: string): Promise<void> {
  await page.getByLabel('Write a message').fill(text);
  await page.getByRole('button', { name: 'Send' }).click();
}

/** A colleague's phone in the chat of the team. */
export async function joinTeam(address: string) {
  const owen = await TestPhone.signIn(address, 'owen.price');
  const conversationId = await findChat(owen, 'Riverside team');
  return {
    write: (text: string) => owen.post('messenger/v2/messages/CreateMessage', { conversationId, text }),
    async startTyping() {
      // Each call fetches a token of its own and closes the line after the one signal.
      const line = owen.lineTo('messenger/live/conversations', await owen.getOneTimeToken());
      await line.start();
      await line.invoke('StartTyping', conversationId);
      await line.stop();
    },
  };
}
