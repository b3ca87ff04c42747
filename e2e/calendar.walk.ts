/*
 * Checks the calendar by turning days, weeks and months and reading which day its heading names.
 * The helpers swipe either the day itself or the picker above it, and `expectDay` compares the
 * heading with a date counted from today. Since each walk starts at today, the numbers add up over
 * its swipes. Other walks open an activity or a free half hour, show the phone's own events, and
 * page without a connection.
 */
import { expect, type Page, test } from './app';
import { signIn } from './signIn';
import { turnPage } from './swipe';

/** An appointment that the demo account has every day. */
const appointment = (page: Page) => page.getByRole('button', { name: /^Personal training, Jensen Clara/ });
const turnDay = (page: Page) => turnPage(page, appointment(page));
/** Of the picker: a week or a month. */
const turnPicker = (page: Page) => turnPage(page, page.getByRole('radiogroup'));

async function openCalendar(page: Page) {
  await signIn(page);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(appointment(page)).toBeVisible();
}

/**
 * `setDate` carries over the end of a month: on 31 January, one day more asks for the 32nd and
 * gives 1 February. The British format puts the day first, as the heading does.
 */
function daysFromNow(days: number) {
  const date = new Date();
  date.setDate(date.getDate() + days);
  const write = (options: Intl.DateTimeFormatOptions) => date.toLocaleDateString('en-GB', options);
  return write({ day: 'numeric', month: 'long', year: 'numeric' });
}
const expectDay = (page: Page, days: number) =>
  expect(page.getByRole('heading', { name: daysFromNow(days), exact: true })).toBeVisible();

test('days, weeks and months are paged, and what they hold is opened', async ({ page }) => {
  await openCalendar(page);
  const ride = page.getByRole('button', { name: /^Cycling Club Ride, 09:00/ });
  await turnDay(page);
  await expectDay(page, 1);
  await expect(ride).toBeVisible();
  // The picker still shows weeks here, so one turn adds seven days to the one turned before: 1 + 7
  // = 8.
  await turnPicker(page);
  await expectDay(page, 8);
  await expect(ride).toBeVisible();

  const month = page.getByRole('button', { name: /^\w+ \d{4}$/ });
  await month.click();
  const before = await month.innerText();
  await turnPicker(page);
  await expect(month).not.toHaveText(before);
  // Paging through months changes what the picker shows, but not the chosen day, which stays at 8
  // until one is tapped.
  await expectDay(page, 8);
  // Every month has a 15th, and the spaces keep the number apart from others. The label starts
  // with the weekday, which the heading lacks, so the first word is cut off before comparing.
  const day = page.getByRole('radio', { name: / 15 / });
  const name = await day.getAttribute('aria-label');
  await day.click();
  await expect(page.getByRole('heading', { name: name!.replace(/^\w+ /, '') })).toBeVisible();
});

test('an activity and a free half hour lead to their screens, and back to the same day', async ({ page }) => {
  await openCalendar(page);
  const calendar = page.getByRole('heading', { name: 'Calendar' });
  await turnDay(page);
  await page.getByRole('button', { name: /^Cycling Club Ride/ }).click();
  await expect(calendar).toBeHidden();
  await page.getByRole('button', { name: 'Back' }).click();

  await expect(calendar).toBeVisible();
  // Beside the hours nothing stands
  await page.mouse.click(20, 600);
  await expect(calendar).toBeHidden();
  await page.getByRole('button', { name: 'Close' }).click();
  await expectDay(page, 1);
});

test("the phone's own events show once they are switched on", async ({ page }) => {
  // Runs before the app's own code at each load, the later reload included, so the event is in
  // storage from the start.
  await page.addInitScript(() => {
    const at = (hour: number) => new Date(new Date().setHours(hour, 0, 0, 0)).toISOString();
    const event = { id: '1', title: 'Dentist', startDate: at(12), endDate: at(13), allDay: false };
    localStorage.setItem('phone:calendar', JSON.stringify([event]));
  });
  await openCalendar(page);
  // `openCalendar` has waited for the day's appointment, so the missing event is not just one that
  // is still loading.
  await expect(page.getByText('Dentist')).toHaveCount(0);

  const profile = { kvc_display_native_calendar_events: 'true' };
  // Answers in place of the platform, with the switch turned on. It must be in place before the
  // reload, which asks for the profile again.
  await page.route(/GetExtendedProfile/, (route) => route.fulfill({ json: { data: { profile } } }));
  await page.reload();
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(page.getByRole('button', { name: 'Dentist, 12:00 - 13:00' })).toBeVisible();
});

test('without a connection the days can be paged, and load when it is back', async ({ page, context }) => {
  await openCalendar(page);
  await context.setOffline(true);
  await turnPicker(page);
  await expect(page.getByText('An error occurred. Please try again.').first()).toBeVisible();
  // The chosen day moves on by a week even though its activities can't be fetched; the next turn,
  // online again, makes it 14.
  await expectDay(page, 7);

  await context.setOffline(false);
  await turnPicker(page);
  await expectDay(page, 14);
  await expect(page.getByRole('button', { name: /^Core Express/ })).toBeVisible();
});
