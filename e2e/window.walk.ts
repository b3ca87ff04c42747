import { expect, type Page, test } from './app';
import { signIn } from './signIn';

const boxOf = async (page: Page, name: string) => (await page.getByRole('button', { name }).boundingBox())!;

test.describe('in a wide window', () => {
  test.use({ viewport: { width: 1280, height: 900 } });

  test('the app has the size of a phone, and its menus stay inside', async ({ page }) => {
    await signIn(page);
    await page.getByRole('button', { name: 'Filters' }).click();
    await expect(page.getByRole('radio').first()).toBeInViewport();
    const { x, y, width, height } = await boxOf(page, 'Close');
    expect([x, y, width, height]).toEqual([445, 28, 390, 844]);
  });
});

test('a touch beside a small control reaches it', async ({ page }) => {
  await signIn(page);
  const { x, y, height } = await boxOf(page, 'Kelvora Club Riverside');
  expect(height).toBeLessThan(24);
  await page.touchscreen.tap(x + 20, y - 8);
  await expect(page.getByRole('button', { name: 'Kelvora Club Riverside' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
});
