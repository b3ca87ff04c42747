/*
 * Checks how TaskUtils turns tasks, booked services, classes and phone events into calendar items,
 * and in which order it sorts them. Each test spreads its overrides over a small sample record and
 * reads back the dates, colours, people or flags that come out. Dates are compared as written
 * text, so the expectations speak of the hour on the clock and not of an instant.
 */
import type { PhoneCalendarEvent } from '@/device/calendar';
import type { ClassEvent, StaffEventItem } from '@/services/domain/calendar';
import type { PlatformTask } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';

import { TaskUtils } from './TaskUtils';
import { inTimeZone } from './testing/inTimeZone';

const written = (date?: Date) => I18nService.formatDate(date, dateFormats.apiDateTime);

const task: PlatformTask = {
  taskId: 't',
  type: 'Talking',
  name: 'Call',
  dueDate: '2026-03-29',
  taskStatus: 'ToDo',
};
const service: StaffEventItem = {
  id: 's',
  calendarEventId: 's',
  serviceCatalogId: 'massage',
  eventTypeId: 'massage',
  typeId: 'massage',
  name: 'Massage',
  partitionDate: 20260329,
  startHour: 9,
  startMinutes: 0,
  endHour: 10,
  endMinutes: 30,
  actualParticipants: 0,
  participants: [],
};
const fitnessClass: ClassEvent = { ...service, id: 'c', name: 'Yoga' };

describe('a task', () => {
  it('has times only in a time frame, on the day that the platform names', () => {
    // Without inATimeFrame the hours are ignored, even when they are filled in.
    expect(TaskUtils.mapTask({ ...task, startHour: 9, startMinute: 5 })).not.toHaveProperty('startTime');
    const frame = { inATimeFrame: true, startHour: 9, startMinute: 5, endHour: 9, endMinute: 45 };
    // The due date carries 22:00 here, yet the item's date is midnight and the times come from the
    // frame alone.
    const timed = TaskUtils.mapTask({ ...task, dueDate: '2026-03-29T22:00:00', ...frame });
    expect([timed.date, timed.startTime, timed.endTime].map(written)).toEqual([
      '2026-03-29 00:00:00',
      '2026-03-29 09:05:00',
      '2026-03-29 09:45:00',
    ]);
  });

  it('is with the member of the record, or with those in its list', () => {
    const member = { userId: 'u', userFullName: 'Ada', userPictureUrl: 'own', isNew: true };
    const user = {
      userId: 'u',
      name: 'Ada',
      initials: 'Ad',
      pictureUrl: 'own',
      dropOutRisk: 'High',
      isNew: true,
    };
    expect(TaskUtils.mapTask({ ...task, ...member, userDorLevel: 'High' }).users).toEqual([user]);

    // The picture from the facility wins over the member's own, so 'ours' replaces 'own', and
    // participants counts the list.
    const enrolledMembers = [{ ...member, dorLevel: 'High' as const, facilityUserPictureUrl: 'ours' }];
    const shared = TaskUtils.mapTask({ ...task, isMultiUserTask: true, enrolledMembers });
    expect(shared).toMatchObject({ participants: 1, users: [{ ...user, pictureUrl: 'ours' }] });
    // A shared task without its list has an empty list of users, not an undefined one.
    expect(TaskUtils.mapTask({ ...task, isMultiUserTask: true }).users).toEqual([]);
  });
});

describe('a booked service', () => {
  it.each([
    ['the colour of the facility service', [{ id: 'massage', color: 'red' }], 'blue', 'red'],
    ['none when that one has none', [{ id: 'massage' }], 'blue', undefined],
    ['its own when the facility does not offer it', [{ id: 'other', color: 'red' }], 'blue', 'blue'],
    ['the usual one when nobody knows a colour', undefined, undefined, '#8E9599'],
  ])('takes %s', (_, services, color, expected) => {
    // The second row is the subtle one: a facility service that is found decides even without a
    // colour, so the service's own blue does not come back.
    expect(TaskUtils.mapService({ ...service, color }, services).color).toBe(expected);
  });

  it('is done when one participant took part, and knows the contacts', () => {
    const names = { firstName: 'Ada', lastName: 'Berg', pictureUrl: 'own' };
    const participants = [
      { userId: 'a', ...names, facilityUserPictureUrl: 'ours', dorLevel: 'High' as const },
      { userId: 'b', email: 'b@b', participated: true },
    ];
    // One mark out of two is enough for done. A limit of 2 makes the service shared, and a missing
    // isSingleOccurrence counts as true. User b has no name, so the email stands in for it.
    const item = TaskUtils.mapService({ ...service, maxParticipants: 2, participants });
    expect(item).toMatchObject({
      done: true,
      isMultiUserTask: true,
      isSingleOccurrence: true,
      users: [
        { userId: 'a', name: 'Berg Ada', pictureUrl: 'ours', dropOutRisk: 'High', done: false },
        { userId: 'b', name: 'b@b', done: true },
      ],
    });
  });

  it('can be left out once it has ended, but not while it runs past midnight', () => {
    // The clock stands at 23:30 on the day of the sample, since mapServices compares with the
    // current time.
    jest.useFakeTimers({ now: new Date(2026, 2, 29, 23, 30) });
    const ending = (name: string, startHour: number, endHour: number, endMinutes: number) => ({
      ...service,
      name,
      startHour,
      endHour,
      endMinutes,
    });
    // 'over' ended a minute ago and goes, 'ends now' has a difference of 0 and stays, and 'late'
    // ends at 00:30, which belongs to the next day.
    const services = [ending('over', 22, 23, 29), ending('ends now', 22, 23, 30), ending('late', 23, 0, 30)];
    const names = TaskUtils.mapServices(services, null, true).map(({ name }) => name);
    // Set back before the expectation, so that a failed one doesn't leave the clock frozen for
    // later tests.
    jest.useRealTimers();
    expect(names).toEqual(['ends now', 'late']);
  });
});

