/*
 * Runs long chains of a trainer's work, from workouts to bookings and tasks, and compares the page
 * with a second phone after many of the steps. A step is a Way, a function that takes a page, so
 * one description of a path can be walked by either phone. Helpers build such ways from taps and
 * join them, and the tests pass them to the second phone: agrees gets the path to the current
 * screen from the start, goesAlong the next single step. The chains need their order, since later
 * steps rely on the bookings, workouts and filters that earlier ones left.
 */
import { dayOf } from '../sandbox/days';
import { TestPhone } from '../sandbox/testing';
import { expect, type Page } from './app';
import { chooseTime } from './chooseTime';
import { leave } from './leave';
import { openContact } from './openContact';
import { closeWorkout } from './openWorkout';
import { read, test, type Way } from './secondPhone';
import { signIn } from './signIn';

/** Chains of ordinary steps. Nothing is loaded anew between them: what one leaves behind, the next ones meet. */

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();
const tap =
  (name: string | RegExp): Way =>
  (page) =>
    button(page, name).click();
const tab =
  (name: string): Way =>
  (page) =>
    page.getByRole('tab', { name }).first().click();
const contact =
  (name: string): Way =>
  (page) =>
    openContact(page, name);
/**
 * Gives back a way itself, so chains can be nested. Nothing is tapped until it gets a page, and a
 * failing step ends the chain.
 */
const inTurn =
  (...ways: Way[]): Way =>
  async (page) => {
    for (const way of ways) await way(page);
  };

const back = tap('Back');
const home = tab('To do');
const calendar = tab('Calendar');

/**
 * The entry is turned into a pattern without anchors, so the first visible button whose name
 * contains it is taken.
 */
async function choose(page: Page, row: string | RegExp, entry: string) {
  await button(page, row).click();
  await page.getByPlaceholder('Search').fill(entry);
  await button(page, new RegExp(entry)).click();
}

/**
 * Waiting for the button to go keeps the next step from starting in a form that is still being
 * saved.
 */
async function save(page: Page) {
  await button(page, 'Save').click();
  await expect(button(page, 'Save')).toBeHidden();
}

/** Where it has been asked whether to, and the platform has done it. */
async function confirmDeletion(page: Page) {
  // Requests that read are passed over, so a list that loads at the same moment is not taken for
  // the answer. The wait starts before the tap, or a quick answer would be missed.
  const answer = page.waitForResponse((response) => response.request().method() !== 'GET');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await answer;
}

test('a trainer follows two members in turn', async ({ page, second }) => {
  const programme = inTurn(contact('Jensen Clara'), tap(/Workouts per week/));
  const upperBody = inTurn(programme, tap(/^Upper body/));
  // Ends with a step back out of the exercise, so the page stands on the session again, where the
  // second phone is then compared.
  const start = async () => {
    await inTurn(tap('Start workout'), tap('Mark as completed'), save, back)(page);
  };
  const close = async () => {
    await closeWorkout(page);
    await button(page, 'Close').click();
  };

  await signIn(page);
  await upperBody(page);
  await start();
  await second.agrees(upperBody);
  // This step moves the first page too: the next tap on it already starts from the programme.
  await second.goesAlong(back);
  await tap(/^Upper body/)(page);
  await close();
  await second.agrees(upperBody);

  // The same one again, closed from where one happens to be
  await start();
  await back(page);
  await second.agrees(programme);
  await second.goesAlong(tap('Results'));
  await tap('Workout in progress')(page);
  await close();
  await back(page);
  await second.agrees(inTurn(programme, tap('Results')));
  await second.goesAlong(back);
  await second.goesAlong(back);

  await tap('Start free workout')(page);
  await expect(button(page, 'Close workout')).toBeVisible();
  // Left without closing it, so this free workout stays in progress for the count further down.
  await back(page);
  await second.agrees(contact('Jensen Clara'));
  await back(page);

  await inTurn(contact('Haddad Noor'), tap(/Workouts per week/), tap(/^Guided strength/))(page);
  await start();
  // The two are Clara's free workout, left open above, and Noor's guided strength, just started.
  // Clara's upper body was closed both times and does not count.
  await inTurn(tap('2 Workouts in progress'), tap(/Jensen Clara/))(page);
  await expect(page.getByText('Jensen Clara').last()).toBeVisible();
  await back(page);
  await second.agrees(inTurn(contact('Haddad Noor'), back));
});

