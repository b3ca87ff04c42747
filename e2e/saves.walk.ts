import type { Locator, Route } from '@playwright/test';

import { expect, type Page, test } from './app';
import { openChat, writeMessage } from './openChat';
import { openContact as findContact } from './openContact';
import { openWorkout as openSession } from './openWorkout';
import { signIn } from './signIn';

/**
 * Whatever becomes of the request, the screen ends up with what the platform holds, as a reload shows it. A new area
 * joins with one entry for each request that saves something.
 */
interface Save {
  request: RegExp;
  /** From the home tab to the screen, until it has loaded. */
  open: (page: Page) => Promise<unknown>;
  /** Makes the next save; `turn` counts them. */
  act: (page: Page, turn: number) => Promise<unknown>;
  /** Of these there is one more, or one less, after each save; or the number itself, where the screen says it. */
  counted: (page: Page) => Locator | Promise<number>;
  change: 1 | -1;
  /** The change shows only once it is saved. */
  waits?: boolean;
  facility?: string;
  /** Where the screen has another way out than the arrow back. */
  close?: (page: Page) => Promise<unknown>;
}

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
/** The way of the keyboard, which needs no swipe. */
const remove = (page: Page, name: RegExp) => button(page, name).press('Enter');

const openTicks = (page: Page, name = /^Done: (Induction|Training programme|Measurement)/) =>
  page.getByRole('checkbox', { name, checked: false });
const openHome = (page: Page) => expect(openTicks(page).first()).toBeVisible();
const openClass = async (page: Page) => {
  await button(page, /, Core Express,/).click();
  await expect(page.getByRole('heading', { name: /participants/ })).toBeVisible();
};
/** The page of a task or of an appointment that several share. */
const openShared = (name: RegExp) => async (page: Page) => {
  await button(page, name).click();
  await expect(page.getByRole('heading', { name: /enrolled/ })).toBeVisible();
};
const openGroupTask = openShared(/, Back care in a small group,/);
const openGroupService = openShared(/, Small group strength,/);
const members = (page: Page) => page.getByRole('button', { name: /^Delete: / });
const addContact = async (page: Page, name: string) => {
  await button(page, 'Add contact').click();
  await page.getByPlaceholder('Search').fill(name);
  await button(page, name).click();
};
const oldTown = 'Kelvora Club Old Town Swim, Gym & Racket';
const memberTicks = (page: Page) => openTicks(page, /^Done: /);

const checkIns = (page: Page) => page.getByRole('checkbox', { name: /^Check in: /, checked: false });
const booked = (page: Page) => page.getByRole('button', { name: /^Unbook: / });

const openContact = (name: string) => async (page: Page) => {
  await button(page, name).click();
  await expect(button(page, 'New: Assigned staff')).toBeVisible();
};
/** Removes the last of them. The marks stand on the people and groups of the contact. */
const unassign = async (page: Page, marks: Locator) => {
  await marks.last().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
};
const assignedStaff = (page: Page) =>
  page.getByRole('button', { name: /^Delete: (Lindgren|Marchand|Costa|Demir|Eze|Sharma)/ });
const assignedGroups = (page: Page) =>
  page.getByRole('button', { name: /^Delete: (Early birds|Cycling club|Back in shape)/ });

/** What the platform has: neither on its way nor failed. */
const ownMessages = (page: Page) =>
  page
    .getByRole('listitem')
    .filter({ hasText: 'Turn ' })
    .filter({ hasNot: page.getByRole('progressbar') })
    .filter({ hasNot: page.getByRole('button', { name: 'An error occurred.' }) });

const openOwnPage = async (page: Page, name: string) => {
  await page.evaluate(() => localStorage.setItem('phone:pushPermission', 'granted'));
  await page.getByRole('tab', { name: 'Profile' }).click();
  await button(page, name).click();
};
const switchedOn = (page: Page) => page.getByRole('switch', { checked: true });
const openAvailabilities = async (page: Page) => {
  await openOwnPage(page, 'Settings');
  await expect(button(page, 'New availability')).toBeVisible();
};
const availabilities = (page: Page) => page.getByRole('button', { name: /available/i });
/** The form stays open with what was typed. Where only the answer was lost, it finds out and closes. */
const leaveFailedForm = async (page: Page, turn: number) => {
  if (turn >= 2) return;
  await expect(page.getByRole('button', { name: 'Save' })).toBeEnabled();
  await button(page, 'Back').click();
};

