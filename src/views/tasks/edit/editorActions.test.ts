/*
 * Runs the editor's actions against a sandbox platform and checks what is booked or saved, what
 * the other screens hear and what the user is told. `open` loads an editor and wires its actions
 * to the shared `log`, `refused` and `underWay`; `settled` waits until the work they started has
 * ended. Many tests hold, lose, cut or refuse requests at a certain moment, so the order of their
 * steps matters. Colleagues are played by calls that go past the editor, after it has loaded its
 * form.
 */
import { waitFor } from '@testing-library/react-native';

import { inActivityTurn } from '@/services/agenda/activityActions';
import { loadAppointment, saveMarks, saveTexts } from '@/services/agenda/appointments';
import type { RefusedBooking } from '@/services/agenda/bookingRefusals';
import { findBookings } from '@/services/agenda/places';
import { followSeatPlans } from '@/services/agenda/SeatPlan';
import { getServiceShop } from '@/services/agenda/serviceShops';
import type { FacilityUserItem } from '@/services/domain/contacts';
import type { StaffMember } from '@/services/domain/staff';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { knownRows } from '@/services/domain/testing/knownRows';
import type { EditActivityParams } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { ApiResponse } from '@/services/repository/ApiResponse';
import { findUserId } from '@/services/repository/testing/findContact';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { ActivityEditor } from './ActivityEditor';
import { checkedChanges } from './checks/checkedChanges';
import { editorActions } from './editorActions';
import { toActivityContact } from './form/newForm';
import type { FormChange } from './form/ActivityForm';
import { getOperatorChoices, operatorOfStaff } from './form/operators';
import { withDate, withEnd, withStart } from './form/timeFrame';
import { withType } from './form/typeChange';

/**
 * Months count from zero: it is noon on 10 March 2027. `evening` is nine hours later on the same
 * day, the day that the tests address as partition 20270310.
 */
const platform = openPlatform({ now: new Date(2027, 2, 10, 12) });
const evening = new Date(2027, 2, 10, 21);

/** What the other screens hear, and what becomes of the editor. */
let log: unknown[][];
/**
 * Whoever `onRefused` reports is kept here with the `bookAnyway` callback, so that a test can go
 * on as if a reason had been typed.
 */
let refused: RefusedBooking[];
/**
 * The latest saving or checking that an action has started. It never rejects, as `open` stores it
 * with the failure caught.
 */
let underWay: Promise<unknown>;

// All three are shared by the whole file. Without fresh values a test would see the events of the
// one before it.
beforeEach(() => {
  log = [];
  refused = [];
  underWay = Promise.resolve();
  EventAggregatorService.follow({
    taskAdded: ({ name, users }) => log.push(['added', name, users?.length]),
    // The third value tells whether the event names a former id. The tests expect true after a
    // move, as the appointment then has another id, and false when notes and marks have changed.
    taskUpdated: ({ name, oldId, wasDone, done }) => log.push(['updated', name, !!oldId, wasDone, done]),
    taskDeleted: ({ name }) => log.push(['deleted', name]),
    serviceErrored: () => log.push(['errored']),
  });
});

/**
 * Without parameters the editor begins a new activity; with an id it loads an existing one.
 */
async function open(params: EditActivityParams = {}) {
  const editor = new ActivityEditor(params);
  await editor.load();
  // `underWay` gets a copy that can't fail, so that `settled` also gets past a failed save. The
  // action itself receives the original promise and still sees the failure.
  const follow = (work: () => Promise<void>) => {
    const done = work();
    underWay = done.catch(() => undefined);
    return done;
  };
  const actions = editorActions(editor, {
    whileSaving: follow,
    whileChecking: follow,
    onSubTypePassed: () => undefined,
    onInvalid: () => undefined,
    onRefused: (contact) => refused.push(contact),
    close: () => log.push(['closed']),
    closeBy: (leave) => leave(),
    closeDeleted: () => log.push(['closed']),
  });
  return { editor, actions, save: () => settled(actions.onSubmit) };
}

/** Until the answers are in, and the other screens have heard of them. */
async function settled(act: () => unknown) {
  act();
  let last;
  // One piece of work may start another while it is awaited, and that replaces `underWay`. The
  // loop ends when the promise just awaited is still the latest one. `last` begins undefined, so
  // there is at least one wait.
  while (last !== underWay) await (last = underWay);
  // A timer runs after the promise callbacks that are already queued, which gives the listeners
  // their turn before a test reads `log`.
  await new Promise((resolve) => setTimeout(resolve));
}

const contactOf = async (name: string) => {
  const userId = await findUserId(name);
  const found = (await RepositoryService.getContactsFromUsers([userId])).data as FacilityUserItem[];
  return toActivityContact(found[0]!);
};

/** Fills the form: that activity, at nine in the evening, for those contacts. */
async function fill(editor: ActivityEditor, name: string, ...contacts: string[]) {
  const members = await Promise.all(contacts.map(contactOf));
  const { lists } = editor.activity;
  const type = lists?.types.find(({ taskName }) => taskName === name);
  if (!lists || !type) throw new Error(`No ${name}`);
  // The type goes in first, together with the members, and the start in a second change, which
  // therefore works on the form as the type has left it. `lists` exists once the editor has
  // loaded, so `fill` has to come after `open`.
  editor.change((form) => ({ ...withType(type, { lists, opensDone: false })(form), members }));
  editor.change((form) => ({ ...withStart(evening)(form), setTime: true }));
}

