/*
 * Checks how activities are laid out over a week and how that layout follows later changes.
 * `activity` builds items for March 2026, `getDisplayEvents` turns them into days keyed by index,
 * and `summary` shrinks the result to a line a day, leaving empty days out. Monday the 23rd has
 * the index 100, so 102 is Wednesday the 25th and 106 is Sunday the 29th. The tests of changes
 * share one layout, which has to come out of them untouched.
 */
import { type CalendarItem, eventTypes } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';

import { mapNativeCalendarEvent } from './activityMapping';
import { addTask, deleteTask, updateClassParticipants, updateTask } from './calendarDayChanges';
import {
  type CalendarDayEvents,
  type CalendarDays,
  getDisplayEvents,
  getEventParticipationInformation,
  getEventSubtitle,
  getStaffAvailability,
  getWeekPosition,
} from './calendarDayEvents';
import { inTimeZone } from './testing/inTimeZone';

// The week from Monday, 23 March 2026, in which the clocks change in Europe
const day = (date: number) => new Date(2026, 2, date);
/**
 * Wednesday at 15:00 is two calendar days after Monday, so the week starts at 102 - 2 = 100,
 * whatever the hour.
 */
const week = getWeekPosition(new Date(2026, 2, 25, 15), 102);

function activity(
  id: string,
  date: number,
  start?: string,
  end?: string,
  more?: Partial<CalendarItem>,
): CalendarItem {
  const at = (time?: string) => time && new Date(`2026-03-${date}T${time}:00`);
  const times = { startTime: at(start) || undefined, endTime: at(end) || undefined };
  return { id, type: eventTypes.task, name: id, date: day(date), ...times, ...more };
}

/** The layout in one line a day: the all-day ids, then the rows in brackets. */
const summary = (layout: CalendarDays<CalendarDayEvents>) =>
  Object.fromEntries(
    Object.entries(layout)
      .map(([index, { allDay, timeFrame }]) => [
        index,
        [
          ...allDay.map(({ id }) => id),
          ...timeFrame.map((row) => `(${row.map(({ id }) => id).join(' ')})`),
        ].join(' '),
      ])
      .filter(([, line]) => line),
  );

it('places the week among the days of the calendar', () => {
  expect(week).toEqual({ start: day(23), startIndex: 100 });
  expect(Object.keys(getDisplayEvents([], week))).toEqual(['100', '101', '102', '103', '104', '105', '106']);
});

// A row goes on while the next start lies before the latest end so far: 09:59 joins a row that
// ends at 10:00, but 10:00 begins a new one. Under the long one the end stays 12:00 although `b`
// is over at 10:00, so `c` still joins. Equal starts keep their order because the sort is stable.
// With a start but no end, `b` is neither all-day nor timed and shows nowhere.
it.each([
  [
    'one after the other',
    [
      ['a', '09:00', '10:00'],
      ['b', '10:00', '11:00'],
    ],
    '(a) (b)',
  ],
  [
    'overlapping',
    [
      ['b', '09:59', '10:30'],
      ['a', '09:00', '10:00'],
    ],
    '(a b)',
  ],
  [
    'under a long one',
    [
      ['a', '09:00', '12:00'],
      ['b', '09:30', '10:00'],
      ['c', '11:00', '11:30'],
    ],
    '(a b c)',
  ],
  [
    'starting together, in the given order',
    [
      ['b', '09:00', '10:00'],
      ['a', '09:00', '09:30'],
    ],
    '(b a)',
  ],
  ['without a time or with half of one', [['a'], ['b', '09:00']], 'a'],
])('lays out activities %s', (_, activities, expected) => {
  const events = activities.map(([id, start, end]) => activity(id!, 29, start, end));
  expect(summary(getDisplayEvents(events, week))).toEqual({ 106: expected });
});

describe('a phone event over several days', () => {
  const pieces = (zone: string, startDate: string, endDate: string) =>
    inTimeZone(zone, () => {
      const event = mapNativeCalendarEvent({ id: 'p', title: 'Trip', allDay: false, startDate, endDate });
      // The event's first day gets index 0, so its pieces come out of `Object.values` in order;
      // the negative keys of the days before it are listed last.
      const layout = getDisplayEvents([event], getWeekPosition(event.date, 0));
      const time = (date?: Date) => I18nService.formatDate(date, 'D HH:mm');
      return Object.values(layout).flatMap(({ timeFrame }) =>
        timeFrame.flat().map(({ startTime, endTime }) => `${time(startTime)} - ${time(endTime)}`),
      );
    });

  // From the 26th to the 29th is three days, plus one makes four pieces. The first keeps the real
  // start and the last the real end.
  it.each(['Europe/Rome', 'Asia/Tokyo', 'America/New_York', 'Pacific/Auckland'])(
    'shows on each in %s',
    (zone) => {
      // The last weekend of March: the clocks of Rome lose an hour on Sunday the 29th
      expect(pieces(zone, '2026-03-26T22:00:00', '2026-03-29T06:00:00')).toEqual([
        '26 22:00 - 26 23:59',
        '27 00:00 - 27 23:59',
        '28 00:00 - 28 23:59',
        '29 00:00 - 29 06:00',
      ]);
    },
  );

  // In Cairo the clocks go forward as 24 April 2026 begins, so that day starts at 01:00. The 25th
  // must not take over that hour.
  it('begins the day after one without a midnight at its own', () => {
    expect(pieces('Africa/Cairo', '2026-04-24T22:00:00', '2026-04-25T06:00:00')).toEqual([
      '24 22:00 - 24 23:59',
      '25 00:00 - 25 06:00',
    ]);
  });

  // The last day is taken from the end less one millisecond, which is still the 26th, so one piece
  // results and closes at 23:59.
  it('leaves no empty piece on the day that begins with its end', () => {
    expect(pieces('Europe/Rome', '2026-03-26T22:00:00', '2026-03-27T00:00:00')).toEqual([
      '26 22:00 - 26 23:59',
    ]);
  });
});

