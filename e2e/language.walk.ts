import { expect, test } from './app';

test.use({ locale: 'de-DE' });

test('a German phone is spoken to in German, and fetches no other language', async ({ page }) => {
  const files: string[] = [];
  page.on('request', (request) => files.push(new URL(request.url()).pathname));
  await page.goto('/');
  await page.getByRole('button', { name: 'Weiter' }).click();
  await expect(page.getByRole('button', { name: 'Benachrichtigungen' })).toBeVisible();
  expect(files.filter((file) => /\/[a-z]{2}-[A-Z]{2}-/.test(file))).toHaveLength(1);
});

test('texts that cannot be fetched leave British English', async ({ page }) => {
  await page.route(/\/de-DE-/, (route) => route.abort());
  await page.goto('/');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Notifications' })).toBeVisible();
});
