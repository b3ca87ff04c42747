/*
 * Ticks, deletes, checks in, books and creates tasks, appointments and classes, one save at a
 * time. An entry opens its screen, makes the save through taps or keys, and gives a locator whose
 * number of matches moves by one. Ticks are counted by the boxes still unchecked, so a tick makes
 * the number fall, while participants and bookings are counted by the button that takes them off
 * again. Where a save adds somebody or something, `turn` chooses whom or what, so that a later
 * turn doesn't add the same again.
 */
import { expect, type Page } from '../app';
import { chooseTime } from '../chooseTime';
import { button, members, openHome, openTicks, remove, type Save } from './Save';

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
/**
 * Ends with the tap on the name. On the page of a task or an appointment that tap alone can lead
 * to the save, whereas a new activity still needs its own button "Save" afterwards.
 */
const addContact = async (page: Page, name: string) => {
  await button(page, 'Add contact').click();
  await page.getByPlaceholder('Search').fill(name);
  await button(page, name).click();
};
const oldTown = 'Kelvora Club Old Town Swim, Gym & Racket';
const memberTicks = (page: Page) => openTicks(page, /^Done: /);
const checkIns = (page: Page) => page.getByRole('checkbox', { name: /^Check in: /, checked: false });
const booked = (page: Page) => page.getByRole('button', { name: /^Unbook: / });
/**
 * Starts on the home tab and ends there, whether the save succeeds or fails. Without `hour` the
 * time stays as the form proposes it; 0 would count as left out, too.
 */
const createActivity = async (page: Page, type: string, hour?: number) => {
  await button(page, 'New activity').click();
  await button(page, 'Talk').click();
  await page.getByPlaceholder('Search').fill(type);
  await button(page, type).click();
  await addContact(page, 'Cohen Daniel');
  if (hour) await chooseTime(page, hour);
  await button(page, 'Save').click();
  const failure = page.getByText('An error occurred').or(page.getByText('No answer came'));
  // Success shows as the ticks of the home tab, failure as one of two notices. `first()` is needed
  // because several ticks match, and an assertion on more than one element fails. `isVisible`
  // below doesn't wait, so it can only be asked after this.
  await expect(openTicks(page).or(failure).first()).toBeVisible();
  if (!(await failure.isVisible())) return;
  // What could not be saved is still there
  await failure.dispatchEvent('click');
  await button(page, 'Close').click();
  await button(page, 'Do not save').click();
};

/** Tasks, appointments and classes. */
export const activitySaves: Record<string, Save> = {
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
    // Names the same three kinds that `openTicks` counts by default. The deletion of another kind
    // would leave the number as it was.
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
    // Turns below 2 end with an error and leave her unbooked, so turn 2 can take the same person.
    // From turn 3 on it has to be somebody else.
    async act(page, turn) {
      await addContact(page, turn < 3 ? 'Jensen Clara' : 'Cohen Daniel');
      // Nobody is booked again before it is known that they are not
      if (turn < 2) await page.getByText('An error occurred').dispatchEvent('click');
    },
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
    // The same taps as in the entry above, but another request: the patterns heed capitals, so
    // `/Unbook?` and `/UnBook?` are not taken for each other.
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
      // For her the tap on the name is enough. The contact of the later turn gets a form with
      // notes and a button "Book" first.
      if (turn < 3) return addContact(page, 'Novotná Eva');
      await addContact(page, 'Whitfield Paul');
      await page.getByLabel('Notes').fill('Buys the product tomorrow');
      await button(page, 'Book').click();
    },
    counted: members,
    change: 1,
    facility: oldTown,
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
    // Another hour from turn 3 on, so that the second appointment doesn't fall on the time of the
    // first.
    act: (page, turn) => createActivity(page, 'Nutrition consultation', turn < 3 ? 20 : 21),
    // The default name of `openTicks` leaves consultations out, so they need a pattern of their
    // own.
    counted: (page) => openTicks(page, /^Done: Nutrition/),
    change: 1,
    waits: true,
  },
};
