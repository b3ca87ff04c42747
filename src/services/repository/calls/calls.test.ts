/*
 * Runs the calls of the data layer against a sandbox server that is started and signed in to anew
 * for each test, so that what one test saves or deletes does not reach the next. Most tests change
 * something and then read it back through another call, instead of relying on the reply to the
 * change.
 */
import { startSandbox, type RunningSandbox } from '../../../../sandbox/server';

import { inTimeZone } from '@/services/agenda/testing/inTimeZone';
import { ConfigurationService } from '@/services/ConfigurationService';
import { calendarEventsTypes, classBookingResults } from '@/services/domain/calendar';
import { searchContactsSortFields } from '@/services/domain/contacts';
import { sortOrder } from '@/services/domain/platform';
import { taskStatus, TaskTypes } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { platform } from '@/services/repository/platform';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { signInTo } from '@/services/repository/testing/signInTo';

let sandbox: RunningSandbox;
// With port 0 the system picks a free one, which is why the address is taken from `sandbox.url`.
beforeEach(async () => {
  sandbox = await startSandbox({ port: 0 });
  await signInTo(sandbox.url);
});
// This also puts back the environment that the booking test replaces.
afterEach(async () => {
  jest.restoreAllMocks();
  await sandbox.close();
});

const today = I18nService.getStartUnitDate(new Date(), 'day');
const inDays = (days: number) => I18nService.dateAdd(today, 'days', days);
/**
 * A function, because the staff member is known only after the sign-in in `beforeEach`.
 */
const staffId = () => RepositoryService.session.staff?.staffId ?? '';

const findContacts = async (text: string, onlyAtRisk = false) => {
  const order = [searchContactsSortFields.name, sortOrder.asc, 1, 20] as const;
  const found = await RepositoryService.searchContacts(
    false,
    true,
    false,
    onlyAtRisk,
    text,
    [],
    null,
    ...order,
  );
  return found.data!.items;
};

test('contacts are found by name, and by name among those at risk', async () => {
  // Matching against a list also checks its length: exactly one contact may be found.
  expect(await findContacts('Clara Jensen')).toMatchObject([{ firstName: 'Clara' }]);
  expect(await findContacts('Bergström', true)).toMatchObject([{ firstName: 'Anna', dorLevel: 'High' }]);
  // The same name was found above, so the empty list comes from the filter for those at risk.
  expect(await findContacts('Clara Jensen', true)).toEqual([]);
});

test('appointments have their service’s colour, and move unless only their notes changed', async () => {
  // Asks again at each call, so that every check sees what the server holds by then.
  const appointments = async () => {
    const found = await RepositoryService.getStaffEvents(
      staffId(),
      today,
      today,
      calendarEventsTypes.service,
    );
    return found.data!.eventItems;
  };
  const first = (await appointments())[0]!;
  expect(first).toMatchObject({
    name: 'Personal training',
    color: '#7cc6a4',
    startHour: 6,
    startMinutes: 15,
  });
  expect(first.participants).toMatchObject([{ firstName: 'Clara', lastName: 'Jensen' }]);

  const change = {
    bookingId: first.bookingId!,
    userId: first.participants[0]!.userId,
    date: today,
    startTime: I18nService.getDateTime(today, 5, 30),
    endTime: I18nService.getDateTime(today, 6, 10),
    notes: 'Bring a towel',
  };
  // The change carries new times as well, 5:30 to 6:10, but with this flag the appointment has to
  // stay at 6:15.
  await RepositoryService.updateService({ ...change, onlyNotesChanged: true });
  expect((await appointments())[0]).toMatchObject({ startHour: 6, startMinutes: 15 });

  const moved = await RepositoryService.updateService(change);
  // Moving keeps both ids; it is not a deletion followed by a new booking.
  expect(moved.data).toEqual({ id: first.id, bookingId: first.bookingId });
  const times = { startHour: 5, startMinutes: 30, endHour: 6, endMinutes: 10 };
  expect((await appointments())[0]).toMatchObject(times);
  const detail = await RepositoryService.getServiceDetail(change.bookingId);
  expect(detail.data).toMatchObject({ notes: 'Bring a towel', recurrence: times, eventTypeId: first.typeId });

  expect((await RepositoryService.deleteRecurrentService(change)).data).toBe(true);
  expect((await appointments()).map(({ id }) => id)).not.toContain(first.id);
});

