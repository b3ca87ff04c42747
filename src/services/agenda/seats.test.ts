/*
 * Plays moves of booked people from one hour to another against a small platform kept in memory,
 * whose requests can fail, lose their answer or be overtaken by the front desk. Each run first
 * locates the attendees and then reseats them. Afterwards the tests compare two things: the
 * bookings that really exist, and what the attendees are reported to be, settled or still on the
 * way. The first table starts fresh moves of a group; the later tests take up moves that were
 * interrupted, also when the hours in question have already begun.
 */
import { PlatformError } from '@/services/PlatformError';
import { knownRows } from '@/services/domain/testing/knownRows';

import * as places from './places';
import { type Attendee, isOnTheWay, isSettled, locate, reseat, type Seat } from './seats';
import { BookingRefused, type UnbookedBy } from './serviceShops';

/**
 * The event id follows from the hour, as it does in the platform below, so a seat and its booking
 * match unless the booking was made anew. Month 2 is March.
 */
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

/**
 * The two kinds of failure that matter: here the platform has clearly said no, while the silence
 * below leaves open whether the request took effect.
 */
const refusal = new BookingRefused('UserAlreadyBooked');
const silence = new PlatformError('', { isOutcomeUnknown: true });

interface Accident {
  /** Comes in place of the answer, once or always. */
  error?: Error;
  /**
   * The accident is removed after its first use, so a repeated request succeeds or fails on its
   * own merits.
   */
  once?: boolean;
  /**
   * The work takes effect although the error is thrown, so the caller cannot tell it from a
   * request that did nothing.
   */
  isDone?: boolean;
  /** The answer gets lost, and the platform says that the work is done. */
  isLost?: boolean;
  /** The front desk is faster: it takes them out, and may give them that hour. */
  desk?: 'cancels' | number;
}

/**
 * A platform where these are booked, "bo 9" or, in an appointment of somebody else's, "bo 9 anew"; and what happens at
 * single requests, such as "book bo 14".
 */
function platform(booked: string[], accidents: Record<string, Accident> = {}) {
  // Each entry is a user id and an hour, such as "bo 9", so a single person can hold several hours
  // at once.
  const bookings = new Set(booked);
  const log: string[] = [];
  const answer = async <Result>(request: string, work: () => Result) => {
    // Noted before the wait, so the log keeps the order of sending and not that of the answers.
    log.push(request);
    // Later than all that is sent at the same time
    await new Promise((resolve) => setTimeout(resolve));
    // Looked up only after the wait, and by the exact text of the request; one without an entry
    // goes through normally.
    const { error, once, isDone, isLost, desk } = accidents[request] ?? {};
    if (once) delete accidents[request];
    const [, userId] = request.split(' ');
    // The desk acts before the request does its work. With "unbook bo 9" the booking is already
    // gone, so the request finds nothing to remove.
    if (desk) bookings.delete(`${userId} 9`);
    // The word "cancels" is not a number and adds nothing, whereas 11 gives the person "bo 11".
    if (Number(desk)) bookings.add(`${userId} ${desk}`);
    // An error normally keeps the work from happening. The work can also throw by itself, as a
    // second booking for the same hour does.
    const result = error && !isDone ? undefined : work();
    if (error) throw error;
    return { result, isLost };
  };
  const hourOf = ({ startTime }: { startTime?: Date }) => startTime?.getHours();
  const toPlace = (booking: string): places.Place => {
    // A third word such as "anew" becomes part of the event id. The place then has the same person
    // and hour but another id, as an appointment made by somebody else would.
    const [userId, hour, anew = ''] = knownRows(booking.split(' '));
    const { serviceId, staffId, startTime } = seatAt(Number(hour), userId);
    return { userId, id: `event at ${hour}${anew}`, serviceId, staffId, startTime, endTime: startTime };
  };
  const shop = {
    async unbook(seat: { startTime?: Date }, userId: string): Promise<UnbookedBy> {
      const booking = `${userId} ${hourOf(seat)}`;
      const { result: isDone, isLost } = await answer(`unbook ${booking}`, () => bookings.delete(booking));
      // Deleting from a set tells whether the entry was there, which shows who was first. A lost
      // answer hides that, so it is asked about before the result.
      return isLost ? 'most likely us' : isDone ? 'us' : 'somebody else';
    },
    async book(seat: { startTime?: Date }, { userId }: { userId: string }) {
      const booking = `${userId} ${hourOf(seat)}`;
      await answer(`book ${booking}`, () => {
        // This is how a repeated request is refused as booked already when the first one had
        // worked and only its answer was missing.
        if (bookings.has(booking)) throw refusal;
        bookings.add(booking);
      });
      return { id: `event at ${hourOf(seat)}` };
    },
  };
  // Reads the bookings at the time of each call, so a later look sees what the requests and the
  // desk have done in between.
  jest.spyOn(places, 'listPlaces').mockImplementation(async () => [...bookings].map(toPlace));
  return {
    bookings,
    log,
    accidents,
    async reseat(attendees: Attendee[], course = {}) {
      // The reseating is started without waiting for it, since its requests hang on fake timers.
      // Awaiting it before they are run would never end.
      const answer = reseat(await locate(attendees), shop, course);
      await jest.runAllTimersAsync();
      return answer;
    },
  };
}