const openConversations = async (page: Page) => {
  await page.getByRole('tab', { name: 'Messages' }).last().click();
  // They come row by row
  await expect(page.getByTestId('conversation').nth(15)).toBeAttached();
};
const unreadConversations = (page: Page) => page.getByRole('button', { name: /^Read: / });
/** Without those among staff, which have nobody to ask for a coach, and the one with a member whose coach she is. */
const helpedConversations = (page: Page) =>
  page.getByRole('button', { name: /^Leave: (?!Riverside|Price|Demir|O’Neill)/ });

/** Those of a member's programme. */
const workouts = (page: Page) => page.getByRole('button', { name: /\d min/ });
const findMember = async (page: Page, name: string) => {
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByRole('textbox', { name: 'Search' }).fill(name);
  await button(page, new RegExp(name)).click();
};
const hearts = (page: Page, pressed?: boolean) =>
  page.getByRole('button', { name: 'Favourite', exact: true, pressed });
const favourites = (page: Page) => hearts(page, true);
/** Marks the next one in the library. */
const markFavourite = (page: Page) => hearts(page, false).first().click();
const openPlans = async (page: Page) => {
  await findMember(page, 'Walsh Ethan');
  await button(page, 'New programme').click();
  await expect(hearts(page).nth(5)).toBeVisible();
};
const openExercises = async (page: Page) => {
  await findMember(page, 'Hohenstein');
  await button(page, 'Resume free workout').click();
  await button(page, /Easy ride/).click();
  await button(page, 'More options').click();
  await button(page, 'Add exercise').click();
  await expect(hearts(page).nth(5)).toBeVisible();
};

const createActivity = async (page: Page, type: string, hour?: number) => {
  await button(page, 'New activity').click();
  await button(page, 'Talk').click();
  await page.getByPlaceholder('Search').fill(type);
  await button(page, type).click();
  await addContact(page, 'Cohen Daniel');
  if (hour) await page.getByTestId('half hours').click({ position: { x: 20 + hour * 60, y: 30 } });
  await button(page, 'Save').click();
  const failure = page.getByText('An error occurred').or(page.getByText('No answer came'));
  await expect(openTicks(page).or(failure).first()).toBeVisible();
  if (!(await failure.isVisible())) return;
  // What could not be saved is still there
  await failure.dispatchEvent('click');
  await button(page, 'Close').click();
  await button(page, 'Do not save').click();
};

/** From the contact to the page of a session, through the programme, or at once where a free workout runs. */
const openWorkout = async (page: Page, member: string, ...way: (string | RegExp)[]) => {
  await findContact(page, member);
  for (const name of way) await button(page, name).click();
};
/** Either the sheet that asks how hard it was, or the notice of a failure; both are closed. */
const wasMarked = async (page: Page): Promise<boolean> => {
  const failure = page.getByText('An error occurred');
  const sheet = page.getByText('Slide to select');
  await expect(sheet.or(failure).first()).toBeVisible();
  const isMarked = await sheet.isVisible();
  if (isMarked) await button(page, 'Close').click();
  else await failure.dispatchEvent('click');
  return isMarked;
};
const sets = (page: Page) => page.getByRole('textbox', { name: 'Reps' });
const openProgramme = async (page: Page) => {
  await findContact(page, 'Jensen Clara');
  await button(page, /Toned all over/).click();
  await expect(page.getByRole('button', { name: 'Prescribed programme' })).toBeEnabled();
};
const openGeneralData = async (page: Page) => {
  await button(page, 'Prescribed programme').click();
  await expect(page.getByRole('switch').first()).toBeVisible();
};
const openRenewal = async (page: Page) => {
  await page.getByRole('button', { name: 'Edit' }).last().click();
  await button(page, /^Renew/).click();
  await expect(page.getByRole('switch').first()).toBeVisible();
};
/** Turns a switch off, and saves. What could not be saved is dropped, for the form to show what the platform has. */
const switchOff = async (page: Page, save: string, turn: number, reopen: () => Promise<void>) => {
  await switchedOn(page).last().click();
  await button(page, save).click();
  if (turn >= 2) return;
  await expect(button(page, save)).toBeEnabled();
  await button(page, 'Back').click();
  await button(page, 'Do not save').click();
  await reopen();
};
/** As the banner says. */
const runningWorkouts = async (page: Page): Promise<number> => {
  const banner = page.getByRole('button', { name: /Workouts? in progress/ });
  if (!(await banner.count())) return 0;
  return Number.parseInt((await banner.innerText()).trim(), 10) || 1;
};
const trainees = [
  ['Jensen Clara', 'Upper body'],
  ['Haddad Noor', 'Guided strength'],
];
const sessionsOfProgramme = (page: Page) => page.getByRole('button', { name: /^(Upper|Lower|Full) body/ });
/** Phones on which the trainees have been started. */
const trainingOn = new WeakSet<Page>();
const startWorkout = async (page: Page, [member, session]: string[]) => {
  await openSession(page, member, session);
  await button(page, 'Start workout').click();
};