test('a week of classes is the classes of its days', async () => {
  const classes = async (from: Date, to: Date) => {
    const found = await RepositoryService.getStaffEvents(staffId(), from, to, calendarEventsTypes.class);
    // A failed answer counts as no classes here, which the check for a week that isn't empty
    // brings to light.
    return (found.data?.eventItems ?? []).map(({ id }) => id);
  };
  const week = await classes(today, inDays(7));
  const days = [];
  // Asks with the same day at both ends, seven times, for days 0 to 6. The week was asked for up
  // to day 7, whose own classes are therefore not expected in it.
  for (let day = 0; day < 7; day += 1) days.push(...(await classes(inDays(day), inDays(day))));
  expect(week.length).toBeGreaterThan(0);
  expect(week).toEqual(days);
});

test('a week in which a midnight is missing is asked for to its last day', async () => {
  const request = jest.spyOn(platform, 'request');
  // A function, so that the dates are made inside the other time zone. Without its first midnight
  // the week is an hour short of seven full days, and dividing the hours and rounding down would
  // give 6.
  const week = () => [new Date(2026, 8, 6), new Date(2026, 8, 13)] as const;
  await inTimeZone('America/Santiago', () =>
    RepositoryService.getStaffEvents(staffId(), ...week(), calendarEventsTypes.class),
  );
  expect(request.mock.lastCall?.[0].body).toMatchObject({ dateStart: 20260906, dateLimit: 7 });
});

test.each([
  ['riverside', ''],
  ['old-town', 'Guest of the club'],
])('a class in %s is booked, with the note "%s"', async (facilityUrl, keptNote) => {
  jest.replaceProperty(ConfigurationService, 'environment', 'test');
  // Replaces the sign-in of `beforeEach` with another staff member, in the facility of this row.
  await signInTo(sandbox.url, 'sofia.lindgren', facilityUrl);
  const found = await RepositoryService.getStaffEvents(
    staffId(),
    inDays(1),
    inDays(8),
    calendarEventsTypes.class,
  );
  // Takes the first class that can be booked and has a place left: one with 12 of 12 participants
  // is passed over.
  const { id, partitionDate } = found.data!.eventItems!.find(
    (one) => one.bookingAvailable && one.actualParticipants! < one.maxParticipants!,
  )!;
  const participants = async () =>
    (await RepositoryService.getCalendarEventParticipants(id, partitionDate)).data!.participants!;
  // Read before the booking, so that the contact chosen next is not in the class yet.
  const alreadyIn = (await participants()).map((one) => one.userId);
  const { userId } = (await findContacts('')).find((one) => !alreadyIn.includes(one.userId))!;

  // Booking takes the part of the id before the first underscore, with the day given separately.
  const classId = id.split('_')[0]!;
  const booked = await RepositoryService.bookClass(userId, classId, partitionDate, 'Guest of the club');
  expect(booked.data?.result).toBe(classBookingResults.booked);
  // The same note is sent to both facilities, but only `old-town` is expected to keep it.
  expect((await participants()).find((one) => one.userId === userId)?.notes).toBe(keptNote);
});

test('a task is saved, done and deleted', async () => {
  const { userId } = (await findContacts('Clara Jensen'))[0]!;
  const day = inDays(3);
  const types = await RepositoryService.getTaskTypes(true, true, false);
  // Any other type will do where there is none for talking.
  const type = types.data!.find((one) => one.taskType === TaskTypes.Talking) ?? types.data![0]!;
  const saved = await RepositoryService.saveTask({
    libraryTaskTypeId: type.id,
    type: type.taskType,
    name: 'Ask about the knee',
    assignedTo: staffId(),
    dueDate: I18nService.formatDate(day, dateFormats.apiDateTimeOffset),
    userId,
    taskStatus: taskStatus.toDo,
  });
  const { taskId } = saved.data!.task;
  // Asks for tasks of every status, so that the task is still found once it is done. Undefined
  // then means that it is gone.
  const statusOnItsDay = async () => {
    const found = await RepositoryService.getStaffTasks(
      staffId(),
      day,
      day,
      true,
      false,
      null,
      taskStatus.all,
    );
    return found.data!.items.find((one) => one.taskId === taskId)?.taskStatus;
  };
  expect(await statusOnItsDay()).toBe(taskStatus.toDo);
  await RepositoryService.markTaskAsDone(taskId, true, false);
  expect(await statusOnItsDay()).toBe(taskStatus.done);
  await RepositoryService.deleteTask(taskId, false);
  expect(await statusOnItsDay()).toBeUndefined();
});