/** Whether they are booked for what the form says. */
async function isBooked({ activity: { form } }: ActivityEditor, name: string, startTime = evening) {
  // Service and trainer come from the form, but the hour does not: without an argument it is
  // 21:00, whatever the form says by now. An editor that has been saved can thus still be used to
  // ask about other hours.
  const service = { serviceId: form.activityType!.id, staffId: form.operator!.id, startTime };
  return !!(await findBookings(service)).get(await findUserId(name));
}

async function reopen({ activity: { form } }: ActivityEditor, name: string, startTime = evening) {
  const service = { serviceId: form.activityType!.id, staffId: form.operator!.id, startTime };
  // The appointment is found by way of somebody who is booked for it. The contact must therefore
  // be in it at `startTime`, and that must be on 10 March, as the partition is fixed.
  const booking = (await findBookings(service)).get(await findUserId(name));
  return open({ appointmentType: 'service', id: booking?.id, partitionDate: 20270310 });
}

/** What the phone would go on with at its next start. */
const keptPlans = async () =>
  (await RepositoryService.session.getAllPersistedItemsKeys()).filter((key) => key.startsWith('seatPlan'));

/**
 * Confirms each prompt at once by calling its fourth argument, the action behind the button. Tests
 * that delete something need this before `onDelete`.
 */
const agree = () =>
  jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation((_t, _m, _a, onAction) => onAction());

test.each([
  ['riverside', 'Daniel Cohen'],
  ['old-town', 'Eva Novotná'],
])('%s: an appointment is booked, moved, described and cancelled', async (facility, name) => {
  await platform.signIn('sofia.lindgren', facility);
  const { editor, save } = await open();
  await fill(editor, 'Personal training', name);
  await save();
  expect(log).toEqual([['added', 'Personal training', 1], ['closed']]);

  const moved = await reopen(editor, name);
  const earlier = new Date(2027, 2, 10, 20, 30);
  moved.editor.change(withStart(earlier));
  await moved.save();
  // The first editor still names the same service and trainer, so it serves to ask about both
  // hours: 21:00 is free again and 20:30 is taken.
  expect([await isBooked(editor, name), await isBooked(editor, name, earlier)]).toEqual([false, true]);
  // The first two entries, 'added' and 'closed', belong to the first save. The later slices at 4
  // and 6 skip two more entries for each step.
  expect(log.slice(2)).toEqual([['updated', 'Personal training', true, false, false], ['closed']]);

  const described = await reopen(editor, name, earlier);
  described.editor.change((form) => ({ ...form, notes: 'Bad knee', done: true }));
  // The fragment fits '/Book' as well as '/UnBook' and '/Unbook'. An unchanged count after the
  // save shows that notes and marks are stored without anybody being booked again.
  const bookings = () => platform.network.sentTo('ook').length;
  const before = bookings();
  await described.save();
  expect(log.slice(4)).toEqual([['updated', 'Personal training', false, false, true], ['closed']]);
  expect(bookings()).toBe(before);

  const cancelled = await reopen(editor, name, earlier);
  expect(cancelled.editor.activity.form).toMatchObject({ notes: 'Bad knee', done: true });
  agree();
  await settled(cancelled.actions.onDelete);
  // Sorted, because the test leaves open whether the editor closes before or after the lists hear
  // of the deletion.
  expect(log.slice(6).sort()).toEqual([['closed'], ['deleted', 'Personal training']]);
  expect(await isBooked(editor, name, earlier)).toBe(false);
});

test.each([
  ['riverside', 'Victor Almeida'],
  ['old-town', 'Paul Whitfield'],
])('%s: whom the rules refuse is booked for a reason given', async (facility, name) => {
  await platform.signIn('sofia.lindgren', facility);
  const { editor, save } = await open();
  await fill(editor, 'Personal training', name);
  // Whether the facility has rules: nobody is booked before that is known
  platform.network.lose('/GetExtendedSettings');
  await save();
  expect([refused, platform.notices()]).toEqual([[], ['An error occurred. Please try again.']]);
  // `splice(0)` returns the entries and empties the log in one go, so the next check starts from
  // nothing.
  expect([log.splice(0), await isBooked(editor, name)]).toEqual([[['errored']], false]);
  await save();
  // The settings can be read this time, so the rule applies: the contact is reported as refused,
  // nothing is logged, and the editor stays open without a booking.
  expect(refused).toMatchObject([{ upselling: true, message: expect.stringContaining('required product') }]);
  expect([log, await isBooked(editor, name)]).toEqual([[], false]);
  const bookings = platform.network.sentTo('ook?').length;
  // The callback is called twice in a row, before the first booking has been answered. The second
  // call must not send another request, hence the count of exactly one more below.
  await settled(() => ['Pays tomorrow', 'Tapped twice'].forEach(refused[0]!.bookAnyway));
  expect([log.at(-1), await isBooked(editor, name)]).toEqual([['closed'], true]);
  expect(platform.network.sentTo('ook?')).toHaveLength(bookings + 1);
});

test('of a group, those who leave are unbooked and those who join are booked, whatever else changes', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Small group strength', 'Clara Jensen', 'Noor Haddad');
  await save();
  const changed = await reopen(editor, 'Clara Jensen');
  const [daniel, noor] = knownRows(await Promise.all(['Daniel Cohen', 'Noor Haddad'].map(contactOf)));
  // The new list leaves out Clara, keeps Noor with a tick and adds Daniel, while the notes change
  // in the same save. Unbooking, booking, marks and texts all have to come out right together.
  changed.editor.change((form) => ({ ...form, notes: 'Mats', members: [{ ...noor, done: true }, daniel] }));
  await changed.save();
  // Opened by way of Noor, who stays in the group; Clara no longer has a booking that would lead
  // to it.
  const { form } = (await reopen(editor, 'Noor Haddad')).editor.activity;
  expect(form.notes).toBe('Mats');
  expect(form.members.map(({ name, done }) => [name, done])).toEqual([
    ['Haddad Noor', true],
    ['Cohen Daniel', false],
  ]);
});