// In Central Europe the clocks go forward at 02:00 on 29 March 2026, so that day has only 23 hours
// there.
it('ends past midnight on the next day, also where the clocks change that night', () => {
  const times = { startHour: 23, startMinutes: 0, endHour: 0, endMinutes: 30 };
  const frame = { inATimeFrame: true, startHour: 23, startMinute: 0, endHour: 0, endMinute: 30 };
  // The second class lacks its end hour, which then counts as 0, so all four items end at 00:30.
  for (const item of [
    TaskUtils.mapClass({ ...fitnessClass, partitionDate: 20260328, ...times }),
    // One record without its hours must not take the whole day with it
    TaskUtils.mapClass({ ...fitnessClass, partitionDate: 20260328, ...times, endHour: undefined } as never),
    TaskUtils.mapService({ ...service, partitionDate: 20260328, ...times }),
    TaskUtils.mapTask({ ...task, dueDate: '2026-03-28', ...frame }),
  ]) {
    expect([item.startTime, item.endTime].map(written)).toEqual([
      '2026-03-28 23:00:00',
      '2026-03-29 00:30:00',
    ]);
  }
});

describe('an event of the phone', () => {
  const event: PhoneCalendarEvent = { id: 'p', title: 'Dentist', startDate: '', endDate: '', allDay: false };

  it.each([
    ['Asia/Tokyo', false, '2026-05-10T15:00:00+09:00', '2026-05-10T16:00:00+09:00', 20260510, false],
    ['America/New_York', false, '2026-05-10T03:00:00-04:00', '2026-05-10T04:00:00-04:00', 20260510, false],
    ['Europe/Rome', false, '2026-05-10T22:00:00+02:00', '2026-05-11T01:00:00+02:00', 20260510, true],
    // All-day events come as midnight in UTC from some phones, as local midnight from others
    ['Asia/Tokyo', true, '2026-05-10T00:00:00Z', '2026-05-11T00:00:00Z', 20260510, false],
    ['America/New_York', true, '2026-05-10T00:00:00Z', '2026-05-11T00:00:00Z', 20260510, false],
    ['Asia/Tokyo', true, '2026-05-09T15:00:00Z', '2026-05-10T14:59:59Z', 20260510, false],
    ['America/New_York', true, '2026-05-10T04:00:00Z', '2026-05-11T03:59:59Z', 20260510, false],
  ])(
    'in %s (all day: %s) from %s to %s lies on its local day',
    (zone, allDay, startDate, endDate, day, spans) => {
      // The day is written inside the callback, because formatting depends on the time zone in
      // force.
      const { item, shownDay } = inTimeZone(zone, () => {
        const item = TaskUtils.mapNativeCalendarEvent({ ...event, allDay, startDate, endDate });
        return { item, shownDay: written(item.date) };
      });
      // Only the Rome row, from 22:00 to 01:00, spans days; an all-day event that ends at the next
      // midnight doesn't.
      expect(item).toMatchObject({ partitionDate: day, spansMultipleDays: spans });
      expect(shownDay).toBe('2026-05-10 00:00:00');
      expect(!item.startTime).toBe(allDay);
    },
  );
});

it('sorts timed items first, and keeps the given order within one minute and without times', () => {
  const at = (id: string, ...time: [number, number, number] | []) => ({
    id,
    startTime: time.length ? new Date(2026, 0, 1, ...time) : undefined,
  });
  // 'class' starts 40 seconds after 'task' but within the same minute, so it must stay in front.
  const items = [
    at('any'),
    at('class', 9, 0, 50),
    at('task', 9, 0, 10),
    at('late', 9, 1, 0),
    at('early', 8, 0, 0),
    at('other'),
  ];
  // The bare function is handed to sort, so sortTasks must work without its object. Items that
  // compare as equal keep their order because the sort is stable.
  const order = items.sort(TaskUtils.sortTasks).map(({ id }) => id);
  expect(order).toEqual(['early', 'class', 'task', 'late', 'any', 'other']);
});