const saves: Record<string, Save> = {
  'a tick on the home tab': {
    request: /markasdone/,
    open: openHome,
    act: (page) => openTicks(page).first().click(),
    counted: openTicks,
    change: -1,
  },
  'a deletion on the home tab': {
    request: /\/delete\?/,
    open: openHome,
    act: (page) => remove(page, /^Delete: (Induction|Training programme|Measurement)/),
    counted: openTicks,
    change: -1,
  },
  "a tick among a contact's activities": {
    request: /markasdone/,
    open: async (page) => {
      await button(page, 'Anna B').click();
      await button(page, 'Activities').click();
      await expect(page.getByRole('tab', { name: 'Done' })).toBeVisible();
    },
    act: (page) => memberTicks(page).first().click(),
    counted: memberTicks,
    change: -1,
  },
  'the removal of an assigned staff member': {
    request: /\/Update\?/,
    open: openContact('Anna B'),
    act: (page) => unassign(page, assignedStaff(page)),
    counted: assignedStaff,
    change: -1,
  },
  'a new assigned staff member': {
    request: /\/Update\?/,
    open: openContact('Marcus O'),
    async act(page, turn) {
      await button(page, 'New: Assigned staff').click();
      await button(page, turn < 3 ? 'Class instructor' : 'Fitness instructor').click();
      await button(page, turn < 3 ? /^Sharma/ : /^Demir/).click();
      await button(page, 'Back').click();
    },
    counted: assignedStaff,
    change: 1,
  },
  'the removal of a group': {
    request: /\/Update\?/,
    open: openContact('Anna B'),
    act: (page) => unassign(page, assignedGroups(page)),
    counted: assignedGroups,
    change: -1,
  },
  'a new group': {
    request: /\/Update\?/,
    open: openContact('Marcus O'),
    async act(page, turn) {
      await button(page, 'New: Assigned groups').click();
      await button(page, turn < 3 ? 'Early birds' : 'Cycling club').click();
    },
    counted: assignedGroups,
    change: 1,
  },
  'a conversation marked as read': {
    request: /MarkAsRead/,
    open: openConversations,
    act: (page) => unreadConversations(page).last().press('Enter'),
    counted: unreadConversations,
    change: -1,
    waits: true,
  },
  'a conversation marked as unread': {
    request: /MarkAsUnread/,
    open: openConversations,
    act: (page) => remove(page, /^Unread: /),
    counted: unreadConversations,
    change: 1,
    waits: true,
  },
  'a conversation that is left': {
    request: /conversations\/Leave/,
    open: openConversations,
    async act(page) {
      await helpedConversations(page).first().press('Enter');
      await page.getByRole('alertdialog').getByRole('button', { name: 'Leave' }).click();
    },
    counted: helpedConversations,
    change: -1,
  },
  'a check-in': {
    request: /\/checkin/i,
    open: openClass,
    act: (page) => checkIns(page).first().click(),
    counted: checkIns,
    change: -1,
  },
  'an unbooking': {
    request: /\/Unbook\?/,
    open: openClass,
    act: (page) => remove(page, /^Unbook: /),
    counted: booked,
    change: -1,
  },
  'a booking': {
    request: /\/Book\?/,
    open: openClass,
    act: (page, turn) => addContact(page, turn < 3 ? 'Jensen Clara' : 'Cohen Daniel'),
    counted: booked,
    change: 1,
    waits: true,
  },
  'a tick on the page of a task': {
    request: /SaveTask/,
    open: openGroupTask,
    act: (page) => memberTicks(page).first().click(),
    counted: memberTicks,
    change: -1,
  },
  'a contact who joins a task': {
    request: /SaveTask/,
    open: openGroupTask,
    act: (page, turn) => addContact(page, turn < 3 ? 'Cohen Daniel' : 'Walsh Ethan'),
    counted: members,
    change: 1,
  },
  'a tick on the page of an appointment': {
    request: /UpdateContactsParticipations/,
    open: openGroupService,
    act: (page) => memberTicks(page).first().click(),
    counted: memberTicks,
    change: -1,
  },
  'a contact who leaves an appointment': {
    request: /\/UnBook\?/,
    open: openGroupService,
    act: (page) => remove(page, /^Delete: /),
    counted: members,
    change: -1,
  },
  'a contact who leaves an appointment of the newer shop': {
    request: /\/Unbook\?/,
    open: openGroupService,
    act: (page) => remove(page, /^Delete: /),
    counted: members,
    change: -1,
    facility: oldTown,
  },
  'a contact who joins an appointment': {
    request: /service\/.+\/Book\?/,
    open: openGroupService,
    act: (page, turn) => addContact(page, turn < 3 ? 'Cohen Daniel' : 'Walsh Ethan'),
    counted: members,
    change: 1,
  },
  'a contact who joins an appointment of the newer shop': {
    request: /service\/book\?/,
    open: openGroupService,
    async act(page, turn) {
      if (turn < 3) return addContact(page, 'Novotná Eva');
      await addContact(page, 'Whitfield Paul');
      await page.getByLabel('Notes').fill('Buys the product tomorrow');
      await button(page, 'Book').click();
    },
    counted: members,
    change: 1,
    facility: oldTown,
  },
  'a message': {
    request: /CreateMessage/,
    open: (page) => openChat(page, 'Bergström'),
    act: (page, turn) => writeMessage(page, `Turn ${turn}`),
    counted: ownMessages,
    change: 1,
    waits: true,
  },
  'a new task': {
    request: /\/SaveTask\?/,
    open: openHome,
    act: (page) => createActivity(page, 'Induction'),
    counted: openTicks,
    change: 1,
    waits: true,
  },
  'a new appointment': {
    request: /service\/.+\/Book\?/,
    open: openHome,
    act: (page, turn) => createActivity(page, 'Nutrition consultation', turn < 3 ? 20 : 21),
    counted: (page) => openTicks(page, /^Done: Nutrition/),
    change: 1,
    waits: true,
  },
  'a favourite plan': {
    request: /MarkTrainingPlanAsFavorite/,
    open: openPlans,
    act: markFavourite,
    counted: favourites,
    change: 1,
  },
  'a favourite exercise': {
    request: /MarkPhysicalActivityAsFavorite/,
    open: openExercises,
    act: markFavourite,
    counted: favourites,
    change: 1,
    close: (page) => page.getByRole('button', { name: 'Close' }).last().click(),
  },
  'a programme from the library': {
    request: /AssignTrainingProgram/,
    async open(page) {
      await findMember(page, 'Bergström Anna');
      await button(page, /A healthy back|Toned all over|The big lifts/).click();
      await expect(workouts(page).first()).toBeVisible();
    },
    // Of two, three and four workouts
    async act(page, turn) {
      await button(page, 'Edit').click();
      await button(page, /^From library/).click();
      await page
        .getByRole('textbox', { name: 'Search' })
        .last()
        .fill(turn < 3 ? 'Toned all' : 'big lifts');
      await button(page, turn < 3 ? /Toned all over/ : /The big lifts/).click();
      await button(page, 'Assign').click();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Overwrite' }).click();
      if (turn >= 2) return;
      await expect(button(page, 'Assign')).toBeEnabled();
      await button(page, 'Back').click();
      await button(page, 'Back').click();
    },
    counted: workouts,
    change: 1,
    waits: true,
  },
  'a switch of the notifications': {
    request: /SaveExtendedData/,
    async open(page) {
      await openOwnPage(page, 'Notifications');
      await expect(page.getByRole('switch').first()).toBeVisible();
    },
    act: (page) => switchedOn(page).last().click(),
    counted: switchedOn,
    change: -1,
  },
  'the deletion of a session of a programme': {
    request: /SaveUserTrainingProgram/,
    open: openProgramme,
    async act(page) {
      await remove(page, /^Delete: /);
      await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
    },
    counted: members,
    change: -1,
  },
  'a setting of a programme': {
    request: /SaveUserTrainingProgram/,
    async open(page) {
      await openProgramme(page);
      await openGeneralData(page);
    },
    act: (page, turn) => switchOff(page, 'Save', turn, () => openGeneralData(page)),
    counted: switchedOn,
    change: -1,
  },
  'the renewal of a programme with other settings': {
    request: /RenewUserTrainingProgram/,
    async open(page) {
      await openProgramme(page);
      await openRenewal(page);
    },
    async act(page, turn) {
      await switchOff(page, 'Renew', turn, () => openRenewal(page));
      // It closes once it knows
      if (turn === 2) await openRenewal(page);
    },
    counted: switchedOn,
    change: -1,
    waits: true,
  },
  'a new availability': {
    request: /SaveStaffAvailability/,
    open: openAvailabilities,
    async act(page, turn) {
      await button(page, 'New availability').click();
      await button(page, 'Save').click();
      await leaveFailedForm(page, turn);
    },
    counted: availabilities,
    change: 1,
    waits: true,
  },
  'the deletion of an availability': {
    request: /staffavailability\/[^/]+\/Delete/,
    open: openAvailabilities,
    async act(page, turn) {
      await availabilities(page).last().click();
      await button(page, 'Delete availability').click();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
      await leaveFailedForm(page, turn);
    },
    counted: availabilities,
    change: -1,
    waits: true,
  },
  'an exercise that is marked as done': {
    request: /markphysicalactivityasdone/,
    async open(page) {
      await openWorkout(page, 'Cohen Daniel', /First weeks in the gym/, /First steps on machines/);
      await expect(button(page, 'Continue')).toBeVisible();
    },
    async act(page) {
      await button(page, 'Continue').click();
      await button(page, 'Mark as completed').click();
      await wasMarked(page);
      await button(page, 'Back').click();
    },
    counted: (page) => page.getByRole('img', { name: /^Done/ }),
    change: 1,
    waits: true,
  },
  'an exercise that is added to a workout': {
    request: /markphysicalactivityasdone/,
    async open(page) {
      await openWorkout(page, 'Hohenstein', 'Resume free workout');
      await expect(button(page, 'Add exercise')).toBeVisible();
    },
    async act(page) {
      await button(page, 'Add exercise').click();
      await page.getByPlaceholder('Search').fill('Leg press');
      await button(page, 'Machine Leg press').click();
      await button(page, 'Mark as completed').click();
      if (await wasMarked(page)) return;
      await button(page, 'Close').click();
      await button(page, "Don't mark as completed").click();
    },
    counted: (page) => page.getByRole('img', { name: 'Added' }),
    change: 1,
    waits: true,
  },
  'a set that is prescribed': {
    request: /SaveUserTrainingProgram/,
    async open(page) {
      await openWorkout(page, 'Jensen Clara', /Toned all over/, /Upper body/, /Chest press/);
      await expect(sets(page).first()).toBeVisible();
    },
    async act(page) {
      await button(page, 'Add set').click();
      await button(page, 'Save').click();
      const failure = page.getByText('An error occurred');
      await expect(button(page, 'Save').and(page.locator('[aria-busy="true"]'))).toBeHidden();
      if (await button(page, 'Save').isHidden()) return;
      // What could not be saved is still there
      await failure.dispatchEvent('click');
      await button(page, 'Back').click();
      await button(page, 'Do not save').click();
      await button(page, /Chest press/).click();
    },
    counted: sets,
    change: 1,
    waits: true,
  },
  'a workout that is started': {
    request: /\/StartWorkoutSession\?/,
    open: openHome,
    async act(page, turn) {
      await startWorkout(page, trainees[turn < 3 ? 0 : 1]);
      await leave(page);
    },
    counted: runningWorkouts,
    change: 1,
    waits: true,
  },
  'a workout that is closed': {
    request: /\/closeworkoutsession\?/,
    async open(page) {
      await openHome(page);
      if (trainingOn.has(page)) return;
      trainingOn.add(page);
      for (const trainee of trainees) {
        await startWorkout(page, trainee);
        await expect(button(page, 'Mark as completed')).toBeVisible();
        await leave(page);
      }
    },
    async act(page, turn) {
      await button(page, /Workouts? in progress/).click();
      if (turn < 3)
        await page
          .getByRole('dialog')
          .getByRole('button', { name: /Jensen Clara/ })
          .click();
      await button(page, 'Close').click();
      if (turn === 2) {
        await expect(button(page, 'Schedule next appointment')).toBeVisible();
        await button(page, 'Close').click();
      }
      await leave(page);
    },
    counted: runningWorkouts,
    change: -1,
    waits: true,
  },
  'a workout that is deleted on its own page': {
    request: /\/SaveUserTrainingProgram\?/,
    async open(page) {
      await openProgramme(page);
      await expect(sessionsOfProgramme(page).first()).toBeAttached();
    },
    async act(page, turn) {
      await sessionsOfProgramme(page).first().click();
      await button(page, 'More options').click();
      await button(page, 'Delete workout').click();
      // The sheet stays open, to try again
      if (turn < 2) await expect(button(page, 'Delete workout')).toBeEnabled();
      if (turn !== 2) await page.keyboard.press('Escape');
      if (turn < 2) await button(page, 'Back').click();
    },
    counted: sessionsOfProgramme,
    change: -1,
    waits: true,
  },
};