test('whoever joins those who are in a group already is told of with them', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Small group strength', 'Daniel Cohen');
  // At 14:00 the platform already has a group of three. Daniel is the fourth, so the event has to
  // name 4 users although the form holds one.
  editor.change(withStart(new Date(2027, 2, 10, 14)));
  await save();
  expect(log).toEqual([['added', 'Small group strength', 4], ['closed']]);
});

test('where nobody can say at once who is in it, the editor closes, and the screens hear of it later', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Nutrition consultation', 'Clara Jensen');
  // Booking still works, but the appointment can't be read afterwards. The save counts as done and
  // the editor closes; the event with the number of users follows after the repair.
  const repair = platform.network.cut('/pro/services/');
  await save();
  expect(log).toEqual([['closed']]);
  repair();
  await waitFor(() => expect(log.slice(1)).toEqual([['added', 'Nutrition consultation', 1]]));
});

test('a refused booking keeps what was typed', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Small group strength', 'Clara Jensen');
  // The refusal must leave the form as it is: the second save below goes through without anything
  // being filled in again.
  const repair = platform.network.refuse('/Book');
  await save();
  expect([log, platform.notices()]).toEqual([
    [['errored']],
    [expect.stringMatching(/not possible .*\n- Jensen Clara: An error occurred\.$/)],
  ]);
  repair();
  await save();
  expect(log.at(-1)).toEqual(['closed']);
});

/** The group of three that the platform begins with, as one opens it, and what colleagues do with it. */
async function openGroup(facility = 'riverside') {
  await platform.signIn('sofia.lindgren', facility);
  const staffId = RepositoryService.getLoggedStaff().staff!.staffId;
  const { data } = await RepositoryService.getStaffEvents(staffId, evening, evening, 'Service');
  const { id, bookingId } = data!.eventItems.find(({ name }) => name === 'Small group strength')!;
  const opened = await open({ appointmentType: 'service', id, bookingId, partitionDate: 20270310 });
  const { form } = opened.editor.activity;
  // `form` is the one the group was opened with. A later change in the editor doesn't affect it,
  // so `slot()` goes on meaning the old hour, also in `listBooked()` without an argument.
  const slot = (startTime = form.startTime!) => ({ serviceId: form.activityType!.id, staffId, startTime });
  const userIds = form.members.map((member) => member.id);
  const shop = await getServiceShop();
  // Booking and cancelling go straight to the shop and past the editor, which learns nothing of
  // them. That is how a colleague's work looks to it.
  const book = (userId: string, time?: Date) => shop.book(slot(time), { userId, notes: 'Asked for it' });
  const cancel = (userId: string) => shop.unbook({ id, bookingId, date: evening, ...slot() }, userId);
  return {
    ...opened,
    userIds,
    names: form.members.map(({ name }) => name),
    find: async (userId: string, time?: Date) => (await findBookings(slot(time))).get(userId),
    /** Which of them are booked then. */
    async listBooked(time?: Date) {
      const bookings = await findBookings(slot(time));
      // The answers keep the order of the members as opened: [true, true, false] means that the
      // third has no booking at that hour.
      return userIds.map((userId) => bookings.has(userId));
    },
    book,
    cancel,
    async move(time: Date) {
      // Everybody leaves the old hour before the first one is booked for the new one, each call
      // waiting for the one before.
      for (const userId of userIds) await cancel(userId);
      for (const userId of userIds) await book(userId, time);
    },
  };
}

