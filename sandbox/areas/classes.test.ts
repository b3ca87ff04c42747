/** @jest-environment node */
import { knownRows } from '@/services/domain/testing/knownRows';
import { dayOf } from '../days';
import { startSandbox, type RunningSandbox } from '../server';
import { TestPhone } from '../testing';

interface Participants {
  participants: { userId: string; notes: string }[];
  waitingList: { userId: string }[];
}

let now: Date;
let sandbox: RunningSandbox;
let sofia: TestPhone;
beforeEach(async () => {
  // Date counts months from zero, so 2 is March. The sandbox gets the clock as a function, so a
  // test that assigns a new value to now moves the running sandbox along with it.
  now = new Date(2027, 2, 10, 12);
  sandbox = await startSandbox({ port: 0, now: () => now });
  sofia = await TestPhone.signIn(sandbox.url);
});
afterEach(() => sandbox.close());

/**
 * The day of the starting clock as one number: 2027 * 10000 + 3 * 100 + 10.
 */
const today = 20270310;

/**
 * Finds a class of the signed-in staff member by name and returns requests bound to its id and
 * day. When the name is missing from that day, findLast gives undefined and the destructuring
 * throws, which fails the test at once.
 */
async function open(name: string, day = today) {
  const search = { staffMember: sofia.staffId, timeScope: 'Day', date: day };
  const { data } = await sofia.post('general/{fu}/core/facility/{fid}/SearchCalendarEvents', search);
  const { id } = data.eventItems.findLast((one: { name: string }) => one.name === name);
  // The search gives ids made of class and day joined by an underscore. The actions take the day
  // separately as partitionDate, so only the first part goes into the path.
  const classId = id.split('_')[0];
  const send = async (action: string, userId?: string) =>
    (await sofia.post(`general/{fu}/core/calendarevent/${classId}/${action}`, { partitionDate: day, userId }))
      .data;
  return {
    send,
    people: (): Promise<Participants> => send('Participants'),
    bookInNewerShop: async (userId: string, notes?: string) =>
      (await sofia.post('calendar/v2/pro/class/Book', { classId, partitionDate: day, userId, notes })).data
        .result,
    // The date is fixed to the default day, so this helper fits only a class opened without a day
    // of its own.
    refusals: async (userId: string) =>
      (
        await sofia.get('calendar/v2/pro/class/CanBook', {
          ClassId: classId,
          UserId: userId,
          PartitionDate: '2027-03-10',
        })
      ).data.status,
  };
}

test('a full class lets people wait, and the staff moves one of them up when somebody leaves', async () => {
  const cycling = await open('Indoor Cycling');
  const clara = await sofia.findUserId('Clara Jensen');
  expect(await cycling.send('Book', clara)).toEqual({ result: 'UserAddedToWaitingList' });

  const { participants, waitingList } = await cycling.people();
  expect(waitingList.at(-1)?.userId).toBe(clara);
  // A second try neither books nor adds another entry, because this person waits already and no
  // place is free.
  expect(await cycling.send('Book', clara)).toEqual({ result: 'ToMuchParticipants' });
  // Leaving frees a place but moves nobody up. The next Book request, for the first person
  // waiting, does that.
  await cycling.send('Unbook', participants[0]!.userId);
  expect(await cycling.send('Book', waitingList[0]!.userId)).toEqual({ result: 'Booked' });

  const after = await cycling.people();
  // One person left and one moved up, so the number is the same as before.
  expect(after.participants).toHaveLength(participants.length);
  expect(after.participants.at(-1)?.userId).toBe(waitingList[0]!.userId);
  expect(after.waitingList).toHaveLength(waitingList.length - 1);
  expect(await cycling.send('RemoveFromWaitingList', clara)).toBe('Removed');
  expect(await cycling.send('RemoveFromWaitingList', clara)).toBe('UserNotInWaitingList');
});

test('a class that is over takes nobody', async () => {
  const mobility = await open('Morning Mobility');
  // The request itself succeeds. The refusal comes as a result in the answer and not as an error.
  expect(await mobility.send('Book', await sofia.findUserId('Clara Jensen'))).toEqual({ result: 'Failed' });
});

test('the newer shop names its reasons, and books against them with a note only', async () => {
  const yoga = await open('Live Yoga Flow');
  // Each of them breaks exactly one rule, since the whole list of refusals is compared with a
  // single reason.
  const refused = {
    'Ethan Walsh': 'InPenalty',
    'Hana Suzuki': 'NoUnitsWeek',
    'Mia Torres': 'UserNotHotOrMember',
  };
  for (const [name, reason] of Object.entries(refused)) {
    const userId = await sofia.findUserId(name);
    expect(await yoga.refusals(userId)).toEqual([reason]);
    expect(await yoga.bookInNewerShop(userId)).toBe('Failed');
  }
  const clara = await sofia.findUserId('Clara Jensen');
  expect(await yoga.refusals(clara)).toEqual(['CanBook']);
  expect(await yoga.bookInNewerShop(clara)).toBe('Booked');
  // The same person was refused a moment ago. Only the note is new, and it must arrive in the
  // participant's record.
  expect(await yoga.bookInNewerShop(await sofia.findUserId('Ethan Walsh'), 'Was ill')).toBe('Booked');
  expect((await yoga.people()).participants.at(-1)?.notes).toBe('Was ill');
});

test.each([
  '2027-03-10 12:00',
  '2027-03-10 18:10',
  '2027-03-10 23:55',
  '2027-03-11 03:00',
  '2027-03-25 09:30',
])('at %s a class with places left has its check-in open', async (time) => {
  now = new Date(time);
  // The clock may have jumped by two weeks since beforeEach signed in, so the phone signs in again
  // at the new time.
  sofia = await TestPhone.signIn(sandbox.url);
  const express = await open('Core Express', dayOf(now));
  const { participants } = await express.people();
  expect(await express.send('Book', await sofia.findUserId('Clara Jensen'))).toEqual({ result: 'Booked' });
  // The participants were read before the booking, and a booked person cannot be booked again, so
  // the one checked in is somebody else than the one just added.
  expect(await express.send('checkin', participants[0]!.userId)).toBe('CheckedIn');
});

test('check-in opens two hours ahead, counts once and closes with the class', async () => {
  const pastMidnight = await open('Midnight Stretch');
  const [first, second] = knownRows((await pastMidnight.people()).participants);
  expect(await pastMidnight.send('checkin', first.userId)).toBe('CheckInClosed');
  // Past midnight the class still belongs to 10 March: the helper keeps sending that day while the
  // clock shows the 11th.
  now = new Date(2027, 2, 11, 0, 10);
  expect(await pastMidnight.send('checkin', first.userId)).toBe('CheckedIn');
  expect(await pastMidnight.send('checkin', first.userId)).toBe('AlreadyCheckedIn');
  expect(await pastMidnight.send('Unbook', first.userId)).toBe('Failed');
  // This uses the second participant, as the first would get AlreadyCheckedIn whatever the time.
  now = new Date(2027, 2, 11, 0, 16);
  expect(await pastMidnight.send('checkin', second.userId)).toBe('CheckInClosed');
});