// The waits inside the platform pass only when the timers are run, so no test spends real time.
beforeEach(() => void jest.useFakeTimers());

const everybody = ['ada 9', 'bo 9', 'cleo 9'];
const others = ['ada 14', 'cleo 14'];

// A case gives the platform's setting, the bookings expected in the end, and what is reported of
// Bo: nothing when he has arrived, otherwise whether he is settled elsewhere or still on the way.
// Ada and Cleo must reach 14:00 in every case, whatever happens to him.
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
  [
    'whom the desk has cancelled stays so',
    [everybody, { 'unbook bo 9': { desk: 'cancels' } }],
    others,
    'settled',
  ],
  [
    'whom it has given another hour stays there',
    [everybody, { 'unbook bo 9': { desk: 11 } }],
    [...others, 'bo 11'],
    'settled',
  ],
  [
    'also where our answer got lost',
    [everybody, { 'unbook bo 9': { desk: 11, isLost: true } }],
    [...others, 'bo 11'],
    'settled',
  ],
  [
    'and where it found them without a place',
    [everybody, { 'book bo 14': { desk: 11, error: new PlatformError(), once: true } }],
    [...others, 'bo 11'],
    'settled',
  ],
  [
    'a lost answer costs nobody their hour',
    [everybody, { 'unbook bo 9': { isLost: true } }],
    [...others, 'bo 14'],
    undefined,
  ],
  [
    'nor does another appointment that they had before',
    [[...everybody, 'bo 17'], { 'unbook bo 9': { isLost: true } }],
    [...others, 'bo 14', 'bo 17'],
    undefined,
  ],
])('%s', async (_, setting, bookings, bo) => {
  const { log, ...shop } = platform(...setting);
  const after = await shop.reseat(group);
  // Sorted on both sides, since only who is booked when matters, not the order in which it came
  // about.
  expect([...shop.bookings].sort()).toEqual([...bookings].sort());
  const failed = after.filter((attendee) => !isSettled(attendee));
  expect(
    failed.map((attendee) => [attendee.userId, isOnTheWay(attendee) ? 'on the way' : 'settled']),
  ).toEqual(bo ? [['bo', bo]] : []);
  // Nobody may be booked before the last request to leave has been sent. The new hour could
  // otherwise be asked for while members of the group still hold their old seats.
  const lastUnbooking = log.findLastIndex((request) => request.startsWith('unbook'));
  expect(log.findIndex((request) => request.startsWith('book'))).toBeGreaterThan(lastUnbooking);
});