describe.each(['riverside', 'old-town'])('%s: a group that moves', (facility) => {
  const later = new Date(2027, 2, 10, 22);
  // The two facilities spell the path differently, and the network rules below have to match the
  // one in use.
  const unbooking = facility === 'riverside' ? '/UnBook' : '/Unbook';

  test('takes along who may have left already, and nobody who was cancelled meanwhile', async () => {
    const { editor, save, userIds, names, listBooked, cancel } = await openGroup(facility);
    await cancel(userIds[2]!);
    editor.change(withStart(later));
    // Without an answer it is unknown whether somebody has left the old hour. They are booked for
    // 22:00 all the same. The third was cancelled by a colleague before the save, so there is no
    // place to move, and the notice says so.
    platform.network.lose(unbooking);
    await save();
    expect(await listBooked(later)).toEqual([true, true, false]);
    expect(platform.notices()).toEqual([`${names[2]}: No longer booked.`]);
    expect(log).toEqual([['updated', 'Small group strength', true, false, false], ['closed']]);
  });

  test('goes to a colleague from a trainer who isn’t in the list of staff', async () => {
    // This has to come before `openGroup`, which loads the lists of the editor. The form then
    // names a trainer whom those lists don't contain, and the move must still unbook everybody
    // from that trainer.
    platform.network.bend('/Staffs', (staffs: StaffMember[]) =>
      staffs.filter(({ lastName }) => lastName !== 'Lindgren'),
    );
    const { editor, save, listBooked } = await openGroup(facility);
    const { lists, form } = editor.activity;
    const [colleague] = knownRows(getOperatorChoices(form.activityType!, lists!).staffs);
    editor.change((latest) => ({ ...withStart(later)(latest), operator: operatorOfStaff(colleague) }));
    await save();
    // `listBooked()` asks about the old hour with the signed-in trainer, whom the group has left.
    // Nobody may remain there, and no notice is due.
    expect([await listBooked(), platform.notices()]).toEqual([[false, false, false], []]);
    expect(log).toEqual([['updated', 'Small group strength', true, false, false], ['closed']]);
  });

  test('stays in the open editor when the connection is lost on the way, and goes on from there', async () => {
    const { editor, save, names, listBooked } = await openGroup(facility);
    editor.change(withStart(later));
    const answer = platform.network.hold(unbooking);
    const saved = save();
    // The line is cut after all three unbookings have arrived and before their answers are let
    // through. Cut earlier, nobody would have left the old hour; later, the bookings for 22:00
    // could already be on their way.
    await waitFor(() => expect(platform.network.sentTo(unbooking)).toHaveLength(3));
    const repair = platform.network.cut('/');
    answer();
    await saved;
    expect(log).toEqual([['errored']]);
    const lines = names.map((name) => `\n- ${name}: No answer came.`);
    for (const line of lines) expect(platform.notices().at(-1)).toContain(line);

    repair();
    // For the moment the three are booked nowhere. The second save has to book them for 22:00
    // without finding them at the old hour, and must leave no plan behind for the next start.
    expect(await listBooked()).toEqual([false, false, false]);
    await save();
    expect(await listBooked(later)).toEqual([true, true, true]);
    expect(log.slice(1)).toEqual([['updated', 'Small group strength', true, false, false], ['closed']]);
    expect(await keptPlans()).toEqual([]);
  });

  test.each([
    ['goes on', false],
    ['names whoever has no place', true],
  ])('waits for who has begun it when the session ends midway, and then %s', async (_, isRefused) => {
    const { editor, save, names, listBooked } = await openGroup(facility);
    editor.change(withStart(later));
    const answer = platform.network.hold(unbooking);
    const saved = save();
    await waitFor(() => expect(platform.network.sentTo(unbooking)).toHaveLength(3));
    // The other user signs in while the unbookings are still unanswered, so the save that began
    // under the first session finds itself in another one.
    await platform.signIn('owen.price');
    answer();
    await saved;
    // Called while the other user is signed in, this must not touch the plan. One plan is still
    // kept afterwards, and all six values, three contacts at two hours, are false.
    followSeatPlans();
    await platform.signIn('sofia.lindgren', facility);
    expect([await listBooked(), await listBooked(later)].flat()).toEqual(Array(6).fill(false));
    expect(await keptPlans()).toHaveLength(1);

    if (isRefused) platform.network.refuse('ook?');
    // Now the user who began the move is signed in again, and the plan is carried out. The call
    // isn't awaited, hence the `waitFor` on the kept plans, which have to be gone in both cases,
    // also after a refusal.
    followSeatPlans();
    await waitFor(async () => expect(await keptPlans()).toEqual([]));
    expect(await listBooked(later)).toEqual(Array(3).fill(!isRefused));
    const lines = names.map((name) => `- ${name}: An error occurred. No longer booked.`);
    // Without a refusal the move ends silently. Otherwise a single notice names the activity, the
    // hour it was meant for and each contact left without a place, as no editor is open to show
    // it.
    expect(platform.notices()).toEqual(
      isRefused ? [expect.stringMatching(/^Small group strength, 22:00\n.*following contacts:\n/)] : [],
    );
    if (isRefused) expect(platform.notices()[0]).toContain(lines.join('\n'));
  });
});

describe('what a colleague does while the editor is open', () => {
  const later = new Date(2027, 2, 10, 22);

  test('who has joined the group moves with it, but nobody who has got another hour, and the user hears of them', async () => {
    const { editor, save, userIds, names, listBooked, book, cancel } = await openGroup();
    // The first member leaves and gets a place at 21:00, and Peter joins at the old hour. The save
    // to 22:00 then has to take Peter and the other two along and leave the first where the
    // colleague has put them.
    await cancel(userIds[0]!);
    await book(userIds[0]!, evening);
    await book(await findUserId('Peter Lund'));
    editor.change(withStart(later));
    await save();
    expect(await isBooked(editor, 'Peter Lund', later)).toBe(true);
    expect(await listBooked(later)).toEqual([false, true, true]);
    expect(platform.notices()).toEqual([`${names[0]}: Still booked: 21:00\nEnrolled: Lund Peter`]);
  });

  test('a group that has moved stays where it is until the user has heard of it', async () => {
    const { editor, save, listBooked, move } = await openGroup();
    await move(evening);
    editor.change(withStart(later));
    await save();
    expect(platform.notices()).toEqual(['Still booked: 21:00']);
    expect([await listBooked(evening), await listBooked(later)]).toEqual([
      Array(3).fill(true),
      Array(3).fill(false),
    ]);
    // The editor stays open, as there is no 'closed', but the other screens already hear that the
    // appointment has another id. The save below, with the notice given, carries out the move to
    // 22:00.
    expect(log).toEqual([['updated', 'Small group strength', true, false, false]]);

    await save();
    expect([await listBooked(evening), await listBooked(later)]).toEqual([
      Array(3).fill(false),
      Array(3).fill(true),
    ]);
    expect(log.at(-1)).toEqual(['closed']);
  });

  test('notes and marks stay when somebody else changes the instructions', async () => {
    const { editor, save, userIds, find } = await openGroup();
    const address = { partitionDate: 20270310, ...(await find(userIds[0]!))! };
    // Notes and a mark are stored after the editor has loaded, so its form still holds the old
    // ones. It changes the instructions and nothing else, and the save must not write its outdated
    // notes and marks back.
    await saveTexts(address, { notes: 'Mats' }, {});
    await saveMarks(address, { [userIds[0]!]: true });
    editor.change((form) => ({ ...form, instructions: 'Start slowly' }));
    await save();
    expect(log.at(-1)).toEqual(['closed']);
    const { participants, ...appointment } = await loadAppointment(address);
    expect(appointment).toMatchObject({ notes: 'Mats', instructions: 'Start slowly' });
    expect(participants.map(({ done }) => done)).toEqual([true, false, false]);
  });

  test('who was cancelled leaves the form, and another contact can take the place', async () => {
    const { editor, save, userIds, cancel } = await openGroup();
    for (const userId of userIds) await cancel(userId);
    editor.change(withStart(later));
    await save();
    // With everybody cancelled there is nobody left to move. The save fails and empties the member
    // list, but the chosen hour stays: Clara is then booked for 22:00 without the start being set
    // again.
    expect([editor.activity.form.members, log]).toEqual([[], [['errored']]]);
    const clara = await contactOf('Clara Jensen');
    editor.change((form) => ({ ...form, members: [clara] }));
    await save();
    expect([log.at(-1), await isBooked(editor, 'Clara Jensen', later)]).toEqual([['closed'], true]);
  });
});

