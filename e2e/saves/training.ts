/*
 * Marks favourites, assigns and edits programmes, and starts, fills and closes workouts, then
 * counts the result on the screen where it shows. Many of these saves send a whole programme, so
 * their entries share one colleague who writes into its description without moving the count. What
 * `act` does after the save often hangs on `turn`: below 2 it expects a failure and clears away
 * what was not saved, at 2 it may wait for a form that closes by itself, and from 3 on it often
 * takes other data. Pages on which both trainees were started are remembered between calls, so
 * that opening the screen again doesn't start them twice.
 */
import { programmeToSave } from '../../sandbox/areas/training/testing';
import { expect, type Page } from '../app';
import { closeNotices } from '../closeNotices';
import { leave } from '../leave';
import { openContact as findContact } from '../openContact';
import { openWorkout as openSession } from '../openWorkout';
import { button, members, openHome, remove, switchedOn, type Save } from './Save';

/** Those of a member's programme. */
const workouts = (page: Page) => page.getByRole('button', { name: /\d min/ });
/**
 * The name becomes a regular expression as it stands, so characters with a meaning there, such as
 * brackets, would not be taken literally. Capitals have to be right, too.
 */
const findMember = async (page: Page, name: string) => {
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByRole('textbox', { name: 'Search' }).fill(name);
  await button(page, new RegExp(name)).click();
};
/**
 * Without `pressed` it finds the marked and the unmarked ones alike, which tells that the library
 * is drawn even if nothing is a favourite yet. With true or false it finds only one kind, so a
 * heart that has been marked leaves the list from which `markFavourite` takes its next.
 */
const hearts = (page: Page, pressed?: boolean) => page.getByRole('button', { name: /Favourite$/, pressed });
const favourites = (page: Page) => hearts(page, true);
/** Marks the next one in the library. */
const markFavourite = (page: Page) => hearts(page, false).first().click();
const openPlans = async (page: Page) => {
  await findMember(page, 'Walsh Ethan');
  await button(page, 'New programme').click();
  // The sixth heart, as `nth` counts from 0. Favourites counted in a list that is still empty
  // would be too few.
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
/** From the contact to the page of a session, through the programme, or at once where a free workout runs. */
const openWorkout = async (page: Page, member: string, ...way: (string | RegExp)[]) => {
  await findContact(page, member);
  // One after the other, because a button further along the way appears only after the tap before
  // it. With no names given it stays on the contact.
  for (const name of way) await button(page, name).click();
};
/** Either the sheet that asks how hard it was, or the notice of a failure; both are closed. */
const wasMarked = async (page: Page): Promise<boolean> => {
  const failure = page.getByText('An error occurred');
  const sheet = page.getByText('Slide to select');
  // `isVisible` answers at once, so one of the two has to be on the screen before it is asked.
  // Otherwise a slow answer would be taken for a failure.
  await expect(sheet.or(failure).first()).toBeVisible();
  const isMarked = await sheet.isVisible();
  if (isMarked) await button(page, 'Close').click();
  else await failure.dispatchEvent('click');
  return isMarked;
};
const sets = (page: Page) => page.getByRole('textbox', { name: 'Reps' });
const openNextWorkout = async (page: Page) => {
  await button(page, 'More options').click();
  await button(page, 'Edit for next workout').click();
  await expect(page.getByRole('button', { name: /^Set 1: / })).toBeVisible();
};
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
  const renew = button(page, /^Renew/);
  // The form of the last one has such a button, too
  await expect(renew).toBeHidden();
  // A renewal that is answered only now closes the menu of the old programme
  await expect(async () => {
    // `toPass` runs these steps again whenever one of them throws. "Edit" is tapped only while
    // "Renew" is not to be seen, so that a further try doesn't tap it over an open menu. The short
    // timeout ends a try soon if the menu closes just before the tap.
    await closeNotices(page);
    if (!(await renew.isVisible())) await page.getByRole('button', { name: 'Edit' }).last().click();
    await renew.click({ timeout: 3000 });
  }).toPass();
  await expect(page.getByRole('switch').first()).toBeVisible();
};
/** Turns a switch off, and saves. What could not be saved is left behind, for the form to show what the platform has. */
const switchOff = async (page: Page, save: string, turn: number, reopen: () => Promise<void>) => {
  await switchedOn(page).last().click();
  await button(page, save).click();
  // From turn 2 on the form is left to itself. Below that, the switch that was turned off but not
  // saved would be missing from the count, so the form is left and `reopen` shows it afresh.
  if (turn >= 2) return;
  await expect(button(page, save)).toBeEnabled();
  // It would slide over what is to be tapped next
  await page.getByRole('alert').first().dispatchEvent('click');
  await button(page, 'Back').click();
  await reopen();
};
/** As the banner says. */
const runningWorkouts = async (page: Page): Promise<number> => {
  const banner = page.getByRole('button', { name: /Workouts? in progress/ });
  // No banner means that no workout is running. `count` doesn't wait, so a banner that is still to
  // come gives 0 as well.
  if (!(await banner.count())) return 0;
  // Reads the number at the start: "2 Workouts in progress" gives 2. A text without a number in
  // front gives NaN, and `|| 1` makes one workout of it, since the banner is there.
  return Number.parseInt((await banner.innerText()).trim(), 10) || 1;
};
/**
 * The first is for turns below 3, the second for those after. To have two workouts to close, both
 * are started beforehand.
 */