// Expected are the subtitle, then the fill: 11 is below 12 and gives "11/12", while 12 of 12 is
// full. A class that can't be booked gives an empty string, not undefined.
it.each<[string, Partial<CalendarItem>, string | undefined, string | undefined]>([
  [
    'a class with places',
    { type: 'class', bookingAvailable: true, participants: 11, maxParticipants: 12 },
    undefined,
    '11/12',
  ],
  [
    'a full class',
    { type: 'class', bookingAvailable: true, participants: 12, maxParticipants: 12 },
    undefined,
    'full',
  ],
  ['a class without booking', { type: 'class', participants: 12, maxParticipants: 12 }, undefined, ''],
  ['a task with one contact', { users: [{ name: 'Ada', initials: 'A' }] }, 'Ada', undefined],
  [
    'a shared task',
    { isMultiUserTask: true, users: [{ name: 'Ada', initials: 'A' }], participants: 1, maxParticipants: 3 },
    undefined,
    '1/3',
  ],
  [
    'a phone event',
    {
      type: 'calendarEvent',
      users: [
        { name: 'Ada', initials: 'A' },
        { name: 'Bo', initials: 'B' },
      ],
    },
    'Ada, Bo',
    undefined,
  ],
])('says what matters of %s', (_, item, subtitle, participation) => {
  const event = { ...activity('a', 25), ...item };
  expect(getEventSubtitle(event)).toBe(subtitle);
  expect(getEventParticipationInformation(event)).toBe(participation);
});

describe('the shown week follows other screens', () => {
  const shown = getDisplayEvents(
    [
      activity('a', 25, '09:00', '10:00'),
      activity('b', 25, '09:30', '10:30', { type: 'service', bookingId: 'booking', participants: 2 }),
      activity('c', 25),
      activity('yoga_1', 25, '18:00', '19:00', {
        type: 'class',
        bookingAvailable: true,
        maxParticipants: 10,
        partitionDate: 20260325,
      }),
      activity('yoga_2', 26, '18:00', '19:00', {
        type: 'class',
        bookingAvailable: true,
        maxParticipants: 10,
        partitionDate: 20260326,
      }),
    ],
    week,
  );

  it('adds, deletes and moves activities', () => {
    const before = structuredClone(shown);
    const other = '(yoga_2)';
    // `d` starts after `a` has ended at 10:00 but before `b` ends at 10:30, so it joins their row
    // through `b`.
    expect(summary(addTask(activity('d', 25, '10:15', '11:00'), shown, week))).toEqual({
      102: 'c (a b d) (yoga_1)',
      103: other,
    });
    expect(summary(addTask(activity('d', 30), shown, week))).toEqual(summary(shown));
    expect(summary(deleteTask(activity('a', 25, '09:00', '10:00'), shown, week))).toEqual({
      102: 'c (b) (yoga_1)',
      103: other,
    });
    expect(summary(deleteTask(activity('c', 25), shown, week))).toEqual({
      102: '(a b) (yoga_1)',
      103: other,
    });
    // The old entry is found by its id and removed from its own day, the 25th; the new one lasts
    // until 18:30 and so overlaps the class at 18:00.
    expect(summary(updateTask(activity('a', 26, '17:00', '18:30'), shown, week))).toEqual({
      102: 'c (b) (yoga_1)',
      103: '(a yoga_2)',
    });
    // The new day is looked up before anything is removed, so `a` keeps its old place on the 25th.
    expect(updateTask(activity('a', 30), shown, week)).toEqual(shown);
    expect(shown).toEqual(before);
  });

  it('shows a booking that somebody has joined as it is then', () => {
    const booking = { type: 'service', bookingId: 'booking', participants: 3 } as const;
    // No shown entry has the id `new`, so the booking id leads to `b`, which is replaced. Sorted
    // by start, the new entry stands second, after `a`.
    const layout = updateTask(activity('new', 25, '09:30', '10:30', booking), shown, week);
    expect(layout[102]?.timeFrame[0]?.[1]).toMatchObject({ id: 'new', participants: 3 });
  });

  // The id matches with or without its suffix, and the day as a number or a string; a mere
  // beginning such as `yo` or a day outside the week finds nothing.
  it.each([
    ['yoga', 20260325, [10, undefined]],
    ['yoga', '20260326', [undefined, 10]],
    ['yoga_2', 20260326, [undefined, 10]],
    ['yoga', 20260401, [undefined, undefined]],
    ['yo', 20260325, [undefined, undefined]],
  ])('finds the class %s of %s, whose places are taken', (id, partitionDate, participants) => {
    const layout = updateClassParticipants({ id, enrolled: 10, partitionDate }, shown);
    const classes = [layout[102]?.timeFrame[1]?.[0], layout[103]?.timeFrame[0]?.[0]];
    expect(classes.map((event) => event?.participants)).toEqual(participants);
    expect(classes.map((event) => event?.participationInformation)).toEqual(
      participants.map((count) => (count ? 'full' : '0/10')),
    );
  });
});

it('gives each day of the week its free periods', () => {
  const period = { startHour: 9, startMinutes: 0, endHour: 12, endMinutes: 0, partitionDate: 20260329 };
  const days = [28, 29].map(day);
  // The 28th takes index 105 and gets an empty list, not a missing key, as no period has its
  // partition date.
  expect(getStaffAvailability([period], days, 105)).toEqual({ 105: [], 106: [period] });
  expect(I18nService.formatDate(days[1], dateFormats.apiPartitionDate)).toBe('20260329');
});