/** The platform keeps the next one whom somebody wants to unbook. */
const keepOne = () =>
  jest
    .spyOn(RepositoryService, 'unbookService')
    .mockResolvedValueOnce(
      Object.assign(new ApiResponse<never>(), { errors: [{ errorMessage: 'Too late.' }] }),
    );

test('the platform says itself why somebody can’t leave a group', async () => {
  const { editor, save, names, listBooked } = await openGroup();
  // Leaving out the first member asks for one unbooking, which is the one that `keepOne` turns
  // down.
  editor.change((form) => ({ ...form, members: form.members.slice(1) }));
  keepOne();
  await save();
  expect(await listBooked()).toEqual([true, true, true]);
  expect(platform.notices()).toEqual([
    expect.stringContaining(`\n- ${names[0]}: Too late. Still booked: 14:00`),
  ]);
});

describe('whom somebody else moves at the same moment', () => {
  const later = new Date(2027, 2, 10, 22);

  test.each(['save', 'deletion'])('a %s leaves there, and the user hears where they stand', async (what) => {
    const { editor, actions, names, listBooked, move } = await openGroup();
    agree();
    editor.change(withStart(later));
    const answer = platform.network.hold('/pro/services/');
    const ended = settled(what === 'save' ? actions.onSubmit : actions.onDelete);
    // Two requests are under way, with their answers held, when the colleague moves everybody. The
    // save or deletion has thus begun before the move and ends after it, when the places it set
    // out to cancel are no longer there.
    await waitFor(() => expect(platform.network.sentTo('/pro/services/')).toHaveLength(2));
    await move(evening);
    await answer();
    await ended;
    expect([await listBooked(evening), await listBooked(later)]).toEqual([
      [true, true, true],
      [false, false, false],
    ]);
    const [heard, ...others] = platform.notices();
    const lines = names.map((name) => `- ${name}: Still booked: 21:00`).join('\n');
    // A save lists each contact with the hour, whereas a deletion says it once for the whole
    // group. Either way it is one notice and no more.
    expect([heard, others]).toEqual([
      what === 'save' ? expect.stringContaining(lines) : 'Still booked: 21:00',
      [],
    ]);
    expect(log).toEqual([['errored']]);
  });

  test('nobody takes another appointment for their new one, though an answer gets lost', async () => {
    const { editor, save, userIds, listBooked, book } = await openGroup();
    // The first contact now has two bookings, one in the group and one at 21:00 that has nothing
    // to do with it. When the unbooking stays unanswered, the one at 21:00 must not pass for the
    // new place at 22:00, nor may it be cancelled.
    await book(userIds[0]!, evening);
    editor.change(withStart(later));
    platform.network.lose('/UnBook');
    await save();
    expect([await listBooked(evening), await listBooked(later)]).toEqual([
      [true, false, false],
      [true, true, true],
    ]);
    expect([log.at(-1), platform.notices()]).toEqual([['closed'], []]);
  });
});

