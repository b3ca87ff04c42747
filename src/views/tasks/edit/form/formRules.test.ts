/*
 * Pins the rules that turn one form into another: who may do an activity, what a change of type
 * keeps, how a new form starts, how late lists are merged in, and what validation reports. The
 * cases build small forms and types with the helpers of `testForms`, run the real functions on
 * them and compare only the fields that matter. Times are written with `at`, and a later day as a
 * full date, where month 2 is March.
 */
import { texts } from '@/i18n/texts';
import { knownRows } from '@/services/domain/testing/knownRows';
import type { EditActivityParams } from '@/services/navigation/routes';

import {
  type ActivityType,
  type ActivityForm,
  type FormChange,
  isUnchanged,
  type Operator,
} from './ActivityForm';
import { getNewForm, withDay } from './newForm';
import { getOperatorChoices, canBeDoneBy, operatorOfRole, operatorOfStaff } from './operators';
import { rebaseForm } from './rebaseForm';
import { at, contact, form, lists, service, sofia, task, tom } from './testForms';
import { withAllDay, withDate } from './timeFrame';
import { withType } from './typeChange';
import { validateForm } from './validateForm';

/**
 * The first two roles of the lists, so their order there decides which is which.
 */
const [coach, desk] = knownRows(lists.roles.map(operatorOfRole));

// Named staff members outweigh roles: with `staffIds` set to tom, he passes and the coach role
// fails, and without it the results for both are reversed. A task without such limits takes even
// the desk.
test.each<[string, ActivityType, Operator, boolean]>([
  ['anybody', task('Talking'), desk, true],
  ['a named staff member', service('Massage', { staffIds: ['tom'] }), operatorOfStaff(tom), true],
  ['a role where staff members are named', service('Massage', { staffIds: ['tom'] }), coach, false],
  ['a role that may', service('Massage'), coach, true],
  ['a staff member whose role may', service('Massage'), operatorOfStaff(sofia), true],
  ['a staff member whose role may not', service('Massage'), operatorOfStaff(tom), false],
])('whether %s may do it', (_, type, operator, isValid) => expect(canBeDoneBy(type, operator)).toBe(isValid));

test('a service offers the enabled staff members who may give it, and no role', () => {
  expect(getOperatorChoices(service('Massage'), lists)).toEqual({ roles: [], staffs: [sofia] });
  expect(getOperatorChoices(task('Talking'), lists)).toEqual({ roles: lists.roles, staffs: [tom, sofia] });
});

/**
 * Changes the type of a test form; `before` holds just the fields that differ from the default
 * one.
 */
const change = (before: Partial<ActivityForm>, type: ActivityType, opensDone = false) =>
  withType(type, { lists, opensDone })(form(before));

describe('another type', () => {
  test('a service has a time and a person', () => {
    // A role can't hold a service, so the desk gives way to sofia, the one staff member offered
    // for this service above. The time is switched on with an hour from 14:30.
    expect(change({ operator: desk }, service('Massage'))).toMatchObject({
      setTime: true,
      startTime: at(14, 30),
      endTime: at(15, 30),
      operator: { type: 'Staff', id: 'sofia' },
    });
    // Leaving a service for a task switches the time off again.
    expect(change({ activityType: service('Massage'), setTime: true }, task('Talking')).setTime).toBe(false);
  });

  // Equal start and end stand for a tap without a length: 16:00 stays as the start and the end is
  // set anew to 17:00.
  test('what was tapped in the calendar stays, also for a service', () =>
    expect(change({ setTime: true, startTime: at(16), endTime: at(16) }, service('Massage'))).toMatchObject({
      startTime: at(16),
      endTime: at(17),
    }));

  test('a task keeps its start and the sub-type that it has', () => {
    const types = { taskSubTypes: { Phone: 'By phone' } };
    const timed = { setTime: true, startTime: at(10), endTime: at(11), subTaskType: 'Phone' };
    // The end follows the new type, not the old span: 10:00 plus 20 minutes gives 10:20, although
    // the form said 11:00.
    expect(change(timed, task('FollowUp', { ...types, duration: 20 }))).toMatchObject({
      startTime: at(10),
      endTime: at(10, 20),
      subTaskType: 'Phone',
    });
    expect(change(timed, task('Talking')).subType).toBeUndefined();
  });

  test('one contact out of several, and marks of their own for several', () => {
    const group = task('Group', { maxNumberOfMembers: 5 });
    const members = [contact('ada'), contact('bo')];
    // The first contact is kept and the others are dropped.
    expect(change({ activityType: group, members }, task('Talking')).members).toEqual([contact('ada')]);
    // A shared type reads whether it is done from its members, so the mark has to end up on the
    // contact.
    expect(change({}, group, true).members).toEqual([contact('ada', { done: true })]);
  });
});

