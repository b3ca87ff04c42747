/** @jest-environment node */
import { startSandbox, type RunningSandbox } from '../server';
import { TestPhone } from '../testing';

let sandbox: RunningSandbox;
let sofia: TestPhone;
let services: { id: string; name: string }[];
beforeEach(async () => {
  // The fixed clock reads noon on 10 March 2027, since Date counts months from 0. The tests use
  // that day and the 12th, so their dates depend on it.
  sandbox = await startSandbox({ port: 0, now: () => new Date(2027, 2, 10, 12) });
  sofia = await TestPhone.signIn(sandbox.url);
  services = (await sofia.post('general/{fu}/core/facility/{fid}/services')).data.services;
});
afterEach(() => sandbox.close());

const find = (name: string) => services.find((one) => one.name === name)?.id;

/**
 * Sends no endHour, so the end follows from the duration of the service. The empty default note
 * leaves the booking rules in force.
 */
async function book(service: string, member: string, startHour: number, startMinutes = 0, note = '') {
  const { data } = await sofia.post('calendar/v2/pro/service/book', {
    serviceCatalogId: find(service),
    staffId: sofia.staffId,
    date: '2027-03-10',
    startHour,
    startMinutes,
    userId: await sofia.findUserId(member),
    participantNotes: note,
  });
  return data;
}

/**
 * Gives texts such as Small group strength 3, the service name and the number of participants, so
 * one comparison covers both.
 */
async function listNames(): Promise<string[]> {
  const search = { fromPartitionDate: 20270310, toPartitionDate: 20270310, staffIds: [sofia.staffId] };
  const { data } = await sofia.post('booking/pro/events/search', search);
  return data.eventItems.map(
    (one: { name: string; participants: unknown[] }) => `${one.name} ${one.participants.length}`,
  );
}

test('nothing is booked over another appointment of the staff member or of the member', async () => {
  // The first member is free at 11:45 while the staff member is not. The second is busy too, and
  // that answer wins because book asks about the member first. By 12:00 he and the staff member
  // are free again.
  expect((await book('Personal training', 'Ruth Abbott', 11, 45)).result).toBe('StaffAlreadyBooked');
  expect((await book('Personal training', 'Daniel Cohen', 11, 45)).result).toBe('UserAlreadyBooked');
  expect((await book('Personal training', 'Daniel Cohen', 12)).result).toBe('Booked');
});