describe('after a refused move the next step begins with the appointment as it stands', () => {
  const later = new Date(2027, 2, 10, 22);
  const peter = 'Peter Lund';

  async function refuseMove() {
    const group = await openGroup();
    // Their trainer has somebody else then
    group.editor.change(withStart(new Date(2027, 2, 10, 17)));
    await group.save();
    // The refused move leaves everybody at the old hour, but under another id, as the event with a
    // former id shows. The log is emptied here, so the tests below see the entries of their own
    // steps.
    expect([await group.listBooked(), log.splice(0)]).toEqual([
      [true, true, true],
      [['updated', 'Small group strength', true, false, false]],
    ]);
    agree();
    return group;
  }

  test('whoever has joined since moves along', async () => {
    const { editor, save, listBooked, book } = await refuseMove();
    await book(await findUserId(peter));
    editor.change(withStart(later));
    await save();
    expect([await listBooked(later), await isBooked(editor, peter, later)]).toEqual([
      [true, true, true],
      true,
    ]);
    // The first notice comes from the refused move in `refuseMove`, so it is skipped.
    expect([log.at(-1), platform.notices().slice(1)]).toEqual([['closed'], ['Enrolled: Lund Peter']]);
  });

  test('or is cancelled with the others, and the lists know which one it was', async () => {
    const { editor, actions, userIds, find, listBooked, book } = await refuseMove();
    const start = editor.activity.initial.startTime;
    await book(await findUserId(peter));
    // Looked up after the refused move, this is the id that the appointment has now. The deletion
    // has to report this one, and not the one the editor was opened with.
    const { id } = (await find(userIds[0]!))!;
    const deleted: string[] = [];
    EventAggregatorService.follow({ taskDeleted: (item) => deleted.push(item.id) });
    await settled(actions.onDelete);
    expect([await listBooked(), await isBooked(editor, peter, start)]).toEqual([
      [false, false, false],
      false,
    ]);
    expect(deleted).toEqual([id]);
  });

  test('what a colleague has moved is not deleted before the user has heard of it', async () => {
    const { actions, listBooked, move } = await refuseMove();
    await move(evening);
    await settled(actions.onDelete);
    expect([await listBooked(evening), platform.notices().at(-1)]).toEqual([
      [true, true, true],
      'Still booked: 21:00',
    ]);
  });

  test('who could not be cancelled is so by a second try', async () => {
    const { actions, listBooked } = await refuseMove();
    keepOne();
    await settled(actions.onDelete);
    // The first member is kept and the other two are gone, so the deletion is half done. A second
    // try has to cancel the one who is left and only then counts as a deletion.
    expect([await listBooked(), platform.notices().at(-1)]).toEqual([[true, false, false], 'Too late.']);
    await settled(actions.onDelete);
    expect([await listBooked(), log.slice(-2).sort()]).toEqual([
      [false, false, false],
      [['closed'], ['deleted', 'Small group strength']],
    ]);
  });
});

test('a deletion without an answer leaves nothing to save, and shows once the line is back', async () => {
  const { editor, actions } = await openGroup();
  agree();
  const repair = platform.network.cut('/events/search');
  // The unbookings arrive but their answers don't, and with the search cut as well nobody can look
  // up what became of them. The deletion therefore ends as unknown rather than as failed or done.
  platform.network.lose('/UnBook');
  await settled(actions.onDelete);
  expect([log, platform.notices()]).toEqual([
    [['errored']],
    ['No answer came. It may have been saved all the same.'],
  ]);
  const { form, initial, attendees } = editor.activity;
  // Form and initial state are equal, so no unsaved change is left over. After the repair the
  // editor closes and the lists hear of the deletion without a second tap.
  expect([form, attendees]).toEqual([initial, undefined]);
  repair();
  await waitFor(() => expect(log.slice(1)).toEqual([['closed'], ['deleted', 'Small group strength']]));
});

test('a booking whose answer got lost is found by the next save, and no rule speaks against it', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Nutrition consultation', 'Clara Jensen');
  platform.network.lose('/Book');
  // With the search cut, the first save can't find out that the booking has arrived. The second
  // one finds it and reports an update instead of an addition; the contact's own booking must not
  // make the rules refuse them.
  const repair = platform.network.cut('/events/search');
  await save();
  repair();
  await save();
  expect([refused, await isBooked(editor, 'Clara Jensen')]).toEqual([[], true]);
  expect(log).toEqual([['errored'], ['updated', 'Nutrition consultation', false, false, false], ['closed']]);
});

test.each(['save', 'deletion'])(
  'the %s that follows a lost answer finds who has come to the new hour',
  async (what) => {
    const { editor, actions, save, listBooked } = await openGroup();
    agree();
    editor.change(withStart(evening));
    const answer = platform.network.hold('/UnBook');
    const saved = save();
    await waitFor(() => expect(platform.network.sentTo('/UnBook')).toHaveLength(3));
    // The order matters: the unbookings have arrived, then the bookings lose their answers and the
    // search fails. The group may already be at 21:00, but the editor can't know, and so one plan
    // is kept.
    platform.network.lose('/Book');
    const repair = platform.network.cut('/events/search');
    await answer();
    await saved;
    expect(await keptPlans()).toHaveLength(1);
    repair();
    log.length = 0;
    await settled(what === 'save' ? actions.onSubmit : actions.onDelete);
    // Whoever is cancelled later must not be booked again by the next start
    expect([await listBooked(evening), await keptPlans()]).toEqual([Array(3).fill(what === 'save'), []]);
    // Lists that have looked meanwhile know it by another id
    expect(log[0]?.[0]).toBe(what === 'save' ? 'updated' : 'errored');
  },
);

