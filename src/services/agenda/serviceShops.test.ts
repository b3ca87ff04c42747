import { RepositoryService } from '@/services/repository/RepositoryService';
import { fakeDate } from '@/services/repository/testing/fakeDate';
import { signInTo } from '@/services/repository/testing/signInTo';
import { watchNetwork } from '@/services/repository/testing/watchNetwork';

import { type RunningSandbox, startSandbox } from '../../../sandbox/server';
import { findBooking, loadAppointment } from './appointments';
import { getServiceShop } from './serviceShops';

let sandbox: RunningSandbox;

beforeEach(async () => {
  fakeDate(new Date(2027, 2, 10, 12));
  sandbox = await startSandbox({ port: 0, now: () => new Date() });
});
afterEach(async () => {
  jest.restoreAllMocks();
  jest.useRealTimers();
  await sandbox.close();
});

test.each([
  ['riverside', '/core/service/'],
  ['old-town', '/v2/pro/service/'],
])('%s books, refuses and unbooks in its own shop', async (facility, path) => {
  await signInTo(sandbox.url, 'sofia.lindgren', facility);
  const network = watchNetwork();
  const staffId = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  const services = (await RepositoryService.getFacilityServices()).data?.services ?? [];
  const serviceId = services.find(({ name }) => name === 'Personal training')?.id ?? '';
  const contacts = await RepositoryService.searchContacts(
    false,
    true,
    false,
    false,
    '',
    null,
    null,
    'FullName',
    'Asc',
    1,
    20,
  );
  const [ada, bo] = (contacts.data?.items ?? []).map(({ userId }) => userId);
  const service = { serviceId, staffId, startTime: new Date(2027, 2, 10, 21) };
  const shop = await getServiceShop();

  const { id = '', bookingId } = await shop.book(service, { userId: ada, notes: 'Asked for it' });
  expect(network.sentTo(path)).toHaveLength(1);
  expect(await findBooking(service, ada)).toMatchObject({ id, bookingId });
  expect(await findBooking(service, bo)).toBeUndefined();
  await expect(shop.book(service, { userId: bo, notes: 'Too' })).rejects.toMatchObject({
    result: 'StaffAlreadyBooked',
  });

  const appointment = await loadAppointment({ id, partitionDate: 20270310 });
  expect(appointment.participants.map(({ userId }) => userId)).toEqual([ada]);
  const booked = { ...service, id, date: new Date(2027, 2, 10) };
  await shop.unbook(booked, ada);
  expect(await findBooking(service, ada)).toBeUndefined();
  await expect(shop.unbook(booked, ada)).rejects.toThrow();
});
