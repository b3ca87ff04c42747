/*
 * Runs `cancelAppointment` against a sandbox platform whose clock is set to noon on 10 March 2027.
 * `see` signs in, loads one appointment as a list would hold it, and hands out helpers that change
 * the bookings on the platform while the loaded copy stays as it was. The tests then cancel by
 * that old copy and count who is still booked. They rely on fresh bookings each time: the first
 * test empties a group that the next one finds with three people.
 */
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PagedRows } from '@/services/lists/PagedRows';
import { ApiResponse } from '@/services/repository/ApiResponse';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../sandbox/openPlatform';
import { activityActions } from './activityActions';
import { activityKinds, loadServices } from './activityKinds';
import { updateOfSeries } from './appointments';
import { cancelAppointment } from './cancelAppointment';
import { addressOf } from './movedAppointments';
import { findBookings } from './places';
import { getServiceShop } from './serviceShops';

const platform = openPlatform({ now: new Date(2027, 2, 10, 12) });
const today = new Date(2027, 2, 10);

/** An appointment as a list shows it, which may be old by the time somebody touches it. */
async function see(name = 'Small group strength', facility = 'riverside', day = today) {
  // Signing in comes first, because the staff member whose services are loaded is read from the
  // login.
  await platform.signIn('sofia.lindgren', facility);
  const services = await loadServices(RepositoryService.getLoggedStaff().staff!.staffId, day, day);
  const seen = services.find((service) => service.name === name)!;
  const at = (startTime = seen.startTime!) => ({
    serviceId: seen.serviceId!,
    staffId: seen.staffId!,
    startTime,
  });
  const shop = await getServiceShop();
  return {
    seen,
    join: async (contact: string) => shop.book(at(), { userId: await findUserId(contact), notes: 'Asked' }),
    /** As a colleague does it. */
    async move(hour: number, dayOfMonth = 10) {
      for (const { userId = '' } of seen.users!) await shop.unbook({ ...seen, ...at() }, userId);
      for (const { userId = '' } of seen.users!)
        await shop.book(at(new Date(2027, 2, dayOfMonth, hour)), { userId, notes: 'Asked' });
    },
    // Without an hour, the default in `at` takes the start that was loaded; a given hour is one on
    // 10 March.
    countBooked: async (hour?: number) => {
      const startTime = hour === undefined ? undefined : new Date(2027, 2, 10, hour);
      return (await findBookings(at(startTime))).size;
    },
  };
}

// Three people are loaded and the newcomer makes four; all four must go, though `seen` names
// three. A second try finds nobody and fails instead of passing in silence.
test.each([
  ['riverside', 'Peter Lund'],
  ['old-town', 'Eva Novotná'],
])('%s: whoever stands in a group by now is unbooked, not who did when it was loaded', async (...where) => {
  const [facility, newcomer] = where;
  const { seen, join, countBooked } = await see('Small group strength', facility);
  await join(newcomer);
  expect(await countBooked()).toBe(4);
  await cancelAppointment(seen);
  expect(await countBooked()).toBe(0);
  await expect(cancelAppointment(seen)).rejects.toThrow('The activity has been deleted');
});

test('deleted among the activities of one contact, an appointment loses that one alone', async () => {
  const { seen, countBooked } = await see();
  const list = new PagedRows<CalendarItem>({ idOf: ({ id }) => id });
  list.update(() => [seen]);
  // The `userId` narrows the deletion to one of three people; the row leaves the list although two
  // stay booked.
  await activityActions(list, { isHome: false, userId: seen.users![0]!.userId }).delete(seen.id);
  expect([list.getCurrent().rows, await countBooked()]).toEqual([[], 2]);
});

test('one of a series ends for this day, unless it was moved', async () => {
  const friday = new Date(2027, 2, 12);
  const { seen, countBooked } = await see('Personal training', 'riverside', friday);
  expect(seen.isSingleOccurrence).toBe(false);
  const move = async (hour: number) => {
    const startTime = new Date(2027, 2, 12, hour);
    const endTime = new Date(2027, 2, 12, hour + 1);
    const userId = seen.users![0]!.userId!;
    const times = { date: friday, startTime, endTime };
    await updateOfSeries(addressOf(seen), { bookingId: seen.bookingId!, userId, ...times }, {});
  };
  // At 11:00 the booking is no longer where `seen` has it, so cancelling is refused; back at 9:00
  // it goes through.
  await move(11);
  await expect(cancelAppointment(seen)).rejects.toThrow('Still booked: 11:00');
  await move(9);
  await cancelAppointment(seen);
  expect(await countBooked()).toBe(0);
});

test('what a colleague has moved is neither deleted nor ticked, and the user hears where it stands', async () => {
  const { seen, move, countBooked } = await see();
  await move(20);
  await expect(cancelAppointment(seen)).rejects.toThrow('Still booked: 20:00');
  // Ticking is refused like deleting, and the three people counted at 20:00 show that neither
  // unbooked anybody.
  await expect(activityKinds.service.mark!(seen, true)).rejects.toThrow('Still booked: 20:00');
  expect(await countBooked(20)).toBe(3);
});

test('of what isn’t there any more the user hears when its people come instead', async () => {
  const { seen, move } = await see();
  await move(20, 13);
  // For another day the message gives the date as well as the hour, after saying that the old
  // appointment is gone.
  await expect(cancelAppointment(seen)).rejects.toThrow(/deleted\.\nStill booked: 13 Mar 2027 20:00$/);
});

test('the platform says itself why it keeps somebody booked, and the screens look who is left', async () => {
  const { seen, countBooked } = await see();
  const list = new PagedRows<CalendarItem>({ idOf: ({ id }) => id });
  list.update(() => [seen]);
  const errored: string[] = [];
  EventAggregatorService.follow({ serviceErrored: (id) => errored.push(id) });
  // Replaces the first unbooking alone; the other two reach the platform, so one of three people
  // stays booked and the row stays in the list.
  jest
    .spyOn(RepositoryService, 'unbookService')
    .mockImplementationOnce(async () =>
      Object.assign(new ApiResponse<never>(), { errors: [{ errorMessage: 'Too late' }] }),
    );
  await activityActions(list, { isHome: true }).delete(seen.id);
  expect([list.getCurrent().rows, errored, await countBooked()]).toEqual([[seen], [seen.id], 1]);
  expect(platform.notices()).toEqual(['Too late']);
});

test('what became of it when the line went dead is known once that is back', async () => {
  const { seen } = await see('Nutrition consultation');
  platform.network.lose('/UnBook');
  const repair = platform.network.cut('/events/search');
  // The catch turns the failure into a value to inspect. With the answer lost and the search cut,
  // nothing can tell yet whether the unbooking took place.
  const error = await cancelAppointment(seen).catch((reason: unknown) => reason);
  expect(error).toMatchObject({ isOutcomeUnknown: true });
  // The search has to work again before `isSavedAfterAll` is awaited; true then means that the
  // unbooking had gone through.
  repair();
  expect(await Reflect.get(Object(error), 'isSavedAfterAll')).toBe(true);
});