describe('one of a series', () => {
  // 12 March 2027 is a Friday. `friday(10, 30)` is half past ten on that day.
  const friday = (hour: number, minute = 0) => new Date(2027, 2, 12, hour, minute);

  async function openSeries() {
    const { staffId } = RepositoryService.getLoggedStaff().staff!;
    const { data } = await RepositoryService.getStaffEvents(staffId, friday(0), friday(0), 'Service');
    const { id, bookingId } = data!.eventItems.find((one) => one.isSingleOccurrence === false)!;
    const address = { id, bookingId, partitionDate: 20270312 };
    const opened = await open({ appointmentType: 'service', ...address });
    const { startTime, endTime } = opened.editor.activity.form;
    // The expected times of the tests below rest on this hour from 9 to 10.
    expect([startTime, endTime]).toEqual([friday(9), friday(10)]);
    return { ...opened, load: () => loadAppointment(address) };
  }

  // Each row ends with the start and end expected after saving. A new start keeps the length, so 9
  // to 10 becomes 11 to 12; a new day keeps both hours; a new end leaves the start at 9.
  test.each<[string, FormChange, Date, Date]>([
    ['hour', withStart(friday(11)), friday(11), friday(12)],
    ['day', withDate(new Date(2027, 2, 13)), new Date(2027, 2, 13, 9), new Date(2027, 2, 13, 10)],
    ['end', withEnd(friday(10, 30)), friday(9), friday(10, 30)],
  ])('whose new %s never reached the platform is not taken for saved', async (_, change, ...times) => {
    const { editor, save, load } = await openSeries();
    editor.change(change);
    // The empty answer carries no error, yet the request was never sent. The save has to notice
    // that the appointment hasn't changed and report a failure; the next one reaches the platform.
    jest.spyOn(RepositoryService, 'updateService').mockResolvedValueOnce(new ApiResponse<never>());
    await save();
    expect([log, platform.notices()]).toEqual([[['errored']], ['An error occurred. Please try again.']]);
    await save();
    const { startTime, endTime } = await load();
    expect([log.at(-1), startTime, endTime]).toEqual([['closed'], ...times]);
  });

  test('keeps its length where the timetable of the staff member says when it may start', async () => {
    // Taken before the spy is set. Called through the service inside the mock, it would call the
    // mock again without end.
    const { getFacilityServices } = RepositoryService;
    jest.spyOn(RepositoryService, 'getFacilityServices').mockImplementation(async () => {
      const answer = await getFacilityServices();
      answer.data?.services?.forEach((service) => (service.bookingIntervalIsForStaff = true));
      return answer;
    });
    const { editor, save, load } = await openSeries();
    editor.change(withStart(friday(11)));
    await save();
    expect(await load()).toMatchObject({ startTime: friday(11), endTime: friday(12) });
  });
});

test('what a colleague has changed in a task stays when notes are added; unread, nothing is sent; what they have deleted is gone', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Small group session', 'Clara Jensen');
  // The listener has to be there before the save, as the id of the new task becomes known through
  // this event.
  const added = new Promise<string>((resolve) =>
    EventAggregatorService.follow({ taskAdded: ({ id }) => resolve(id) }),
  );
  await save();
  // Both editors load the same state before either changes it. When the colleague has saved, the
  // first one holds outdated members and times.
  const [mine, theirs] = [
    await open({ appointmentType: 'task', id: await added }),
    await open({ appointmentType: 'task', id: await added }),
  ];
  const daniel = { ...(await contactOf('Daniel Cohen')), done: true };
  const tomorrow = new Date(2027, 2, 11, 9, 30);
  theirs.editor.change((form) => ({ ...form, members: [daniel, ...form.members] }));
  theirs.editor.change((form) => withStart(tomorrow)(withDate(tomorrow)(form)));
  await theirs.save();

  mine.editor.change((form) => ({ ...form, notes: 'Bad knee' }));
  // Before saving, the task is read again to add the notes to its latest state. When that fails,
  // nothing may be sent: the outdated form would overwrite the colleague's changes, hence the
  // unchanged count of saves.
  const repair = platform.network.refuse('/Details');
  const saves = () => platform.network.sentTo('/SaveTask').length;
  const before = saves();
  await mine.save();
  expect([saves(), platform.notices()]).toEqual([before, ['An error occurred. Please try again.']]);
  repair();
  await mine.save();
  const { form } = (await open({ appointmentType: 'task', id: await added })).editor.activity;
  expect(form).toMatchObject({ notes: 'Bad knee', startTime: tomorrow, done: true });
  expect(form.members.map(({ name, done }) => [name, done])).toEqual([
    ['Cohen Daniel', true],
    ['Jensen Clara', false],
  ]);

  // The task is deleted past the editor, which still shows it. Deleting it there must not end in
  // an error: the editor closes, the lists hear of it, and the user is told that it is gone.
  await RepositoryService.deleteTask(await added, true);
  agree();
  await settled(theirs.actions.onDelete);
  expect(log.slice(-2).sort()).toEqual([['closed'], ['deleted', 'Small group session']]);
  expect(platform.notices().at(-1)).toBe('The activity has been deleted.');
});

test('a new task whose answer gets lost is there once', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Meeting', 'Clara Jensen');
  platform.network.lose('/SaveTask');
  // The task is stored, but neither the answer nor the list of tasks can say so. The next save has
  // to find it and add the notes to it rather than create a second one.
  const repair = platform.network.refuse('/Tasks?');
  await save();
  expect([log, platform.notices()]).toEqual([
    [['errored']],
    ['No answer came. It may have been saved all the same.'],
  ]);

  repair();
  editor.change((form) => ({ ...form, notes: 'About the plan' }));
  await save();
  expect(log.slice(1)).toEqual([['added', 'Meeting', 1], ['closed']]);
  const { staff } = RepositoryService.getLoggedStaff();
  const { data } = await RepositoryService.getStaffTasks(
    staff!.staffId,
    evening,
    evening,
    true,
    false,
    true,
    'All',
  );
  const meetings = data?.items.filter(({ name, startHour }) => name === 'Meeting' && startHour === 21);
  // For an array, `toMatchObject` also compares the length, so this proves that there is exactly
  // one such meeting at 21:00.
  expect(meetings).toMatchObject([{ notes: 'About the plan' }]);
});