describe('a new activity', () => {
  // The order matters, as the cases below cut the list: the first three leave out Talking, and the
  // first one alone leaves just a type that is switched off.
  const types = [
    task('Assessment', { isAvailable: false }),
    service('Massage'),
    task('Meeting', { duration: 30 }),
    task('Talking'),
  ];
  // Opens a form for sofia at 10:07 with the given types on offer.
  const open = (params: EditActivityParams, offered = types) =>
    getNewForm(params, operatorOfStaff(sofia), at(10, 7), { lists: { ...lists, types: offered } });

  // Talking is the choice when no kind was asked for. When the wanted kind is switched off, the
  // result is Massage, the first that sofia may do, and not Talking, though that is on offer too.
  test.each<[string, EditActivityParams, ActivityType[], string | undefined]>([
    ['talking', {}, types, 'Talking'],
    ['the first that the staff member may do', {}, types.slice(0, 3), 'Massage'],
    ['the wanted kind', { defaultAppointmentCategoryType: 'Meeting' }, types, 'Meeting'],
    ['not one switched off', { defaultAppointmentCategoryType: 'Assessment' }, types, 'Massage'],
    ['unless forced', { defaultAppointmentCategoryType: 'Assessment', force: true }, types, 'Assessment'],
    ['none where nothing is offered', {}, types.slice(0, 1), undefined],
  ])('begins with %s', (_, params, offered, name) =>
    expect(open(params, offered).activityType?.taskName).toBe(name),
  );

  // Both ends at 16:30 have different sources: Meeting brings its own 30 minutes, while Talking
  // has no duration and gets half an hour. An end at midnight would lie before the start on the
  // same day, so it becomes 23:59.
  test.each<[string, EditActivityParams, Partial<ActivityForm>]>([
    ['today', {}, { setTime: false, date: at(10, 7) }],
    [
      'a tapped time',
      { date: at(9), startTime: at(16), defaultAppointmentCategoryType: 'Meeting' },
      { setTime: true, startTime: at(16), endTime: at(16, 30) },
    ],
    [
      'a tapped time, for half an hour where the type does not say',
      { startTime: at(16) },
      { endTime: at(16, 30) },
    ],
    ['an end at midnight', { startTime: at(16), endTime: at(0) }, { startTime: at(16), endTime: at(23, 59) }],
  ])('is on %s', (_, params, expected) => expect(open(params)).toMatchObject(expected));

  test('is done where it was opened for something done, but never on a day to come', () => {
    // The clock is fixed, since whether a day is still to come depends on the current time.
    jest.useFakeTimers({ now: at(12) });
    const params = { taskDone: true };
    const [today, tomorrow] = [at(12), new Date(2027, 2, 11)];
    const moved = withDay(params, tomorrow)(open(params));
    expect([open(params).done, open({ ...params, date: tomorrow }).done, moved.done]).toEqual([
      true,
      false,
      false,
    ]);
    // Moving back to today brings the mark back, because the form was opened for something done.
    expect(withDay(params, today)(moved).done).toBe(true);
    // Without `taskDone` a mark that is already set survives the move to a later day.
    expect(withDay({}, tomorrow)({ ...open({}), done: true }).done).toBe(true);
    jest.useRealTimers();
  });

  test('what was set before the lists came stays', () => {
    // Without lists the form has no type yet, as when the screen opens before they arrive.
    const before = getNewForm({}, operatorOfStaff(sofia), at(10, 7));
    const tomorrow = new Date(2027, 2, 11, 9);
    const typed = { ...before, notes: 'Ask about the knee', date: tomorrow };
    const arrived = open({}, [service('Massage')]);
    // The typed notes and day win, and the type comes from the arrived form. The start is the half
    // hour after 10:07 put on the chosen day, not one counted from the 9:00 in `date`.
    expect(rebaseForm(typed, before, arrived)).toMatchObject({
      activityType: arrived.activityType,
      notes: 'Ask about the knee',
      date: tomorrow,
      startTime: new Date(2027, 2, 11, 10, 30),
    });
  });

  test('lasts as long as its kind, also where the day was chosen before that came', () => {
    const params = { startTime: at(16) };
    const before = getNewForm(params, operatorOfStaff(sofia), at(10, 7));
    const moved = withDay(params, new Date(2027, 2, 11))(before);
    const arrived = open(params, [task('Talking', { duration: 45 })]);
    // The start moved along with the day, and the end comes from the 45 minutes of the type that
    // arrived later.
    expect(rebaseForm(moved, before, arrived)).toMatchObject({
      startTime: new Date(2027, 2, 11, 16),
      endTime: new Date(2027, 2, 11, 16, 45),
    });
  });
});

