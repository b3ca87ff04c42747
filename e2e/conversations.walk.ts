/*
 * Follows the list of conversations and the unread badge while others write, through a live
 * connection that is closed on the way, and then starts a conversation that gets an answer.
 * Messages of others come from a second participant that joinTeam signs in, so the page learns of
 * them from outside.
 */
import { expect, type Page, test } from './app';
import { joinTeam, writeMessage } from './openChat';
import { signIn } from './signIn';

test.use({ play: { replyPace: { wait: 100, typing: 100 } } });

const rows = (page: Page) => page.getByTestId('conversation');
const openTab = async (page: Page) => {
  await page.getByRole('tab', { name: 'Messages' }).last().click();
  await expect(rows(page).nth(5)).toBeVisible();
};
/** Of the tab, with the number of unread messages. */
const tab = (page: Page, unread: number) => page.getByRole('tab', { name: `${unread} Messages` });

test('what others write raises its conversation and the badge, also after the connection was away', async ({
  page,
  address,
}) => {
  const drops: (() => Promise<void>)[] = [];
  await page.routeWebSocket(/live\/conversations/, (socket) => {
    socket.connectToServer();
    // One entry for each connection the page opens; the last entry closes the newest.
    drops.push(() => socket.close());
  });
  const { write } = await joinTeam(address);

  await signIn(page);
  await openTab(page);
  await expect(tab(page, 3)).toBeVisible();
  await write('Who has the keys?');
  // The digit before the end is the unread count of the row, straight after the text. The badge
  // counts along: 3 before, 4 now, 5 after the second message, and 3 again once the conversation
  // has been opened.
  await expect(rows(page).first()).toHaveText(/Riverside team.*Owen: ?Who has the keys\?1$/);
  await expect(tab(page, 4)).toBeVisible();

  await drops.at(-1)?.();
  await write('Found them.');
  await expect(rows(page).first()).toHaveText(/Owen: ?Found them\.2$/);
  await expect(tab(page, 5)).toBeVisible();

  await rows(page).first().click();
  await expect(page.getByRole('listitem').first()).toContainText('Found them.');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  // With the two messages read, the text must end the row, without a number.
  await expect(rows(page).first()).toHaveText(/Found them\.$/);
  await expect(tab(page, 3)).toBeVisible();
});

test('a first message to a member makes a conversation, and the member answers', async ({ page }) => {
  await signIn(page);
  await openTab(page);
  // Where this button was, the search that it opens has the one that closes it
  await page.getByRole('button', { name: 'New conversation' }).dblclick();
  await page.getByRole('textbox', { name: 'Search' }).fill('Haddad Noor');
  await page.getByRole('button', { name: /Haddad Noor/ }).click();
  await writeMessage(page, 'Welcome to the club');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(rows(page).first()).toHaveText(/Haddad Noor.*Noor:/);
});
