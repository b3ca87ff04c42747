/*
 * Starts the app with a German browser and checks which language it speaks, which text files it
 * loads, and what is left when these cannot be had. The locale holds for all tests here, the
 * narrow screen only for the last group.
 */
import { expect, test } from './app';

test.use({ locale: 'de-DE' });

test('a German phone is spoken to in German, and fetches no other language', async ({ page }) => {
  const files: string[] = [];
  // Listening begins before the first page load, or the earliest files would be missed.
  page.on('request', (request) => files.push(new URL(request.url()).pathname));
  await page.goto('/');
  await page.getByRole('button', { name: 'Weiter' }).click();
  await expect(page.getByRole('button', { name: 'Benachrichtigungen' })).toBeVisible();
  // A path such as /de-DE-x.js counts, and the German button above shows which language it was. A
  // second match would mean that another language was loaded as well.
  expect(files.filter((file) => /\/[a-z]{2}-[A-Z]{2}-/.test(file))).toHaveLength(1);
});

test('texts that cannot be fetched leave British English', async ({ page }) => {
  await page.route(/\/de-DE-/, (route) => route.abort());
  await page.goto('/');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Notifications' })).toBeVisible();
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 320, height: 640 } });

  test('long words stay whole between the buttons of a picker', async ({ page }) => {
    // Runs before the page's own scripts, so the app finds the entry at its first look.
    await page.addInitScript(() => localStorage.setItem('storage:promptedPermissions', 'true'));
    await page.goto('/');
    await page.getByRole('button', { name: 'Weiter' }).click();
    await page.getByText('Kelvora Club Riverside', { exact: true }).click();
    await page.getByRole('button', { name: 'Neue Aktivität' }).click();
    await page.getByRole('button', { name: /^Datum/ }).click();
    for (const word of ['Abbrechen', 'Fälligkeitsdatum'])
      expect((await page.getByText(word, { exact: true }).boundingBox())!.height).toBeLessThan(24);
  });
});
