/*
 * Checks the way of an availability from a saved record into the form and back, the times
 * suggested for a new one, and the roles that are offered and chosen. Most cases start from one
 * saved record and vary a few of its fields. Days are written as numbers, such as 20270301 for 1
 * March 2027.
 */
import type { DayTimes, StaffAvailability, StaffAvailabilityRecurrence } from '@/services/domain/calendar';
import { roles } from '@/services/domain/staff';
import { dateFormats, I18nService } from '@/services/I18nService';
import { knownRows } from '@/services/domain/testing/knownRows';
import { PlatformError } from '@/services/PlatformError';
import { rebase } from '@/services/rebase';
import { fakeDate } from '@/services/repository/testing/fakeDate';

import { getRoleChoices, openForm, writeForm } from './availabilityForm';
import { availabilitySaver } from './availabilityRequests';
import { readTimes } from './availabilityTimes';

type Week = Omit<StaffAvailabilityRecurrence, keyof DayTimes | 'startDate' | 'endDate'>;

/**
 * Starts with seven days off and switches on those named, so week('monday') has one true flag and
 * six false ones.
 */
const week = (...days: (keyof Week)[]): Week => {
  const none = { monday: false, tuesday: false, wednesday: false, thursday: false, friday: false };
  return { ...none, saturday: false, sunday: false, ...Object.fromEntries(days.map((day) => [day, true])) };
};

/**
 * Each triple is day, hour and minutes: [20270301, 21, 30] is half past nine in the evening of 1
 * March 2027.
 */
const recurrence = (
  [startDate, startHour, startMinutes]: [number, number, number],
  [endDate, endHour, endMinutes]: [number, number, number],
  ...days: (keyof Week)[]
): StaffAvailabilityRecurrence => ({
  ...week(...days),
  ...{ startDate, startHour, startMinutes, endDate, endHour, endMinutes },
});

const [coach, trainer, other] = knownRows(
  ['coach', 'trainer', 'other'].map((id) => ({ id, name: `The ${id}` })),
);
const all = [coach, trainer, other];
const saved = (changes: Partial<StaffAvailability> = {}): StaffAvailability => ({
  id: 'a',
  staffId: 's',
  roleId: 'coach',
  whoCanBook: 'AllTrainer',
  live: true,
  inFacility: false,
  // The clocks change within the span, and its last evening ends after midnight
  recurrence: recurrence([20270301, 21, 30], [20270901, 1, 0], 'monday', 'sunday'),
  ...changes,
});
/**
 * Two roles of one's own give three choices, as the one for all roles comes first.
 */
const choices = getRoleChoices({ all, own: [coach, trainer] });

afterEach(() => jest.useRealTimers());

test('what nobody has touched goes back as it came', () => {
  expect(writeForm(openForm(choices, saved()), 'a', 's')).toEqual(saved());
});

test('an availability keeps a place, though two devices have each dropped another one', () => {
  const form = openForm(choices, saved({ inFacility: true, live: true }));
  // One device drops live and the other the facility, so the merged form has neither; writing it
  // turns the facility back on.
  const merged = rebase({ ...form, live: false }, form, { ...form, inFacility: false });
  expect(writeForm(merged, 'a', 's')).toMatchObject({ inFacility: true, live: false });
});

test('a single day is sent without the week and the end that the form still holds', () => {
  const form = openForm(choices, saved());
  const { recurrence: sent } = writeForm({ ...form, hasRecurrence: false }, null, 's');
  // The end day shrinks to the start day, while the end time of 1:00 stays. Of Monday and Sunday
  // only Monday is left, the weekday of 1 March 2027.
  expect(sent).toEqual(recurrence([20270301, 21, 30], [20270301, 1, 0], 'monday'));
  expect(readTimes(sent).hasRecurrence).toBe(false);
});

// A suggestion starts at the next half hour, even at 10:30 sharp, lasts four hours and recurs for
// 180 days. From 21:30 the four hours run past midnight, so the end falls on 7 September instead
// of the 6th. At 23:40 the start itself moves to the next day, and Thursday is ticked instead of
// Wednesday.
test.each<[string, string, string, keyof Week]>([
  ['10:00:20', '2027-03-10 10:30', '2027-09-06 14:30', 'wednesday'],
  ['10:30:00', '2027-03-10 11:00', '2027-09-06 15:00', 'wednesday'],
  ['21:10:00', '2027-03-10 21:30', '2027-09-07 01:30', 'wednesday'],
  ['23:40:00', '2027-03-11 00:00', '2027-09-07 04:00', 'thursday'],
])('at %s a new one is suggested from %s to %s', (now, start, end, day) => {
  fakeDate(new Date(`2027-03-10T${now}`));
  const form = openForm(choices);
  const write = (date: Date) => I18nService.formatDate(date, `${dateFormats.apiDate} HH:mm`);
  expect([write(form.startDate), write(form.endDate)]).toEqual([start, end]);
  expect(writeForm(form, null, 's')).toMatchObject({
    id: null,
    roleId: null,
    whoCanBook: 'AllTrainerAndMember',
    inFacility: true,
    live: false,
    recurrence: week(day),
  });
});

test.each([
  ['several of one’s own', [coach, trainer], null, ['All roles', 'The coach', 'The trainer'], 'All roles'],
  ['a single one of one’s own', [coach], null, ['The coach'], 'The coach'],
  ['none at all', [], null, [], undefined],
  ['a colleague’s', [coach], 'other', ['The coach', 'The other'], 'The other'],
  ['the built-in one', [coach], roles.orvantaStaff, ['The coach', 'Orvanta Staff'], 'Orvanta Staff'],
  ['one that is gone', [coach], 'gone', ['The coach'], undefined],
])('of the roles, %s can be chosen', async (_, own, roleId, names, chosen) => {
  const record = saved({ roleId: roleId ?? undefined });
  const offered = getRoleChoices({ all, own }, record);
  expect(offered.map(({ name }) => name)).toEqual(names);
  const form = openForm(offered, record);
  expect(form.role?.name).toBe(chosen);
  // Where the record's role can't be named, the form has none, and saving fails before anything is
  // sent.
  if (chosen) expect(writeForm(form, 'a', 's').roleId).toBe(roleId);
  else await expect(availabilitySaver()(form, form, 'a')).rejects.toThrow(PlatformError);
});