const fates: [string, isSaved: boolean, (route: Route) => Promise<unknown>][] = [
  ['refused', false, (route) => route.fulfill({ status: 500, json: { errorType: 'Error' } })],
  ['cut', false, (route) => route.abort()],
  ['saved, but its answer is lost', true, (route) => route.fetch().then(() => route.abort())],
  [
    'answered late',
    true,
    async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 2000));
      await route.continue();
    },
  ],
];

async function countNow(page: Page, counted: Save['counted']): Promise<number> {
  const found = await counted(page);
  return typeof found === 'number' ? found : found.count();
}

/** Once no more of them come: lists are drawn row by row. */
async function countAll(page: Page, counted: Save['counted']): Promise<number> {
  let before = -1;
  let count = await countNow(page, counted);
  while (count !== before) {
    await page.waitForTimeout(500);
    before = count;
    count = await countNow(page, counted);
  }
  return count;
}

async function leave(page: Page) {
  const back = page.getByRole('button', { name: 'Back', exact: true });
  // What was saved may open another screen over the button just then
  while (await back.isVisible()) await back.click({ timeout: 2000 }).catch(() => undefined);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await page.getByRole('tab', { name: 'To do' }).first().click();
}

// The older shop books whoever is not in penalty without a word
test.use({ settings: { ENVIRONMENT: 'production' } });

for (const [name, { request, open, act, counted, change, waits, facility, close }] of Object.entries(saves))
  test(`${name} shows what the platform holds, whatever becomes of the request`, async ({ page }) => {
    // Five times there and back
    test.slow();
    const shows = (count: number, when: string) =>
      expect.poll(() => countNow(page, counted), { message: `${name}, ${when}` }).toBe(count);

    await signIn(page, { facility });
    await open(page);
    let count = await countAll(page, counted);
    for (const [turn, [fate, isSaved, answer]] of fates.entries()) {
      await page.route(request, answer, { times: 1 });
      const sent = page.waitForRequest(request);
      await act(page, turn);
      await sent;
      if (isSaved) count += change;
      if (fate === 'answered late') {
        await close?.(page);
        await leave(page);
        await open(page);
        if (!waits) await shows(count, `${fate}, on coming back`);
      }
      // Else the reload could come before the request has been let go
      await (await sent).response();
      await shows(count, fate);
    }
    // The counts add up: a single one that was untrue would show now
    await page.reload();
    await open(page);
    await shows(count, 'after a reload');
  });
