/*
 * Runs the service shops against a sandbox platform, from booking through refusal to unbooking.
 * `enter` signs in and prepares one evening appointment, and each test then books it through the
 * shop that the facility's settings select. Requests are made to fail or lose their answers on the
 * way, and the tests check both what the shop reports and what the platform holds afterwards.
 */
import { knownRows } from '@/services/domain/testing/knownRows';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../sandbox/openPlatform';
import { loadAppointment } from './appointments';
import { findBookings } from './places';
import { getServiceShop } from './serviceShops';

const platform = openPlatform({ now: new Date(2027, 2, 10, 12) });

/** A personal training in the evening, and two who could take it. */
async function enter(facility: string, names: string[]) {
  // Signing in comes first: the staff id, the services and the shop are all read for whoever is
  // signed in by then.
  await platform.signIn('sofia.lindgren', facility);
  const staffId = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  const services = (await RepositoryService.getFacilityServices()).data?.services ?? [];
  const serviceId = services.find(({ name }) => name === 'Personal training')?.id ?? '';
  // With a single name `bo` stays undefined.
  const [ada, bo] = knownRows(await Promise.all(names.map(findUserId)));
  // Months count from 0, so this is 10 March at 21:00, nine hours after the platform's clock.
  const service = { serviceId, staffId, startTime: new Date(2027, 2, 10, 21) };
  // Without `isSingleOccurrence: false` and a `bookingId`, unbooking goes through the shop's own
  // call and not through the one that ends a series.
  const booked = (id = '') => ({ ...service, id, date: new Date(2027, 2, 10) });
  return { service, booked, ada, bo, network: platform.network, shop: await getServiceShop() };
}

test.each([
  ['riverside', '/core/service/', 'Daniel Cohen', 'Clara Jensen'],
  ['old-town', '/v2/pro/service/', 'Eva Novotná', 'Paul Whitfield'],
])('%s books, refuses and unbooks in its own shop', async (facility, path, ...names) => {
  const { service, booked, ada, bo, network, shop } = await enter(facility, names);
  const { id = '', bookingId } = await shop.book(service, { userId: ada, notes: 'Asked for it' });
  expect(network.sentTo(path)).toHaveLength(1);
  expect((await findBookings(service)).get(ada)).toMatchObject({ id, bookingId });
  // The same staff member is taken at that minute, so the second contact is refused, and the
  // appointment must still list the first one alone.
  await expect(shop.book(service, { userId: bo, notes: 'Too' })).rejects.toMatchObject({
    result: 'StaffAlreadyBooked',
  });
  const appointment = await loadAppointment({ id, partitionDate: 20270310 });
  expect(appointment.participants.map(({ userId }) => userId)).toEqual([ada]);

  const repair = network.refuse('ook');
  await expect(shop.unbook(booked(id), ada)).rejects.toThrow();
  repair();
  // 'us' shows that the refused attempt before had left the booking in place.
  expect(await shop.unbook(booked(id), ada)).toBe('us');
  expect((await findBookings(service)).get(ada)).toBeUndefined();
  // The contact is gone already: the platform's refusal counts as done once the lookup finds no
  // booking.
  expect(await shop.unbook(booked(id), ada)).toBe('somebody else');
});

test('when an answer gets lost, the platform is asked what came of it', async () => {
  const { service, booked, ada, network, shop } = await enter('riverside', ['Daniel Cohen']);
  network.lose('/Book');
  const { id = '' } = await shop.book(service, { userId: ada });
  // Booking the same contact again must lead to the booking that is there, with the same id, and
  // not to a second one.
  expect(await shop.book(service, { userId: ada })).toMatchObject({ id });

  network.lose('/UnBook');
  expect(await shop.unbook(booked(id), ada)).toBe('most likely us');
  expect((await findBookings(service)).get(ada)).toBeUndefined();

  // Here the lookup fails along with the answer, so the shop can't tell what happened and has to
  // say so.
  network.lose('/Book');
  network.refuse('/events/search');
  await expect(shop.book(service, { userId: ada })).rejects.toMatchObject({ isOutcomeUnknown: true });
});

test('as long as nobody knows in which shop the facility books, nothing is sent', async () => {
  await platform.signIn('sofia.lindgren', 'riverside');
  const repair = platform.network.refuse('ExtendedSettings');
  // The outcome is known, since the settings are read before any booking could be sent.
  await expect(getServiceShop()).rejects.toMatchObject({ isOutcomeUnknown: false });
  repair();
  expect((await getServiceShop()).keepsEnd).toBe(false);
});