/** Who of a group of today has been there, as the platform has it. */
async function findAttendance(address: string, group: string): Promise<string[]> {
  // Asks the server through a sign-in of its own, so the answer does not depend on what the page
  // shows. The search covers today and the groups of this trainer; a name that is not among them
  // makes the destructuring throw.
  const trainer = await TestPhone.signIn(address);
  const today = dayOf(new Date());
  const search = { fromPartitionDate: today, toPartitionDate: today, staffIds: [trainer.staffId] };
  const { data } = await trainer.post('booking/pro/events/search', search);
  const { participants } = data.eventItems.find(({ name }: { name: string }) => name === group);
  // An absent participant gives an empty array, which flatMap drops, so just the surnames of those
  // present are left.
  return participants.flatMap((one: { lastName: string; participated: boolean }) =>
    one.participated ? one.lastName : [],
  );
}

test('a desk books, moves, hands over and cancels', async ({ page, address, second }) => {
  const marcus = contact('O’Neill Marcus');
  const activities = inTurn(marcus, tap(/^Activities to do/));
  const all = inTurn(calendar, tap('All activities'));
  // The name is left out where the form is opened from the member's own activities, and given
  // where it is opened from the calendar.
  const book = async (service: string, hour: number, name?: string) => {
    await tap('New activity')(page);
    await choose(page, 'Talk', service);
    if (name) await choose(page, /^Add contact/, name);
    await chooseTime(page, hour);
    await save(page);
  };
  const edit = tap('Edit activity');
  const remove = async () => {
    await inTurn(edit, tap('Delete activity'), confirmDeletion)(page);
    await expect(button(page, 'Delete activity')).toBeHidden();
  };
  // Ends on the calendar, so what follows can open an activity or book a new one from there.
  const lookAtTabs = async () => {
    await leave(page);
    await second.agrees(home);
    await second.goesAlong(calendar);
  };

  await signIn(page);
  await calendar(page);

  // Three others have it
  await activities(page);
  await book('Small group strength', 14);
  // Three others and Marcus make 4 of 6. A soft expectation notes its failure and lets the chain
  // go on, so one wrong screen does not hide what the later steps would show.
  await expect.soft(button(page, /Small group strength, 4\/6/)).toBeVisible({ timeout: 2000 });
  // The attendance is asked for outside the page, so the mark must have been answered first.
  const marked = page.waitForResponse(/UpdateContactsParticipations/);
  await page.getByRole('checkbox', { name: 'Done: Small group strength' }).click();
  await marked;
  expect.soft(await findAttendance(address, 'Small group strength')).toEqual(['O’Neill']);
  await button(page, 'Delete: Small group strength').press('Enter');
  await lookAtTabs();
  // Marcus is out again, so 4 goes back to 3, and the group itself stays.
  await expect
    .soft(button(page, /^Small group strength, 14:00 - 15:00, 3\/6/))
    .toBeVisible({ timeout: 2000 });

  await activities(page);
  await book('Body composition check', 20);
  await inTurn(tap(/Body composition check/), edit)(page);
  // Moved from 20 to 21 hours; the list behind the editor must show the new time once the page
  // goes back.
  await chooseTime(page, 21);
  await save(page);
  await back(page);
  await expect.soft(button(page, /21:00.*Body composition check/)).toBeVisible({ timeout: 2000 });
  await back(page);
  await second.agrees(marcus);
  await lookAtTabs();

  await inTurn(tap(/^Body composition check.*21:00/), edit)(page);
  await choose(page, /Lindgren Sofia/, 'Demir Aylin');
  await save(page);
  await lookAtTabs();

  await all(page);
  await book('Body composition check', 20, 'O’Neill Marcus');
  // Moved and then deleted without leaving it in between, so the deletion has to work on the
  // activity as just changed.
  await inTurn(tap(/Body composition check/), edit)(page);
  await chooseTime(page, 22);
  await save(page);
  await remove();
  await second.agrees(all);
  await lookAtTabs();

  await book('Body composition check', 20, 'O’Neill Marcus');
  await book('Body composition check', 22, 'O’Neill Marcus');
  // Two checks of the same kind stand at 20 and 22 hours; the time in the pattern picks the later
  // one, and the earlier one stays.
  await tap(/^Body composition check.*22:00/)(page);
  await remove();
  await read(page);
  // count does not wait for anything, so it is taken after read has finished.
  expect.soft(await page.getByText('Still booked').count()).toBe(0);
  await lookAtTabs();
  // He was taken out of this group earlier in the chain and is now booked into it again.
  await book('Small group strength', 14, 'O’Neill Marcus');
  await lookAtTabs();

  await home(page);
  // The measurement is opened a second time from the member's list, on top of the page of the same
  // activity, and deleted there.
  await inTurn(tap(/^09:00.*Measurement/), tap('Cohen Daniel'), tap(/^Activities to do/))(page);
  await tap(/Measurement/)(page);
  await remove();
  await read(page);
  expect.soft(await page.getByText('An error occurred').count()).toBe(0);
  await lookAtTabs();
});

