import path from 'node:path';

import { expect, type Page, test } from './app';
import { openChat, writeMessage } from './openChat';
import { signIn } from './signIn';

test.use({ play: { replyPace: { wait: 300, typing: 4000 } } });

const newest = (page: Page) => page.getByRole('listitem').first();
const input = (page: Page) => page.getByLabel('Write a message');

test('a member types and answers; a photo goes out without a word of the draft being lost', async ({
  page,
}) => {
  await signIn(page);
  await openChat(page, 'Bergström');
  await writeMessage(page, 'See you at six');
  await expect(newest(page)).toContainText('See you at six');
  await expect(page.getByText('Anna is typing...')).toBeVisible();
  await expect(newest(page)).toContainText('Bergström Anna');

  await input(page).fill('And bring');
  await page.getByRole('button', { name: 'Choose a picture' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('From library').click();
  await (await chooser).setFiles(path.resolve(__dirname, '../src/assets/img/rpe_texture_ko.jpg'));
  await expect(page.getByText('Anna is typing...')).toBeVisible();
  await page.getByRole('button', { name: 'Photo' }).first().click();
  await expect(page.getByRole('img', { name: 'Photo' })).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await openChat(page, 'Bergström');
  await expect(input(page)).toHaveValue('And bring');
  await page.reload();
  await openChat(page, 'Bergström');
  await expect(input(page)).toHaveValue('And bring');
});

test('what was said while the connection was down is there when it comes back', async ({ page }) => {
  const drops: (() => Promise<void>)[] = [];
  await page.routeWebSocket(/live\/conversations/, (socket) => {
    socket.connectToServer();
    drops.push(() => socket.close());
  });
  await signIn(page);
  await openChat(page, 'Bergström');
  await writeMessage(page, 'Are you there?');
  await expect(page.getByText('Anna is typing...')).toBeVisible();
  await drops.at(-1)?.();
  await expect(newest(page)).toContainText('Bergström Anna');
});

test('older messages come as one scrolls, and a button leads back to the newest', async ({ page }) => {
  await signIn(page);
  await openChat(page, 'Cohen');
  const last = (await newest(page).textContent())!;
  await page.mouse.move(200, 400);
  let hasThirdPage = false;
  page.on('request', (request) => (hasThirdPage ||= /GetMessages.*from=41/.test(request.url())));
  await expect(async () => {
    await page.mouse.wheel(0, -2000);
    expect(hasThirdPage).toBe(true);
  }).toPass();
  await page.getByRole('button', { name: 'Newest messages' }).click();
  await expect(newest(page)).toHaveText(last);
  await expect(newest(page)).toBeInViewport();
});
