import { expect, type Page, test } from './app';
import { signIn } from './signIn';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();

async function choose(page: Page, row: string | RegExp, entry: string) {
  await button(page, row).click();
  await page.getByPlaceholder('Search').fill(entry);
  await button(page, entry).click();
}

/** Taps a half hour on the strip of the day. */
const chooseTime = (page: Page, hour: number) =>
  page.getByTestId('half hours').click({ position: { x: 15 + hour * 60 + 5, y: 30 } });

async function openCalendar(page: Page) {
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(button(page, /^Personal training/)).toBeAttached();
}

test('an appointment is booked at an hour that is free for everybody', async ({ page }) => {
  await signIn(page);
  await openCalendar(page);
  await button(page, 'New activity').click();
  await choose(page, 'Talk', 'Small group strength');
  await choose(page, 'Add contact', 'Cohen Daniel');
  await chooseTime(page, 14);
  await expect(
    page.getByText('The activity is in conflict with another activity in calendar.'),
  ).toBeVisible();
  await chooseTime(page, 21);
  await expect(button(page, 'Start, 21:00')).toBeVisible();
  await expect(page.getByText('in conflict')).toBeHidden();

  // Whom the rules refuse comes with a reason
  await choose(page, 'Add contact', 'Suzuki Hana');
  await expect(page.getByText('maximum number of allowed bookings per week')).toBeVisible();
  await page.getByRole('dialog').getByLabel('Notes').fill('Swaps with Friday');
  await button(page, 'Book').click();
  await button(page, 'Save').click();

  const appointment = button(page, /^Small group strength.*21:00/);
  await expect(appointment).toBeAttached();
  await page.reload();
  await openCalendar(page);
  await expect(appointment).toBeAttached();
});
