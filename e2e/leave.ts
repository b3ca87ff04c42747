import { expect, type Page } from './app';
import { closeNotices } from './closeNotices';

/** Back to the home tab, whatever lies over it. */
export async function leave(page: Page): Promise<void> {
  const back = page.getByRole('button', { name: 'Back', exact: true });
  const calendar = page.getByRole('tab', { name: 'Calendar' });
  // Between two screens there is neither, and what was saved may open another screen over the button just then
  await expect(async () => {
    await closeNotices(page);
    if (await back.isVisible()) await back.click({ timeout: 2000 });
    expect(await calendar.isVisible()).toBe(true);
  }).toPass({ intervals: [50] });
  await calendar.click();
  await page.getByRole('tab', { name: 'To do' }).first().click();
}
