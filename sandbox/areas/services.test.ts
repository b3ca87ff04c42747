/** @jest-environment node */
import { startSandbox, type RunningSandbox } from '../server';
import { TestPhone } from '../testing';

let sandbox: RunningSandbox;
let sofia: TestPhone;
let services: { id: string; name: string }[];
beforeEach(async () => {
  sandbox = await startSandbox({ port: 0, now: () => new Date(2027, 2, 10, 12) });
  sofia = await TestPhone.signIn(sandbox.url);
  services = (await sofia.post('general/{fu}/core/facility/{fid}/services')).data.services;
});
afterEach(() => sandbox.close());

const find = (name: string) => services.find((one) => one.name === name)?.id;

async function book(service: string, member: string, startHour: number, startMinutes = 0) {
  const { data } = await sofia.post('calendar/v2/pro/service/book', {
    serviceCatalogId: find(service),
    staffId: sofia.staffId,
    date: '2027-03-10',
    startHour,
    startMinutes,
    userId: await sofia.findUserId(member),
  });
  return data;
}

async function listNames(): Promise<string[]> {
  const search = { fromPartitionDate: 20270310, toPartitionDate: 20270310, staffIds: [sofia.staffId] };
  const { data } = await sofia.post('booking/pro/events/search', search);
  return data.eventItems.map(
    (one: { name: string; participants: unknown[] }) => `${one.name} ${one.participants.length}`,
  );
}

test('nothing is booked over another appointment of the staff member or of the member', async () => {
  expect((await book('Personal training', 'Ruth Abbott', 11, 45)).result).toBe('StaffAlreadyBooked');
  expect((await book('Personal training', 'Daniel Cohen', 11, 45)).result).toBe('UserAlreadyBooked');
  expect((await book('Personal training', 'Daniel Cohen', 12)).result).toBe('Booked');
});

test('a service for several is shared until it is full, and gone with its last participant', async () => {
  const before = await listNames();
  expect(before).toContain('Small group strength 3');
  for (const name of ['Ruth Abbott', 'Ethan Walsh', 'Victor Almeida']) {
    expect((await book('Small group strength', name, 14)).result).toBe('Booked');
  }
  expect((await book('Small group strength', 'Leon Fischer', 14)).result).toBe('ToMuchParticipants');
  expect(await listNames()).toEqual(before.map((one) => one.replace('strength 3', 'strength 6')));

  const { serviceId } = await book('Physiotherapy', 'Ruth Abbott', 20);
  const booking = { serviceId, partitionDate: '2027-03-10', userId: await sofia.findUserId('Ruth Abbott') };
  expect((await sofia.post('calendar/v2/pro/Service/Unbook', booking)).data.result).toBe('UnBooked');
  expect((await sofia.post('calendar/v2/pro/Service/Unbook', booking)).errors?.[0].field).toBe(
    'CalendarEventId',
  );
  expect(await listNames()).not.toContain('Physiotherapy 1');
});

test('the older calls find the appointment by its time', async () => {
  const service = `general/{fu}/core/service/${find('Personal training')}`;
  const booking = {
    partitionDate: '20270310',
    startHour: 20,
    startMinutes: 30,
    userId: await sofia.findUserId('Ruth Abbott'),
    staffId: sofia.staffId,
  };
  const { data } = await sofia.post(`${service}/Book`, booking);
  expect(data.result).toBe('Booked');
  const address = `booking/pro/services/${data.calendarEventBookingId}`;
  const stranger = { userId: await sofia.findUserId('Clara Jensen') };
  expect((await sofia.send('DELETE', address, stranger)).errors).toHaveLength(1);
  const detail = await sofia.get(address);
  expect(detail.data).toMatchObject({ startHour: 20, startMinutes: 30, endHour: 21, endMinutes: 30 });
  expect((await sofia.post(`${service}/UnBook`, booking)).data.result).toBe('UnBooked');
  expect((await sofia.post(`${service}/UnBook`, booking)).data.result).toBe('Failed');
});
