/*
 * Plays a professional who books, moves and deletes appointments in the calendar, in a browser
 * against a platform of its own. Each walk signs in, fills the form through `choose` and
 * `chooseTime`, saves, and then looks for the appointment in the calendar by its title and hour.
 * The second walk runs once for each of two facilities, whose forms differ.
 */
import { expect, type Page, test } from './app';
import { chooseTime } from './chooseTime';
import { signIn } from './signIn';

/**
 * A text matches any part of a name, whatever its case, and the first hit is taken. Where a longer
 * name could come first, pass a pattern.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();

async function choose(page: Page, row: string | RegExp, entry: string) {
  await button(page, row).click();
  await page.getByPlaceholder('Search').fill(entry);
  // A hurried finger taps twice
  await button(page, entry).dblclick();
}

async function openCalendar(page: Page) {
  await page.getByRole('tab', { name: 'Calendar' }).click();
  // An appointment in the list shows that the day has loaded; what follows can rely on that.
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
  // 14:00 collides with another activity and 21:00 does not, so the message has to go away when
  // the hour changes, without reopening the form.
  await chooseTime(page, 21);
  await expect(page.getByText('in conflict')).toBeHidden();

  // Whom the rules refuse comes with a reason
  await choose(page, 'Add contact', 'Suzuki Hana');
  await expect(page.getByText('maximum number of allowed bookings per week')).toBeVisible();
  await page.getByRole('dialog').getByLabel('Notes').fill('Swaps with Friday');
  await button(page, 'Book').click();
  await button(page, 'Save').click();

  const appointment = button(page, /^Small group strength.*21:00/);
  await expect(appointment).toBeAttached();
  // After a reload the appointment can't come from the memory of the page: it must have been
  // saved.
  await page.reload();
  await openCalendar(page);
  await expect(appointment).toBeAttached();
});

for (const facility of ['Kelvora Club Riverside', 'Kelvora Club Old Town Swim, Gym & Racket'])
  test(`in ${facility}, an appointment is moved and cancelled, and every screen knows`, async ({ page }) => {
    const contact = facility.endsWith('Riverside') ? 'Cohen Daniel' : 'Novotná Eva';
    await signIn(page, { facility });
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await button(page, 'New activity').click();
    await choose(page, 'Talk', 'Body composition check');
    await choose(page, 'Add contact', contact);
    await chooseTime(page, 21);
    // The older shop gives an appointment its usual length
    await expect(page.getByRole('button', { name: /^End, / })).toHaveCount(
      facility.endsWith('Riverside') ? 0 : 1,
    );
    await button(page, 'Save').click();

    const inCalendar = (time: string) => button(page, new RegExp(`^Body composition check.*${time}`));
    await inCalendar('21:00').click();
    await button(page, 'Edit').click();
    await chooseTime(page, 22);
    await page.getByRole('textbox', { name: 'Notes' }).fill('Comes from work');
    // The old booking is gone by then: one hiccup must not cost the new one
    await page.route(/service\/(.+\/)?book\?/i, (route) => route.abort(), { times: 1 });
    // The route aborts one request and lets later ones through. Save is tapped once, so the app
    // itself has to send the booking again.
    await button(page, 'Save').click();
    await expect(page.getByText('Comes from work')).toBeVisible();
    await button(page, 'Back').click();
    await expect(inCalendar('22:00')).toBeVisible();
    await expect(inCalendar('21:00')).toBeHidden();
    await inCalendar('22:00').click();

    await button(page, 'Edit').click();
    await button(page, 'Delete activity').click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
    await page.getByRole('tab', { name: 'Calendar' }).click();
    // A calendar that is still empty would pass the check for a hidden appointment, too. Waiting
    // for another activity first gives that check its meaning.
    await expect(button(page, /^Small group|^Personal/)).toBeAttached();
    await expect(inCalendar('22:00')).toBeHidden();
  });
