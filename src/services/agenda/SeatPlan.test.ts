/*
 * Leaves a move from one hour to another half done, with the old place given back on the sandbox
 * platform and a record of the move in the phone's storage, then lets the plan be taken up again.
 * The clock, the signed-in user and the facility decide whether it is completed, kept or dropped.
 * Work runs in the background after `followSeatPlans`, so the tests wait for the stored keys to
 * change before they read bookings and notices.
 */
import { waitFor } from '@testing-library/react-native';

import { RepositoryService } from '@/services/repository/RepositoryService';
import { fakeDate } from '@/services/repository/testing/fakeDate';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../sandbox/openPlatform';
import { findBookings } from './places';
import { followSeatPlans, SeatPlan } from './SeatPlan';
import type { Seat } from './seats';
import { getServiceShop } from './serviceShops';

/**
 * Noon of the day: 14:00 and later are still to come, 9:00 has begun.
 */
const platform = openPlatform({ now: new Date(2027, 2, 10, 12) });
const at = (hour: number) => new Date(2027, 2, 10, hour);

/**
 * Looks at the prefix alone, so plans of other users and facilities count too.
 */
const listKept = async () =>
  (await RepositoryService.session.getAllPersistedItemsKeys()).filter((key) => key.startsWith('seatPlan'));

/** Clara has given up a place in Sofia's group when the system closes the app. */
async function leaveMidway(...hours: [from: number, to: number][]) {
  const { session } = RepositoryService;
  const userId = await findUserId('Clara Jensen');
  const services = (await RepositoryService.getFacilityServices()).data?.services;
  const seatAt = (hour: number): Seat => ({
    id: '',
    serviceId: services!.find(({ name }) => name === 'Small group strength')!.id,
    serviceName: 'Small group strength',
    staffId: session.staff!.staffId,
    date: at(0),
    startTime: at(hour),
    participant: { userId },
  });
  // Gives back 14:00 whatever `hours` says: a second pair such as 20 to 21 starts from a place
  // nobody has taken yet.
  await (await getServiceShop()).unbook(seatAt(14), userId);
  // The key has the form of `getOwnPrefix`, so the plan counts as the signed-in user's own; the
  // turn at its end sets the order in which plans are taken up.
  for (const [turn, [from, to]] of hours.entries())
    await session.persistItem(
      `seatPlan_${session.facilityId}_${session.user?.id}_${turn}`,
      JSON.stringify([{ userId, name: 'Jensen Clara', former: seatAt(from), wanted: seatAt(to) }]),
    );
  return async (hour: number) => (await findBookings(seatAt(hour))).has(userId);
}

const sofia = 'sofia.lindgren';
const left = /^Small group strength, 10\/03\/2027, 21:00\n.*:\n- Jensen Clara: No longer booked\.$/;
/**
 * From another facility the platform isn't asked, so the notice can't say whether the place is
 * still held.
 */
const lost = /^Small group strength, 10\/03\/2027, 21:00\n.*:\n- Jensen Clara: No answer came/;

test.each<[string, string, string, Date, RegExp[]]>([
  ['who has begun it hears', sofia, 'riverside', new Date(2027, 2, 12, 9), [left]],
  ['a colleague hears', 'owen.price', 'riverside', new Date(2027, 2, 12, 9), [left]],
  ['who has begun it hears in another facility', sofia, 'old-town', new Date(2027, 2, 12, 9), [lost]],
  ['strangers hear nothing', 'tom.becker', 'old-town', new Date(2027, 2, 12, 9), []],
])('once its day has passed, %s, and nothing of it stays on the phone', async (_, who, where, now, told) => {
  await leaveMidway([14, 21]);
  fakeDate(now);
  await platform.signIn(who, where);
  followSeatPlans();
  await waitFor(async () => expect(await listKept()).toEqual([]));
  // Waited for separately, because `complete` deletes the record before it shows the notice.
  await waitFor(() => expect(platform.notices()).toEqual(told.map((text) => expect.stringMatching(text))));
});