test('an edit whose answer gets lost is known again beside what a colleague changes meanwhile', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Meeting', 'Clara Jensen');
  let id = '';
  EventAggregatorService.follow({ taskAdded: (task) => (id = task.id) });
  await save();
  const edited = await open({ appointmentType: 'task', id });
  edited.editor.change((form) => ({ ...form, notes: 'Bad knee' }));
  platform.network.lose('/SaveTask');
  const answer = platform.network.hold('/SaveTask');
  const saved = edited.save();
  // The first of the two requests created the task; the second is the edit. The colleague ticks
  // the task after the edit has arrived and before the save goes on, so what is read back differs
  // from what was sent in `done`. The edit has to be recognised all the same.
  await waitFor(() => expect(platform.network.sentTo('/SaveTask')).toHaveLength(2));
  await RepositoryService.markTaskAsDone(id, true, false);
  answer();
  await saved;
  expect([log.at(-1), platform.notices()]).toEqual([['closed'], []]);
});

test.each<[string, FormChange]>([
  ['end', withEnd(new Date(2027, 2, 10, 22, 30))],
  ['reminder', (form) => ({ ...form, remind: true, remindNotes: 'Bring the plan' })],
])('a new %s of a task that never reached the platform is not taken for saved', async (_, change) => {
  const { editor, save } = await open();
  await fill(editor, 'Meeting', 'Clara Jensen');
  let id = '';
  EventAggregatorService.follow({ taskAdded: (task) => (id = task.id) });
  await save();
  const edited = await open({ appointmentType: 'task', id });
  edited.editor.change(change);
  jest.spyOn(RepositoryService, 'saveTask').mockResolvedValueOnce(new ApiResponse<never>());
  await edited.save();
  expect([log.at(-1), platform.notices()]).toEqual([['errored'], ['An error occurred. Please try again.']]);
  // Now the save does arrive and its answer alone gets lost. Looking the task up shows the new
  // value, so the editor closes and the notice of the first try remains the only one.
  platform.network.lose('/SaveTask');
  await edited.save();
  expect([log.at(-1), platform.notices()]).toEqual([['closed'], [expect.anything()]]);
});

test('an answer of another kind is looked up, too: nothing is there twice', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Meeting', 'Clara Jensen');
  const { saveTask } = RepositoryService;
  // The task really is saved, but the answer holds a text that is no use as a task. The save must
  // look the task up instead of sending it again, hence the single request.
  jest.spyOn(RepositoryService, 'saveTask').mockImplementationOnce(async (task) => {
    const answer = await saveTask(task);
    return Object.assign(answer, { data: 'Saved' });
  });
  await save();
  expect([log, platform.notices()]).toEqual([[['added', 'Meeting', 1], ['closed']], []]);
  expect(platform.network.sentTo('/SaveTask')).toHaveLength(1);
});

test('what was ticked a moment ago is not undone by an edit', async () => {
  const { editor, save } = await open();
  await fill(editor, 'Meeting', 'Clara Jensen');
  let id = '';
  EventAggregatorService.follow({ taskAdded: (task) => (id = task.id) });
  await save();
  // Deliberately not awaited: the tick is still 300 ms away when the editor opens. The form shows
  // it as done because loading waits for its turn with the same id.
  void inActivityTurn(id, async () => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    await RepositoryService.markTaskAsDone(id, true, false);
  });
  const edited = await open({ appointmentType: 'task', id });
  expect(edited.editor.activity.form.done).toBe(true);
});

describe('what would keep contacts from taking part', () => {
  const members = ({ activity }: ActivityEditor) => activity.form.members.map(({ name }) => name);

  test('is asked about, and they leave', async () => {
    const { editor, actions } = await open();
    await fill(editor, 'Small group strength', 'Clara Jensen', 'Hana Suzuki');
    const tomorrow = new Date(2027, 2, 11, 12);
    // This prompt is recorded and not answered, so the form can be examined while the question is
    // open: the date is still the 10th and both contacts are in it.
    const ask = jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation();
    await settled(() => actions.onDateChange(tomorrow));
    expect([editor.activity.form.date.getDate(), members(editor)]).toEqual([
      10,
      ['Jensen Clara', 'Suzuki Hana'],
    ]);
    // The fourth argument is the action behind the button, as in `agree`. Calling it sets the new
    // date and removes Hana in one step.
    ask.mock.lastCall?.[3]();
    expect([editor.activity.form.date, members(editor)]).toEqual([tomorrow, ['Jensen Clara']]);
  });

  test('is checked for each contact once, also when they are tapped twice', async () => {
    const { editor } = await open();
    await fill(editor, 'Small group strength');
    const { addContact } = checkedChanges(editor, {
      whileChecking: (check) => check(),
      onRefused: () => undefined,
    });
    const clara = await contactOf('Clara Jensen');
    // Both calls begin before either check has been answered, so neither finds Clara in the form
    // at its start. She must still be added once.
    await Promise.all([addContact(clara), addContact(clara)]);
    expect(members(editor)).toEqual(['Jensen Clara']);
  });

  test('is checked again when the form has changed meanwhile', async () => {
    const { editor, actions } = await open();
    await fill(editor, 'Small group strength', 'Clara Jensen');
    const answer = platform.network.hold('/CanBook');
    const changing = settled(() => actions.onDateChange(new Date(2027, 2, 11, 12)));
    // While the check for the new day is held, the start changes from 21:00 to 15:00. The first
    // answer then belongs to another appointment, so a second request is needed, and the result
    // combines both changes: the 11th at 15:00.
    editor.change(withStart(new Date(2027, 2, 10, 15)));
    answer();
    await changing;
    expect(editor.activity.form.startTime).toEqual(new Date(2027, 2, 11, 15));
    expect(platform.network.sentTo('/CanBook')).toHaveLength(2);
  });
});
