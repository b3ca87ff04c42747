import { PlatformError } from '@/services/PlatformError';
import { knownRows } from '@/services/domain/testing/knownRows';

import { type Attendee, isOnTheWay, isSettled, reseat, type Seat } from './seats';
import { BookingRefused } from './serviceShops';

const seatAt = (hour: number, userId: string): Seat => ({
  id: `event at ${hour}`,
  serviceId: 'strength',
  staffId: 'sofia',
  date: new Date(2027, 2, 10),
  startTime: new Date(2027, 2, 10, hour),
  participant: { userId },
});
const moving = (userId: string): Attendee => ({
  userId,
  name: userId,
  seat: seatAt(9, userId),
  wanted: seatAt(14, userId),
});
const group = ['ada', 'bo', 'cleo'].map(moving);

const refusal = new BookingRefused('UserAlreadyBooked');
const silence = new PlatformError('', { isOutcomeUnknown: true });

/** A platform where these are booked, and what it answers in place of doing it: "book bo 14" fails once or always. */
function platform(
  booked: string[],
  failures: Record<string, { error: Error; once?: boolean; isDone?: boolean }> = {},
) {
  const bookings = new Set(booked);
  const log: string[] = [];
  const answer = async (request: string, work: () => unknown) => {
    log.push(request);
    // Later than all that is sent at the same time
    await new Promise((resolve) => setTimeout(resolve));
    const failure = failures[request];
    if (!failure || failure.isDone) work();
    if (!failure) return;
    if (failure.once) delete failures[request];
    throw failure.error;
  };
  const hourOf = ({ startTime }: { startTime?: Date }) => startTime?.getHours();
  return {
    bookings,
    log,
    failures,
    reseat: (attendees: Attendee[]) =>
      reseat(
        attendees,
        {
          async unbook(seat, userId) {
            const booking = `${userId} ${hourOf(seat)}`;
            await answer(`unbook ${booking}`, () => bookings.delete(booking));
          },
          async book(seat, { userId }) {
            const booking = `${userId} ${hourOf(seat)}`;
            await answer(`book ${booking}`, () => {
              if (bookings.has(booking)) throw refusal;
              bookings.add(booking);
            });
            return { id: `event at ${hourOf(seat)}` };
          },
        },
        async (seat) =>
          new Map(
            [...bookings]
              .map((booking) => knownRows(booking.split(' ')))
              .filter(([, hour]) => seat.serviceId === 'strength' && Number(hour) === hourOf(seat))
              .map(([userId, hour]) => [userId, { id: `event at ${hour}` }]),
          ),
      ),
  };
}

const everybody = ['ada 9', 'bo 9', 'cleo 9'];
const others = ['ada 14', 'cleo 14'];

test.each<[string, Parameters<typeof platform>, string[], string | undefined]>([
  ['everybody comes along', [everybody], [...others, 'bo 14'], undefined],
  [
    'who can’t leave stays',
    [everybody, { 'unbook bo 9': { error: refusal } }],
    [...others, 'bo 9'],
    'settled',
  ],
  [
    'who is refused comes back',
    [everybody, { 'book bo 14': { error: refusal } }],
    [...others, 'bo 9'],
    'settled',
  ],
  [
    'one hiccup costs nobody their hour',
    [everybody, { 'book bo 14': { error: new PlatformError(), once: true } }],
    [...others, 'bo 14'],
    undefined,
  ],
  ['who was cancelled elsewhere is not booked again', [['ada 9', 'cleo 9']], others, 'settled'],
  [
    'whose old seat is taken is still on the way',
    [everybody, { 'book bo 14': { error: refusal }, 'book bo 9': { error: refusal } }],
    others,
    'on the way',
  ],
  [
    'so is who may have left',
    [everybody, { 'unbook bo 9': { error: silence, isDone: true } }],
    others,
    'on the way',
  ],
  [
    'and who may have arrived',
    [everybody, { 'book bo 14': { error: silence, isDone: true } }],
    [...others, 'bo 14'],
    'on the way',
  ],
  [
    'also when they are refused as booked already',
    [everybody, { 'book bo 14': { error: silence, once: true, isDone: true } }],
    [...others, 'bo 14'],
    'on the way',
  ],
])('%s', async (_, setting, bookings, bo) => {
  const { log, ...shop } = platform(...setting);
  const after = await shop.reseat(group);
  expect([...shop.bookings].sort()).toEqual([...bookings].sort());
  const failed = after.filter((attendee) => !isSettled(attendee));
  expect(
    failed.map((attendee) => [attendee.userId, isOnTheWay(attendee) ? 'on the way' : 'settled']),
  ).toEqual(bo ? [['bo', bo]] : []);
  const lastUnbooking = log.findLastIndex((request) => request.startsWith('unbook'));
  expect(log.findIndex((request) => request.startsWith('book'))).toBeGreaterThan(lastUnbooking);
});

test.each(['unbook', 'book'])('where the connection was lost at "%s", the next try goes on', async (verb) => {
  const requests = group.flatMap(({ userId }) => [`${verb} ${userId} 9`, `${verb} ${userId} 14`]);
  const failures = Object.fromEntries(
    requests.map((request) => [request, { error: silence, isDone: request.includes('bo') }]),
  );
  const shop = platform(everybody, failures);
  const stopped = await shop.reseat(group);
  expect(stopped.every(isOnTheWay)).toBe(true);

  requests.forEach((request) => delete shop.failures[request]);
  // Meanwhile another hour was chosen, and Cleo taken out
  const changed = stopped.map((one) => ({
    ...one,
    wanted: one.userId === 'cleo' ? undefined : seatAt(16, one.userId),
  }));
  expect((await shop.reseat(changed)).every(isSettled)).toBe(true);
  expect([...shop.bookings].sort()).toEqual(['ada 16', 'bo 16']);
});

test.each([9, 14, undefined])('who may be anywhere on the way is found at %s, and goes on', async (hour) => {
  const shop = platform(hour ? [`ada ${hour}`] : []);
  const lost = { ...moving('ada'), former: seatAt(9, 'ada'), isUncertain: true };
  expect((await shop.reseat([lost])).every(isSettled)).toBe(true);
  expect([...shop.bookings]).toEqual(['ada 14']);
});

test('a booking that nobody can look for is not taken for cancelled', async () => {
  const shop = platform(['ada 9']);
  const seat = { ...seatAt(9, 'ada'), serviceId: '' };
  await shop.reseat([{ userId: 'ada', name: 'Ada', seat }]);
  expect([...shop.bookings]).toEqual([]);
});