test('on its day it waits for who has begun it', async () => {
  const isBooked = await leaveMidway([14, 21]);
  await platform.signIn('owen.price');
  // Read last, and dropped at once
  await RepositoryService.session.persistItem('seatPlan_z', '[]');
  followSeatPlans();
  // An empty plan counts as over, since `every` holds for no attendees. Once this last key is
  // gone, the loop has passed the real plan, and the checks below don't just come too early.
  await waitFor(async () => expect(await listKept()).not.toContain('seatPlan_z'));
  expect(await isBooked(21)).toBe(false);
  expect(await listKept()).toHaveLength(1);
  await platform.signIn(sofia);
  followSeatPlans();
  await waitFor(async () => expect(await listKept()).toEqual([]));
  expect([await isBooked(21), platform.notices()]).toEqual([true, []]);
});

test('an hour that had begun when the user gave it back is given back', async () => {
  const isBooked = await leaveMidway([14, 21]);
  const [key = ''] = await listKept();
  const kept = JSON.parse((await RepositoryService.session.getPersistedItem(key)) ?? '');
  // Parsed JSON has its dates as text, and `isOpen` compares real ones.
  const seat = { ...kept[0].former, date: at(0), startTime: at(9) };
  const back = [{ ...kept[0], former: seat, wanted: seat }];
  const plan = new SeatPlan(key);
  // Without `asked` the limit is 1970: 9:00 is neither after noon nor before the limit, so it
  // stays closed. With `asked` at noon, 9:00 lies before it and is open.
  await plan.complete(back);
  expect(await isBooked(9)).toBe(false);
  await plan.complete(back, new Date());
  expect(await isBooked(9)).toBe(true);
});

test('of two moves the later one finds what the first has done', async () => {
  const isBooked = await leaveMidway([14, 20], [20, 21]);
  followSeatPlans();
  await waitFor(async () => expect(await listKept()).toEqual([]));
  // The first plan books 20:00; the second finds that booking and leaves it, so 21:00 is only
  // named as wanted.
  expect([await isBooked(20), await isBooked(21)]).toEqual([true, false]);
  await waitFor(() =>
    expect(platform.notices()).toEqual([
      expect.stringMatching(/, 21:00\n.*\n- Jensen Clara: Still booked: 20:00$/),
    ]),
  );
});

test('only a dead line is asked again; a refusal ends it, with the names', async () => {
  await leaveMidway([14, 21]);
  const repair = platform.network.cut('/events/search');
  followSeatPlans();
  await waitFor(() => expect(platform.network.sentTo('/events/search')).not.toHaveLength(0));
  expect(await listKept()).toHaveLength(1);
  // Set before the line is repaired: otherwise a retry could get through and complete the move.
  platform.network.refuse('/events/search');
  repair();
  await waitFor(async () => expect(await listKept()).toEqual([]));
  expect(platform.notices()).toEqual([expect.stringMatching(/\n- Jensen Clara: An error occurred\.$/)]);
});

test('who has arrived is not named, though the phone takes up the plan once more and is refused', async () => {
  await leaveMidway([14, 21]);
  const { session } = RepositoryService;
  const [key = ''] = await listKept();
  const plan = (await session.getPersistedItem(key)) ?? '';
  followSeatPlans();
  await waitFor(async () => expect(await listKept()).toEqual([]));

  // Puts the finished plan back, as if its deletion had failed.
  await session.persistItem(key, plan);
  fakeDate(new Date(2027, 2, 12, 9));
  await platform.signIn(sofia);
  // `complete` stores what `locate` found before it asks for the shop, so a refusal after that
  // still knows the seat reached and has nobody to name.
  platform.network.refuse('/GetExtendedSettings');
  followSeatPlans();
  await waitFor(async () => expect(await listKept()).toEqual([]));
  expect(platform.notices()).toEqual([]);
});