test.each(['unbook', 'book'])('where the connection was lost at "%s", the next try goes on', async (verb) => {
  // Covers both hours, so an attempt to return to 9:00 or to give up 14:00 runs into the same
  // silence.
  const requests = group.flatMap(({ userId }) => [`${verb} ${userId} 9`, `${verb} ${userId} 14`]);
  const accidents = Object.fromEntries(
    requests.map((request) => [request, { error: silence, isDone: request.includes('bo') }]),
  );
  const shop = platform(everybody, accidents);
  const stopped = await shop.reseat(group);
  expect(stopped.every(isOnTheWay)).toBe(true);

  // The connection is back, while the bookings stay as the failed attempt left them. The second
  // run has to find out for itself where everybody stands.
  requests.forEach((request) => delete shop.accidents[request]);
  // Meanwhile another hour was chosen, and Cleo taken out
  const changed = stopped.map((one) => ({
    ...one,
    wanted: one.userId === 'cleo' ? undefined : seatAt(16, one.userId),
  }));
  // Cleo, who wants no seat any more, counts as settled once she is out, and the others must hold
  // 16:00 alone, with nothing left at 9:00 or 14:00.
  expect((await shop.reseat(changed)).every(isSettled)).toBe(true);
  expect([...shop.bookings].sort()).toEqual(['ada 16', 'bo 16']);
});

describe('a move from 14:00 to 20:00 that is taken up again', () => {
  const seat = seatAt(14, 'ada');
  const wanted = seatAt(20, 'ada');
  // The three states in which a move can be found: still in the old seat, known to have left it,
  // or perhaps gone. The last one keeps the seat both as current and as former.
  const sits = { seat };
  const hasLeft = { former: seat };
  const mayHaveLeft = { seat, former: seat, isUncertain: true };
  const refused = { 'book ada 20': { error: refusal } };

  // A case gives the hour at which the move is taken up, the attendee's state, the bookings before
  // and after, and any accidents.
  test.each<[string, number, Partial<Attendee>, string[], string[], Parameters<typeof platform>[1]?]>([
    ['who has not left yet comes along', 12, mayHaveLeft, ['ada 14'], ['ada 20']],
    ['who stands nowhere does, too', 12, hasLeft, [], ['ada 20']],
    ['also when nobody knew', 12, mayHaveLeft, [], ['ada 20']],
    ['who was refused at once comes back', 12, hasLeft, [], ['ada 14'], refused],
    ['who is there already stays', 12, mayHaveLeft, ['ada 20'], ['ada 20']],
    ['so does who has been given the old hour again', 12, hasLeft, ['ada 14'], ['ada 14']],
    ['which shows where nobody knew', 12, mayHaveLeft, ['ada 14 anew'], ['ada 14 anew']],
    ['and who has been given another one', 12, hasLeft, ['ada 17'], ['ada 17']],
    ['or was moved there before', 12, sits, ['ada 17'], ['ada 17']],
    ['who was cancelled is not booked again', 12, sits, [], []],
    ['an hour that has begun is not left', 15, mayHaveLeft, ['ada 14'], ['ada 14']],
    ['nor given back', 15, hasLeft, [], [], refused],
    ['nor taken', 21, hasLeft, [], []],
  ])('%s', async (_, hour, state, booked, bookings, ...[accidents]) => {
    const shop = platform(booked, accidents);
    const now = seatAt(hour, '').startTime;
    // An hour is open only while it is still to come. At 15:00 the seat at 14:00 is closed and the
    // one at 20:00 open; at 21:00 both are closed.
    const isOpen = ({ startTime }: Seat) => startTime > now;
    const after = await shop.reseat([{ userId: 'ada', name: 'Ada', wanted, ...state }], { isOpen });
    expect([...shop.bookings]).toEqual(bookings);
    // Whoever is told of it hears the truth
    expect(after.map((one) => one.seat?.startTime.getHours())).toEqual([
      bookings[0] && Number(bookings[0].split(' ')[1]),
    ]);
    // Only the wanted hour counts as settled. Ending up at 14:00, at 17:00 or nowhere does not,
    // even if it is the right outcome for that case.
    expect(after.every(isSettled)).toBe(bookings[0] === 'ada 20');
  });

  test('an hour that is to come is not given up for one that has begun', async () => {
    const shop = platform(['ada 20']);
    // The move runs the other way here, from 20:00 back to 14:00, and is tried at 15:00. Leaving
    // first would cost the seat, as the wanted hour can no longer be taken.
    const back = { userId: 'ada', name: 'Ada', seat: wanted, wanted: seat };
    const noon = seatAt(15, '').startTime;
    await shop.reseat([back], { isOpen: ({ startTime }: Seat) => startTime > noon });
    expect([...shop.bookings]).toEqual(['ada 20']);
  });
});
