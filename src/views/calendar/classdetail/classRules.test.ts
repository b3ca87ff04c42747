/*
 * Pins down how the facility's settings text becomes rules, and how these rules and the clock
 * decide the phase of a class. The settings cases go through readClassRules as JSON, just as the
 * platform delivers them. The phase cases take their times from mapDetail, so they also cover a
 * class that ends on the next day.
 */
import type { ClassSettings } from '@/services/domain/calendar';

import { mapDetail } from './classOccurrence';
import { getClassPhase, readClassRules } from './classRules';

/**
 * The cast lets through values that the type forbids, such as null or a number as text.
 */
const booking = (value: unknown, type?: string) =>
  ({
    checkInEnabled: true,
    checkInStartTimeInAdvanceValue: value,
    checkInStartTimeInAdvanceType: type,
  }) as ClassSettings['booking'];

// A value without a type counts as minutes. 1.5 hours isn't turned into 90, because the value must
// be whole before it is multiplied, and null parses to no number at all.
it.each([
  ['2 hours', booking(2, 'Hours'), 120],
  ['1 day', booking(1, 'Days'), 1440],
  ['minutes', booking(30, 'Minutes'), 30],
  ['a number as text', booking('45'), 45],
  ['no whole number', booking(1.5, 'Hours'), undefined],
  ['nothing', booking(null), undefined],
  ['check-in off', { ...booking(2, 'Hours'), checkInEnabled: false }, undefined],
])('opens the check-in by the setting: %s', (_case, settings, minutes) => {
  const clubSettings = JSON.stringify({ booking: settings });
  expect(readClassRules({ clubSettings }).checkInStartMinutesInAdvance).toBe(minutes);
});

it('takes the rules of the chain where the club does, and fails on what it cannot read', () => {
  const on = JSON.stringify({ penalties: { enabled: true } });
  expect(readClassRules({ useChainSettings: true, chainSettings: on }).penaltiesEnabled).toBe(true);
  // The chain's settings are ignored unless useChainSettings is set, even when they are present.
  expect(readClassRules({ chainSettings: on, clubSettings: '{}' }).penaltiesEnabled).toBe(false);
  expect(() => readClassRules({ clubSettings: 'off' })).toThrow();
});

describe('a class from 23:30 to 00:15', () => {
  const recurrence = { startHour: 23, startMinutes: 30, endHour: 0, endMinutes: 15 };
  // The end at 0:15 has to fall on 11 March, or the class would be over before it began.
  const times = mapDetail({ name: 'Stretch', recurrence }, '20270310');

  // The limits themselves are excluded. At 21:30 exactly 120 minutes remain and the check-in is
  // shut, at 21:31 it is 119 and open; likewise 15 minutes before isn't started yet, but 14 is.
  it.each([
    ['two hours before, to the minute', [10, 21, 30], []],
    ['a minute later', [10, 21, 31], ['hasCheckInStarted', 'canCheckIn']],
    ['15 minutes before', [10, 23, 15], ['hasCheckInStarted', 'canCheckIn']],
    ['14 minutes before', [10, 23, 16], ['hasStarted', 'hasCheckInStarted', 'canCheckIn']],
    ['after midnight', [11, 0, 14], ['hasStarted', 'hasCheckInStarted', 'canCheckIn']],
    ['at its end', [11, 0, 15], ['hasStarted', 'hasCheckInStarted']],
  ])('%s', (_case, [day, hour, minute], expected) => {
    const phase = getClassPhase(
      { ...times, checkInStartMinutesInAdvance: 120 },
      new Date(2027, 2, day, hour, minute),
    );
    // Lists the names of the flags that are on, in the order in which getClassPhase returns them.
    expect(Object.entries(phase).flatMap(([name, isOn]) => (isOn ? name : []))).toEqual(expected);
  });
});