const trainees = [
  ['Jensen Clara', 'Upper body'],
  ['Haddad Noor', 'Guided strength'],
] as const;
/**
 * The pattern is tied to the start of the name, so that a button such as "Delete: Upper body" is
 * not counted as a session.
 */
const sessionsOfProgramme = (page: Page) => page.getByRole('button', { name: /^(Upper|Lower|Full) body/ });
/** Phones on which the trainees have been started. */
const trainingOn = new WeakSet<Page>();
/**
 * Doesn't wait for the answer to the start. Whoever calls it decides whether to leave at once or
 * to wait for the running workout.
 */
const startWorkout = async (page: Page, [member, session]: readonly [string, string]) => {
  await openSession(page, member, session);
  await button(page, 'Start workout').click();
};

/** Something that isn't counted, in the programme that the member has by then. */
const writeIntoProgramme: Save['meanwhile'] = async (colleague, sent) => {
  // The member is known only from the address of the request that was sent: "/user/abc/" in it
  // gives "abc". This helper therefore fits only requests with such a part.
  const [, userId] = /\/user\/([^/]+)\//i.exec(sent.url()) ?? [];
  const ask = (call: string, body: object) =>
    colleague.post(`general/{fu}/training/user/${userId}/${call}`, body);
  const whole = { showPhysicalActivities: true, showWorkloads: true };
  // Asks for the programme anew instead of taking it from the request, so that the colleague's
  // save builds on what the platform holds at that moment.
  const { userTrainingProgramDetails: programme } = (await ask('GetUserTrainingProgram', whole)).data;
  const changed = { ...programme, description: `${programme.description} Take your time.` };
  const { status } = await ask('SaveUserTrainingProgram', { userTrainingProgram: programmeToSave(changed) });
  // A refused save would leave the record unchanged, and the case would pass without having tried
  // anything.
  expect(status).toBe(200);
  // The description is in none of the counts, so no more and no fewer are expected.
  return 0;
};