describe('there and back again', () => {
  const choose = (type: ActivityType) => withType(type, { lists, opensDone: true });
  const before = form();
  const tomorrow = new Date(2027, 2, 11, 14, 10);

  // Each pair leaves something behind that must not count as a change. Going back at 14:11 is no
  // change of day because dates are compared by the start of their day, and times left over from
  // `withAllDay(false)` are ignored once the time is off.
  test.each<[string, FormChange, FormChange]>([
    ['another day', withDate(tomorrow), withDate(at(14, 11))],
    ['a time', withAllDay(false), withAllDay(true)],
    ['a service', choose(service('Massage')), choose(before.activityType!)],
    ['a group', choose(task('Group', { maxNumberOfMembers: 5 })), choose(before.activityType!)],
  ])('%s is no change, and a colleague’s other day holds', (_, there, back) => {
    const after = back(there(before));
    expect([there(before), after].map((one) => isUnchanged({ form: one, initial: before }))).toEqual([
      false,
      true,
    ]);
    // Since the day is back where it began, it counts as untouched, and the other form's day is
    // taken over.
    expect(rebaseForm(after, before, withDate(tomorrow)(before)).date).toEqual(tomorrow);
  });
});

// Every row is expected to be invalid unless it says otherwise, as `isValid: false` is spread
// first. The same times, 9:00 to 9:00, fail when shown and pass when `setTime` is off. A missing
// contact has its own text for shared types, and a missing sub-type sets a flag instead of a
// notice, so both can be reported together.
test.each<[string, Partial<ActivityForm>, object]>([
  ['a sound form', {}, { isValid: true }],
  [
    'the wrong person',
    { activityType: service('Massage'), operator: operatorOfStaff(tom) },
    { notice: undefined },
  ],
  [
    'no time between',
    { setTime: true, startTime: at(9), endTime: at(9) },
    { notice: texts.endMustFollowStart },
  ],
  ['hidden times', { setTime: false, startTime: at(9), endTime: at(9) }, { isValid: true }],
  ['no measurement', { activityType: task('Measurement') }, { notice: texts.selectMeasurement }],
  ['no test', { activityType: task('PhysicalActivityTest') }, { notice: texts.selectTestType }],
  ['no contact', { members: [] }, { notice: texts.selectContact, showsSubTypeError: false }],
  [
    'nobody',
    { members: [], activityType: task('Group', { maxNumberOfMembers: 2 }) },
    { notice: texts.addAtLeastOneContact },
  ],
  ['no sub-type', { activityType: task('ScheduleActivity') }, { notice: undefined, showsSubTypeError: true }],
  [
    'neither contact nor sub-type',
    { activityType: task('ScheduleActivity'), members: [] },
    { notice: texts.selectContact, showsSubTypeError: true },
  ],
])('checks %s', (_, rest, expected) =>
  expect(validateForm(form(rest), true)).toMatchObject({ isValid: false, ...expected }),
);