test('a service for several is shared until it is full, and gone with its last participant', async () => {
  const before = await listNames();
  expect(before).toContain('Small group strength 3');
  // Three participants and three more fill the six places, so the fourth attempt below is refused.
  for (const name of ['Ruth Abbott', 'Ethan Walsh', 'Peter Lund']) {
    expect((await book('Small group strength', name, 14)).result).toBe('Booked');
  }
  expect((await book('Small group strength', 'Daniel Cohen', 14)).result).toBe('ToMuchParticipants');
  // The list keeps its length and changes in the number alone: the bookings joined the appointment
  // and created no others.
  expect(await listNames()).toEqual(before.map((one) => one.replace('strength 3', 'strength 6')));

  const { serviceId } = await book('Physiotherapy', 'Ruth Abbott', 20);
  const booking = { serviceId, partitionDate: '2027-03-10', userId: await sofia.findUserId('Ruth Abbott') };
  expect((await sofia.post('calendar/v2/pro/Service/Unbook', booking)).data.result).toBe('UnBooked');
  // The first Unbook removed the appointment with its last participant, so this time the lookup
  // itself fails with an error instead of the result Failed.
  expect((await sofia.post('calendar/v2/pro/Service/Unbook', booking)).errors?.[0]!.field).toBe(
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
  // The appointment exists but this member is not in it, so unbook gives Failed and the route
  // turns that into an error. The detail read next shows that the booking survived.
  expect((await sofia.send('DELETE', address, stranger)).errors).toHaveLength(1);
  const detail = await sofia.get(address);
  // 20:30 is minute 1230, and with 60 minutes of training the end is 1290, which is 21:30.
  expect(detail.data).toMatchObject({ startHour: 20, startMinutes: 30, endHour: 21, endMinutes: 30 });
  expect((await sofia.post(`${service}/UnBook`, booking)).data.result).toBe('UnBooked');
  // Here the appointment is looked for by time and member, and finding none gives Failed without
  // an error.
  expect((await sofia.post(`${service}/UnBook`, booking)).data.result).toBe('Failed');
});

test.each([
  ['Personal training', 'Clara Jensen', []],
  ['Rehab training', 'Clara Jensen', ['WrongPermissions']],
  ['Personal training', 'Hana Suzuki', ['NoUnitsWeek']],
  ['Personal training', 'Leon Fischer', ['NoProductActive']],
  ['Rehab training', 'Mia Torres', ['UserNotHotOrMember', 'WrongPermissions']],
])(
  '%s for %s is refused for %j, and booked against that with a note only',
  async (service, member, reasons) => {
    const question = {
      serviceCatalogId: find(service)!,
      userId: await sofia.findUserId(member),
      staffId: sofia.staffId,
      date: '2027-03-10',
      startHour: 21,
      startMinutes: 0,
    };
    expect((await sofia.get('calendar/v2/pro/service/CanBook', question)).data.status).toEqual(reasons);
    // The hour is free, so a refusal comes from the rules. Where there is none, this booking takes
    // 21:00, and the one with a note needs the next hour to avoid a clash.
    expect((await book(service, member, 21)).result).toBe(reasons.length > 0 ? 'Failed' : 'Booked');
    expect((await book(service, member, 22, 0, 'Agreed with the director')).result).toBe('Booked');
  },
);

test('a time with a task or a booking is not free, and free again when one of a series moves away from it', async () => {
  const marcus = { userId: await sofia.findUserId('Marcus O’Neill') };
  const freeHours = async (day = '2027-03-12') => {
    const question = { day, onlyTheseStaffs: [sofia.staffId] };
    const path = `calendar/v1/core/service/${find('Body composition check')}/Availability`;
    const { data } = await sofia.post(path, question);
    return data.availabilities.map((one: { startHour: number }) => one.startHour);
  };
  expect(await freeHours()).not.toContain(9);
  // Sofia has nothing but a task then.
  expect(await freeHours('2027-03-10')).not.toContain(15);

  const search = { fromPartitionDate: 20270312, toPartitionDate: 20270312, staffIds: [sofia.staffId] };
  const { eventItems } = (await sofia.post('booking/pro/events/search', search)).data;
  const booking = eventItems.find((one: { startHour: number }) => one.startHour === 9);
  // Makes sure the hour holds one booking of a series with one participant, which the later steps
  // rely on.
  expect(booking).toMatchObject({ isSingleOccurrence: false, participants: [marcus] });
  const address = `booking/pro/services/${booking.calendarEventBookingId}`;
  const move = (partitionDate: number, startHour: number) =>
    sofia.send('PUT', address, {
      ...marcus,
      partitionDate,
      startHour,
      startMinutes: 0,
      endHour: startHour + 1,
      endMinutes: 0,
    });
  // The staff member is busy on that day between 11 and 12, so the move is refused and the booking
  // stays at its place for the next one.
  expect((await move(20270310, 11)).errors).toHaveLength(1);
  expect((await move(20270312, 5)).data.calendarEventBookingId).toBe(booking.calendarEventBookingId);
  expect(await freeHours()).toContain(9);
  await sofia.send('DELETE', address, { ...marcus, doNotRefund: false });
  // Deleting took out the sole participant and the appointment with it, so its bookingId leads
  // nowhere now.
  expect((await sofia.get(address)).errors?.[0]!.field).toBe('CalendarEventId');
});
