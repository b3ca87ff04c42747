/*
 * Works in the pages of a training session: changing what is prescribed, doing a workout exercise
 * by exercise, adding an exercise and adding a set. Values typed into the fields are looked for
 * again later, after a reload where the point is that they were saved. The workout test relies on
 * the app moving on by itself, so a heading tells that the next exercise has come before something
 * is tapped on it.
 */
import { expect, type Page, test } from './app';
import { openContact } from './openContact';
import { openWorkout } from './openWorkout';
import { signIn } from './signIn';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first();

/** Of Clara's programme. */
const openSession = (page: Page, name: string) => openWorkout(page, 'Jensen Clara', name);
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const reps = (page: Page) => page.getByRole('textbox', { name: 'Reps' });

test('what is prescribed is changed where it stands, in a group too, and saved', async ({ page }) => {
  await signIn(page);
  await openSession(page, 'Upper body');
  await button(page, /Chest press/).click();
  await reps(page).nth(1).fill('15');
  await button(page, 'Back').click();
  // Cancelling the question keeps the page open with the 15 still in its field, so Save has
  // something to store.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
  await button(page, 'Save').click();
  await expect(button(page, 'Save')).toBeHidden();
  await button(page, 'Back').click();

  await button(page, /Arms/).click();
  await button(page, /Triceps pushdown/).click();
  await reps(page).nth(2).fill('9');
  await button(page, 'Back').click();
  // The other answer to the same question: the 9 is dropped, and the field must be back at 12 when
  // the exercise is opened again.
  await button(page, 'Do not save').click();
  await button(page, /Triceps pushdown/).click();
  await expect(reps(page).nth(2)).toHaveValue('12');

  // After this the values can come from the server alone, so the 15 proves the save.
  await page.reload();
  await openSession(page, 'Upper body');
  await button(page, /Chest press/).click();
  await expect(reps(page).nth(1)).toHaveValue('15');
});

test('a workout is followed from one exercise to the next, through the rounds of a circuit', async ({
  page,
}) => {
  await signIn(page);
  await openSession(page, 'Lower body');
  await button(page, 'Start workout').click();
  await expect(heading(page, 'Ride')).toBeVisible();
  await button(page, 'Mark as completed').click();
  await button(page, 'Save').click();

  await expect(heading(page, 'Leg press')).toBeVisible();
  // Ticks the sets one by one, where the exercises before and after it are marked as a whole.
  for (const set of ['Set 1', 'Set 2', 'Set 3']) await page.getByRole('checkbox', { name: set }).click();
  await button(page, 'Close').click();
  await expect(heading(page, 'Romanian deadlift')).toBeVisible();
  await button(page, 'Mark as completed').click();
  await button(page, 'Save').click();

  // Round 1 is marked in one go, which has to be confirmed; round 2 is then done exercise by
  // exercise.
  await page.getByRole('checkbox', { name: 'Mark as completed: Round 1' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Mark as completed' }).click();
  await button(page, 'Save').click();
  await button(page, 'Round 2').click();
  await button(page, /Goblet squat/).click();
  // Goblet squat is opened by hand, and marking it must bring up the next one, so the headings
  // also fix the order in the circuit.
  for (const exercise of ['Goblet squat', 'Seated leg curl', 'Dead bug']) {
    await expect(heading(page, exercise)).toBeVisible();
    await button(page, 'Mark as completed').click();
  }
  await button(page, 'Save').click();
  // With two rounds done, the third has to be scrolled to, not merely present in the document.
  await expect(page.getByText('Round 3/3 • Kettlebell')).toBeInViewport();
});

test('an exercise of the library is added to a running workout, with what was done in it', async ({
  page,
}) => {
  await signIn(page);
  await openContact(page, 'Hohenstein');
  await button(page, 'Resume free workout').click();
  await button(page, /Easy ride/).click();
  await button(page, 'More options').click();
  await button(page, 'Add exercise').click();
  await page.getByPlaceholder('Search').fill('Leg press');
  await button(page, 'Machine Leg press').click();

  // An unusual number, so that finding it at the end points to this entry.
  await page.getByRole('textbox', { name: 'Reps' }).first().fill('17');
  await button(page, 'Mark as completed').click();
  await button(page, 'Notes').click();
  await page.getByRole('textbox', { name: 'Notes' }).fill('Feet higher');
  await button(page, 'Confirm').click();
  await button(page, 'Save').click();

  // The workout goes on with the new page
  await expect(page.getByRole('heading', { name: 'Leg press' })).toBeVisible();
  await expect(button(page, 'Notes: Feet higher')).toBeVisible();
  await expect(page.getByText('17', { exact: true })).toBeInViewport();
});

test('a new set is seen whole, above the buttons that come up with it', async ({ page }) => {
  await signIn(page);
  await openSession(page, 'Upper body');
  await button(page, /Chest press/).click();
  const add = button(page, 'Add set');
  // Hovering scrolls the button into view, and the box measured next is relative to the window.
  await add.hover();
  const { y, height } = (await add.boundingBox())!;
  // Cuts the window off right below the button: with y at 600.5 and a height of 48 it becomes 649
  // high. The new set then has no spare room, and the page has to scroll for it.
  await page.setViewportSize({ width: 390, height: Math.ceil(y + height) });
  await add.click();
  await expect(reps(page)).toHaveCount(4);
  await expect
    .poll(async () => {
      const set = (await reps(page).last().boundingBox())!;
      const save = (await button(page, 'Save').boundingBox())!;
      // The space between the end of the new set and the top of Save: a set ending at 500 with
      // Save at 520 gives 20, while an overlap gives less than 0. It is polled because the page
      // may still be moving.
      return save.y - (set.y + set.height);
    })
    .toBeGreaterThan(0);
});
