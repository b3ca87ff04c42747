/*
 * Follows chats between the app in a browser and colleagues who write through a `TestPhone` on the
 * same platform. The walks check live messages, photos, drafts, older pages and the way between a
 * chat and its contact. Two of them cut the live connection: they put a route on the socket before
 * signing in, keep a function that closes it, and write while it is down. Automatic replies are
 * off, so new messages come from the walk itself.
 */
import path from 'node:path';

import { TestPhone } from '../sandbox/testing';
import { expect, type Page, test } from './app';
import { findChat, joinTeam, openChat, writeMessage } from './openChat';
import { signIn } from './signIn';

// Members would answer in the middle of a walk
test.use({ play: { replyPace: null } });

/**
 * The list holds the newest message first in the page, so the first item is the latest one.
 */
const newest = (page: Page) => page.getByRole('listitem').first();
const input = (page: Page) => page.getByLabel('Write a message');

test('a colleague types and answers; a photo goes out without a word of the draft being lost', async ({
  page,
  address,
}) => {
  const colleague = await joinTeam(address);
  await signIn(page);
  await openChat(page, 'Riverside team');
  await writeMessage(page, 'See you at six');
  await expect(newest(page)).toContainText('See you at six');
  await expect(async () => {
    // Until the live connection stands
    await colleague.startTyping();
    await expect(page.getByText('Owen is typing...')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await colleague.write('Bring the keys');
  await expect(newest(page)).toContainText('Bring the keys');

  await input(page).fill('And bring');
  await page.getByRole('button', { name: 'Choose a picture' }).click();
  // Both waits are set up before the tap that sets them off and awaited later. Started afterwards,
  // they could miss the chooser or the response.
  const chooser = page.waitForEvent('filechooser');
  const sent = page.waitForResponse(/CreateMessage/);
  await page.getByText('From library').click();
  await (await chooser).setFiles(path.resolve(__dirname, '../src/assets/img/rpe_texture_ko.jpg'));
  await sent;
  const photo = newest(page).getByRole('button', { name: 'Photo' });
  await photo.click();
  await expect(page.getByRole('img', { name: 'Photo' })).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await openChat(page, 'Riverside team');
  await expect(input(page)).toHaveValue('And bring');
  // The first look at the draft may be served from memory. After a reload it has to come from
  // storage.
  await page.reload();
  await openChat(page, 'Riverside team');
  await expect(input(page)).toHaveValue('And bring');
  await expect(photo).toBeVisible();
});

test('what was said while the connection was down is there when it comes back', async ({ page, address }) => {
  const drops: (() => Promise<void>)[] = [];
  // `connectToServer` passes the messages through in both directions, so the app notices nothing
  // until `close` is called. The route has to stand before the app opens its socket. Each new
  // connection adds a function, and the last one belongs to the current socket.
  await page.routeWebSocket(/live\/conversations/, (socket) => {
    socket.connectToServer();
    drops.push(() => socket.close());
  });
  const colleague = await joinTeam(address);
  await signIn(page);
  await openChat(page, 'Riverside team');
  await colleague.write('Are you there?');
  await expect(newest(page)).toContainText('Are you there?');
  await drops.at(-1)?.();
  // Written right after the drop, without waiting for a new connection: the app has to catch up on
  // what it missed.
  await colleague.write('Never mind');
  await expect(newest(page)).toContainText('Never mind');
});

test('older messages come as one scrolls, and a button leads back to the newest', async ({ page }) => {
  await signIn(page);
  await openChat(page, 'Cohen');
  const last = (await newest(page).textContent())!;
  await page.mouse.move(200, 400);
  let hasThirdPage = false;
  // Watches for the request whose page begins at message 41. `||=` keeps the answer once it was
  // true, whatever is requested later. The wheel is turned again until then, as one turn may come
  // before the next page is there.
  page.on('request', (request) => (hasThirdPage ||= /GetMessages.*from=41/.test(request.url())));
  await expect(async () => {
    await page.mouse.wheel(0, -2000);
    expect(hasThirdPage).toBe(true);
  }).toPass();
  await page.getByRole('button', { name: 'Newest messages' }).click();
  await expect(newest(page)).toHaveText(last);
  await expect(newest(page)).toBeInViewport();
});

test('keys lead past the messages of a long chat to its input', async ({ page }) => {
  await signIn(page);
  await openChat(page, 'Cohen');
  await page.getByRole('button', { name: 'Call' }).focus();
  // The list, which scrolls by keys; the button for pictures; the input
  for (let stop = 0; stop < 3; stop++) await page.keyboard.press('Tab');
  // Three stops suffice just as long as the messages take none themselves; a stop for each photo
  // or link would leave the focus in the list.
  await expect(input(page)).toBeFocused();
});

test('whoever reads older messages stays there when many come at once', async ({ page, address }) => {
  const phone = await TestPhone.signIn(address);
  const conversationId = await findChat(phone, 'Cohen');
  const owen = await TestPhone.signIn(address, 'owen.price');
  // Does nothing until a socket is routed; then each new connection replaces it, so it closes the
  // latest.
  let drop: () => Promise<void> = async () => undefined;
  await page.routeWebSocket(/live\/conversations/, (socket) => {
    socket.connectToServer();
    drop = () => socket.close();
  });
  await signIn(page);
  await openChat(page, 'Cohen');
  await page.mouse.move(200, 400);
  const toNewest = page.getByRole('button', { name: 'Newest messages' });
  await expect(async () => {
    await page.mouse.wheel(0, -800);
    await expect(toNewest).toBeVisible({ timeout: 500 });
  }).toPass();
  // Finds whichever row lies under the mouse at the moment of asking. If the list shifted as
  // messages came in, another row would be there and its text would differ from `read`.
  const underFinger = page.locator('li:hover');
  const read = (await underFinger.textContent())!;

  await drop();
  for (let count = 1; count <= 25; count++)
    await owen.post('messenger/v2/messages/CreateMessage', { conversationId, text: `Number ${count}` });
  // The button counts what came in below the reader: 25 messages sent while the socket was cut,
  // and none lost or counted twice.
  await expect(toNewest).toHaveText('25');
  await expect(underFinger).toHaveText(read);
  await toNewest.click();
  await expect(newest(page)).toHaveText(/Number 25$/);
});

test('a chat and its contact lead to one another, and the next contact back to neither', async ({
  page,
  address,
}) => {
  const noor = await (await TestPhone.signIn(address)).searchContacts({ textFilter: 'Haddad' });
  const name = page.getByRole('button', { name: 'Jensen Clara', exact: true });
  await signIn(page);
  await openChat(page, 'Jensen');
  for (let visit = 1; visit <= 2; visit++) {
    await name.click();
    await page.getByRole('button', { name: 'Write a message' }).click();
    await expect(input(page)).toBeVisible();
  }
  // The same data that a push about this contact carries; `phonePush.open` plays the tap on it.
  const additionalData = { MacroTopic: 'ProVisits', FacilityUserId: noor.data.items[0].facilityUserId };
  await page.evaluate((push) => globalThis.phonePush.open(push), { additionalData });
  await expect(page.getByRole('heading', { name: 'Haddad Noor' })).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  // One step back from the pushed contact leads to the home tab, though chat and contact were
  // opened twice before: those visits must not pile up underneath.
  await expect(page.getByRole('tab', { name: 'To do' })).toBeVisible();
});
