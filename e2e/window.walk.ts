/*
 * Checks how an app laid out for a phone copes with a wide window, the Escape key and a touch that
 * misses a small control. The first two tests share a group with a viewport of 1280 by 900; the
 * last keeps the phone's size from the Playwright settings.
 */
import { expect, test } from './app';
import { openContact } from './openContact';
import { signIn } from './signIn';

test.describe('in a wide window', () => {
  test.use({ viewport: { width: 1280, height: 900 } });

  test('the app has the size of a phone, and its menus stay inside', async ({ page }) => {
    await signIn(page);
    await page.getByRole('button', { name: 'Filters' }).click();
    await expect(page.getByRole('radio').first()).toBeInViewport();
    // This Close button covers the app's whole frame, so its box gives the frame's place: (1280 −
    // 390) / 2 = 445 and (900 − 844) / 2 = 28.
    expect(await page.getByRole('button', { name: 'Close' }).boundingBox()).toEqual({
      x: 445,
      y: 28,
      width: 390,
      height: 844,
    });
  });

  test('Escape leaves the notes of an exercise only once the user has said what becomes of them', async ({
    page,
  }) => {
    const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
    const notes = page.getByRole('textbox', { name: 'Notes' });
    await signIn(page);
    await openContact(page, 'Hohenstein');
    await press('Resume free workout');
    await press(/Easy ride/);
    await press(/notes/i);
    await notes.fill('Higher saddle');
    await page.keyboard.press('Escape');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
    await expect(notes).toHaveValue('Higher saddle');
  });
});

test('a touch beside a small control reaches it', async ({ page }) => {
  await signIn(page);
  const facility = page.getByRole('button', { name: 'Kelvora Club Riverside' });
  expect((await facility.boundingBox())!.height).toBeLessThan(24);
  // A negative y lies above the button's upper edge, so the tap lands outside the box that was
  // just measured.
  await facility.tap({ position: { x: 20, y: -8 } });
  await expect(page.getByRole('button', { name: 'Kelvora Club Riverside', pressed: true })).toBeVisible();
});
