/*
 * Checks the rules of the day strip as pure functions, with no rendering: from a tap to a time,
 * from a time frame to a scroll offset, and whether a frame is available or taken. The tables hold
 * mostly edge cases, with expected numbers that follow from 60 points an hour and a margin of 15.
 * The last test covers the choice of the nearest free slot.
 */
import { inTimeZone } from '@/services/agenda/testing/inTimeZone';

import { at, form, service, sofia } from '../form/testForms';
import { operatorOfStaff } from '../form/operators';
import {
  getFittingAvailability,
  getOffsetToShow,
  getTouchedTime,
  getWidth,
  isAvailable,
  isTaken,
  type Range,
  toRange,
} from './timelineRules';
import { getNearestSlot } from './useFreeSlots';

const range = (start: Date, end: Date): Range => ({ start, end });

// The 48 slots of 30 points reach from 15 up to, but not including, 1455. `NaN` fails both
// comparisons of the slot number and so gives no time.
test.each<[number, Date | undefined]>([
  [14, undefined],
  [15, at(0)],
  [1454, at(23, 30)],
  [1455, undefined],
  [NaN, undefined],
])('a tap at %d', (x, time) => expect(getTouchedTime(at(12), x)).toEqual(time));

// In a window of 400, 10:00 to 11:00 has its middle at 645, and 645 - 200 is 445. The first half
// hour would give -170, which is held at 0. Eight hours are 480 wide and don't fit, so the view
// begins 30 before their start at 495.
test.each<[string, Range, number]>([
  ['in the middle', range(at(10), at(11)), 445],
  ['as far as the strip reaches', range(at(0), at(0, 30)), 0],
  ['from its start when it is long', range(at(8), at(16)), 465],
])('the time frame shows %s', (_, frame, offset) => expect(getOffsetToShow(frame, 400)).toBe(offset));

// Nine hours pass between these two times, but the strip shows eight. Counting elapsed time would
// give 540.
test('a range is as wide as its hours on the strip, also in the night that repeats one', () =>
  inTimeZone('Europe/Rome', () =>
    expect(getWidth(range(new Date(2027, 9, 31, 1), new Date(2027, 9, 31, 9)))).toBe(480),
  ));

const morning = range(at(9), at(12));
/**
 * An end at 0:00 means the midnight that closes the day; read as its beginning, the period would
 * end before it starts.
 */
const untilMidnight = { startHour: 18, startMinutes: 0, endHour: 0, endMinutes: 0 };
// In the first case neither period holds the frame alone; only merged, from 9:00 to 14:00, do
// they. In the third, the period that ends at 10:00 must not pull the merged end back from 12:00.
test.each<[string, Range, Range[], boolean]>([
  ['periods that overlap are one', range(at(11, 30), at(13, 30)), [morning, range(at(11), at(14))], true],
  ['in whatever order they come', range(at(9), at(10)), [range(at(12), at(14)), morning], true],
  ['a shorter one inside cuts nothing off', range(at(11), at(12)), [morning, range(at(9, 30), at(10))], true],
  ['a gap is no availability', range(at(11, 30), at(13)), [morning, range(at(12, 30), at(14))], false],
  ['nothing planned', range(at(9), at(10)), [], false],
  ['up to midnight', range(at(22), at(23, 59)), [toRange(at(0), untilMidnight)], true],
])('available: %s', (_, frame, availability, expected) =>
  expect(isAvailable(frame, availability)).toBe(expected),
);

test('only what overlaps is in the way, and never the activity itself', () => {
  const event = {
    id: 'talk',
    type: 'task' as const,
    name: 'Talk',
    date: at(0),
    startTime: at(10),
    endTime: at(11),
  };
  // One shared minute is a conflict, while a frame that starts just as the event ends is none.
  expect(isTaken(range(at(10, 59), at(12)), [event])).toBe(true);
  expect(isTaken(range(at(11), at(12)), [event])).toBe(false);
  expect(isTaken(range(at(10), at(11)), [event], 'talk')).toBe(false);
});

test('a service counts the periods of its roles, and the live ones only for a live activity', () => {
  // The first two periods say neither `live` nor `inFacility` and count as in the facility. The
  // third has no role, so it fits through the roles that the staff member holds.
  const period = { partitionDate: 20270310, startHour: 9, startMinutes: 0, endHour: 12, endMinutes: 0 };
  const all = [
    { ...period, roleId: 'coach' },
    { ...period, roleId: 'desk' },
    { ...period, roleId: null, live: true, inFacility: false },
  ];
  const coached = form({ activityType: service('Massage'), operator: operatorOfStaff(sofia) });
  expect(getFittingAvailability(coached, all)).toEqual([all[0]]);
  expect(getFittingAvailability({ ...coached, liveEvent: true }, all)).toEqual([all[2]]);
});

// In the last row all slots are over, so they tie and the earliest wins.
test.each([
  [at(10, 5), at(10, 30)],
  [at(10, 32), at(14)],
  [at(15), at(9)],
])('at %s the next free time is %s', (now, slot) =>
  expect(getNearestSlot([at(9), at(10, 30), at(14)], now)).toEqual(slot),
);