test('a task goes from home to a contact and back', async ({ page, second }) => {
  const contacts = tab('Contacts');
  const anna = inTurn(home, tap(/Anna B/));
  // Waits for the server's answer, not for the look of the box, as the second phone is compared
  // next.
  const tick = async (name: string) => {
    const answer = page.waitForResponse(/markasdone/);
    await page.getByRole('checkbox', { name }).filter({ visible: true }).first().click();
    await answer;
  };
  const create = async (assignee: string) => {
    await tap('New activity')(page);
    await choose(page, 'Add contact', 'Bergström Anna');
    await choose(page, /Lindgren Sofia/, assignee);
    await save(page);
  };
  // Goes through three tabs and comes back to home, where the chains that follow begin.
  const lookAtTabs = async () => {
    await second.agrees(home);
    await second.goesAlong(calendar);
    await second.goesAlong(contacts);
    await home(page);
  };

  await signIn(page);
  await calendar(page);
  // Few enough for one page
  await inTurn(contacts, tap("Who's in"), tap('My contacts'), tap('Filters'))(page);
  await page.getByRole('checkbox', { name: 'Cycling club' }).click();
  const kept = page.waitForResponse(/SetPreference/);
  await tap('Apply')(page);
  await kept;
  await home(page);

  // To prescribe counts as an interaction
  await inTurn(anna, tap(/A healthy back/), tap('Prescribed programme'))(page);
  await page.getByRole('textbox', { name: 'Name' }).fill('A strong back');
  await save(page);
  // One step each for the programme, the member and the task that led there.
  await inTurn(back, back, back)(page);
  await lookAtTabs();

  await tick('Done: Talk');
  await lookAtTabs();
  await inTurn(anna, tap(/^Activities to do/))(page);
  await page.getByRole('tab', { name: 'Done' }).click();
  await tick('Done: Talk');
  await back(page);
  await second.agrees(anna);
  await back(page);
  await lookAtTabs();

  await create('Demir Aylin');
  await create('Coach');
  await lookAtTabs();

  const openClass = tap(/Core Express/);
  // The surname is changed from within the class, so the list of its participants behind the
  // editor must follow.
  await inTurn(openClass, tap(/, Joined on /), tap('Edit'))(page);
  await page.getByRole('textbox', { name: 'Surname' }).fill('Zimmermann');
  await save(page);
  await back(page);
  await second.agrees(openClass);
  await back(page);

  await anna(page);
  await inTurn(tap('Delete: Cycling club'), confirmDeletion, back)(page);
  await lookAtTabs();
  const chat = inTurn(tab('Messages'), tap(/^Bergström Anna/));
  // The same member is reached through a chat this time, and the chat behind must agree after the
  // deletion.
  await inTurn(chat, tap('Bergström Anna'), tap('Delete: Lindgren Sofia'), confirmDeletion, back)(page);
  await second.agrees(chat);
  await back(page);
  await home(page);
  await lookAtTabs();
});