/** Programmes, workouts and libraries. */
export const trainingSaves: Record<string, Save> = {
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
      // Any of the three titles, because the saves of this entry change which programme the member
      // has, and the screen must be found again afterwards.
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
      // The whole programme is replaced, yet the count rises by one: from two workouts to three up
      // to turn 2, and from three to four at turn 3. Other plans would have to keep these steps.
      await button(page, turn < 3 ? /Toned all over/ : /The big lifts/).click();
      await button(page, /Assign$/).click();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Overwrite' }).click();
      if (turn >= 2) return;
      // The attempt is over once the button can be tapped again. Two screens lie over the
      // programme by then, so it takes two steps back.
      await expect(button(page, /Assign$/)).toBeEnabled();
      await button(page, 'Back').click();
      await button(page, 'Back').click();
    },
    counted: workouts,
    change: 1,
    waits: true,
    meanwhile: writeIntoProgramme,
  },
  'the deletion of a session of a programme': {
    request: /SaveUserTrainingProgram/,
    open: openProgramme,
    // What `members` counts here are the sessions, as it takes whatever has a button "Delete: ".
    async act(page) {
      await remove(page, /^Delete: /);
      await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
    },
    counted: members,
    change: -1,
    meanwhile: writeIntoProgramme,
  },
  'a setting of a programme': {
    request: /SaveUserTrainingProgram/,
    async open(page) {
      await openProgramme(page);
      await openGeneralData(page);
    },
    act: (page, turn) =>
      switchOff(page, 'Save', turn, async () => {
        // Leaving this form with a changed switch brings up a question, which has to be answered
        // before the form can be opened again.
        await button(page, 'Do not save').click();
        await openGeneralData(page);
      }),
    counted: switchedOn,
    change: -1,
    meanwhile: writeIntoProgramme,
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
    meanwhile: writeIntoProgramme,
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
      // The result doesn't matter here: saved or not, one step back leads to the workout, where
      // the finished exercises are counted.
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
      // When it was saved, the workout is on the screen again. After a failure the exercise is
      // still open and has to be discarded, or the next turn would not find "Add exercise".
      if (await wasMarked(page)) return;
      await button(page, 'Close').click();
      await button(page, "Don't mark as completed").click();
    },
    counted: (page) => page.getByRole('img', { name: 'Added' }),
    change: 1,
    waits: true,
    /** Another exercise, in the same place. */
    async meanwhile(colleague, sent) {
      const search = {
        from: 1,
        to: 1,
        sortOrder: 'asc',
        sortField: 'sortByName',
        searchFilterText: 'Chest press',
      };
      const found = await colleague.get('workout/v2/pro/facility/SearchPhysicalActivities', search);
      // Sends the app's own request once more with only the exercise exchanged, so everything else
      // in it, its place included, stays the same. The search has to find at least one "Chest
      // press".
      const { newPrescribedPhysicalActivity: exercise, ...others } = sent.postDataJSON();
      const newPrescribedPhysicalActivity = { ...exercise, physicalActivityId: found.data.items[0].id };
      const [, path = ''] = new URL(sent.url()).pathname.split('/platform/');
      const { status } = await colleague.post(path, { ...others, newPrescribedPhysicalActivity });
      expect(status).toBe(200);
      // The colleague's exercise is marked as added, too, so there is one more besides the app's
      // own.
      return 1;
    },
  },
  'a set that is prescribed': {
    request: /SaveUserTrainingProgram/,
    async open(page) {
      await openWorkout(page, 'Jensen Clara', /Toned all over/, /Upper body/, /Chest press/);
      await expect(sets(page).first()).toBeVisible();
    },
    async act(page, turn) {
      await button(page, 'Add set').click();
      await button(page, 'Save').click();
      // Three cases: at turn 2 the form has to close by itself, later turns end with the tap, and
      // below 2 the unsaved set is discarded. Left in the form, it would be counted although the
      // platform doesn't have it.
      if (turn === 2) await expect(button(page, 'Save')).toBeHidden();
      if (turn >= 2) return;
      // What could not be saved is still there
      await page.getByText('An error occurred').dispatchEvent('click');
      await button(page, 'Back').click();
      await button(page, 'Do not save').click();
      await button(page, /Chest press/).click();
    },
    counted: sets,
    change: 1,
    waits: true,
    meanwhile: writeIntoProgramme,
  },
  'a set for the next workout': {
    request: /SaveUserTrainingProgram/,
    async open(page) {
      await openWorkout(page, 'Jensen Clara', /Toned all over/, /Upper body/);
      const start = button(page, 'Start workout');
      await expect(start.or(button(page, 'Continue'))).toBeVisible();
      // When the screen is opened again the workout is already running, and "Continue" stands in
      // the place of "Start workout". It is started only once, and "Mark as completed" shows that
      // the start went through before going back.
      if (await start.isVisible()) {
        await start.click();
        await expect(button(page, 'Mark as completed')).toBeVisible();
        await button(page, 'Back').click();
      }
      await button(page, /Chest press/).click();
      await openNextWorkout(page);
    },
    async act(page, turn) {
      await button(page, 'Add set').click();
      await button(page, 'Save').click();
      if (turn < 2) {
        await page.getByText('An error occurred').dispatchEvent('click');
        await button(page, 'Close').click();
        await button(page, 'Do not save').click();
      }
      // Turn 3 ends with the tap on "Save". The turns before it open the form again, since the
      // sets are counted there.
      if (turn === 3) return;
      // It closes by itself
      await expect(button(page, 'Save')).toBeHidden();
      await openNextWorkout(page);
    },
    // Only those on view, because boxes of the same name may still be in the document behind the
    // form.
    counted: (page) => sets(page).filter({ visible: true }),
    change: 1,
    waits: true,
    // Taps nothing: the form closes by itself, and this only waits until the exercise is back.
    close: async (page) => expect(button(page, 'Add notes')).toBeVisible(),
    meanwhile: writeIntoProgramme,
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
      // The screen may be opened again on the same page, which stays the same object through a
      // reload. Without this the trainees would be started a second time, and the count would not
      // begin at two.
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
      // While two are running the banner opens a list to choose from. From turn 3 on one is left,
      // and the banner leads straight to it.
      if (turn < 3)
        await page
          .getByRole('dialog')
          .getByRole('button', { name: /Jensen Clara/ })
          .click();
      await button(page, 'Close').click();
      // At this turn the workout does get closed, and a screen that offers the next appointment
      // follows. It has to be closed as well before the way back to the tabs is free.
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
      // At turn 2 the sheet goes away with the deleted workout, so no key is pressed. Below 2
      // Escape closes the sheet and "Back" leaves the session, which still exists; at turn 3
      // Escape alone is enough.
      if (turn !== 2) await page.keyboard.press('Escape');
      if (turn < 2) await button(page, 'Back').click();
    },
    counted: sessionsOfProgramme,
    change: -1,
    waits: true,
    meanwhile: writeIntoProgramme,
  },
};
