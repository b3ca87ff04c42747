/*
 * Moves and deletes group lessons, and checks where the members end up when places run out, the
 * session or the app ends midway, the connection fails, or somebody else changes the booking
 * meanwhile. The page plays the user, while a TestPhone talks to the platform directly as a
 * colleague or the front desk. A move takes the members out of the old hour and books them into
 * the new one, so the tests strike at the Book requests, between the two halves. What counts
 * afterwards is who stands in which group.
 */
import { dayOf } from '../sandbox/days';
import { TestPhone } from '../sandbox/testing';
import { expect, type Page, test } from './app';
import { chooseTime } from './chooseTime';
import { remove } from './saves/Save';
import { signIn, signOut } from './signIn';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
/**
 * A member of an open group has a button to delete them, so the number of these buttons is the
 * number of members.
 */
const members = (page: Page) => page.getByRole('button', { name: /^Delete: / });

const group = 'Small group strength';

/** Books members into the group of a staff member, of today. Gives the platform's word for each of them. */
async function bookGroup(
  phone: TestPhone,
  staffId: string,
  [startHour, startMinutes = 0]: readonly number[],
) {
  const { data: offer } = await phone.post('general/{fu}/core/facility/{fid}/services');
  const service = offer.services.find(({ name }: { name: string }) => name === group);
  // The service is looked up once, and the function given back can then book one member after
  // another. A refusal comes back as a word and not as an error, so callers must compare it with
  // 'Booked'.
  return async (userId: string): Promise<string> => {
    const { data } = await phone.post('calendar/v2/pro/service/book', {
      serviceCatalogId: service.id,
      staffId,
      date: dayOf(new Date()),
      startHour,
      startMinutes,
      userId,
      participantNotes: 'Asked for it',
    });
    return data.result;
  };
}

/** A colleague who has a group of four at the same time as Sofia hers: two more find a place there. */
async function fillOtherGroup(phone: TestPhone, start: readonly number[]): Promise<string> {
  const { data: staffs } = await phone.post('general/{fu}/core/facility/{fid}/Staffs');
  const { data: contacts } = await phone.searchContacts({ to: 60 });
  for (const { staffId, lastName, firstName } of staffs) {
    // Only these three are tried, in the order the platform lists them.
    if (!['Demir', 'Eze', 'Sharma'].includes(lastName)) continue;
    const book = await bookGroup(phone, staffId, start);
    let places = 4;
    for (const { userId } of contacts.items) {
      // With no places left, the 0 ends the expression before book is called, so the remaining
      // contacts are passed over without a request. A member who cannot be booked costs no place,
      // and the next one is tried.
      const result = places && (await book(userId));
      if (result === 'Booked') places -= 1;
      // The colleague is busy at that hour, so no other member would fare better; the next
      // colleague gets a turn.
      if (result === 'StaffAlreadyBooked') break;
    }
    if (!places) return `${lastName} ${firstName}`;
  }
  throw new Error('Nobody is free then');
}

// The start has to be the hour of the user's own group in that facility, since the colleague's
// group is filled for the same time.
for (const [facility, url, start] of [
  ['Kelvora Club Riverside', 'riverside', [14, 0]],
  ['Kelvora Club Old Town Swim, Gym & Racket', 'old-town', [19, 30]],
] as const)
  test(`in ${facility}, whoever finds no place in the new group keeps the old one`, async ({
    page,
    address,
  }) => {
    const phone = await TestPhone.signIn(address, 'sofia.lindgren', url);
    const trainer = await fillOtherGroup(phone, start);
    await signIn(page, { facility });
    await button(page, /, Small group strength,/).click();
    await expect(members(page)).toHaveCount(3);

    await button(page, 'Edit activity').click();
    // She stands on the page beneath, too
    await expect(page.getByTestId('half hours')).toBeVisible();
    await button(page, /Lindgren Sofia/).click();
    await page.getByPlaceholder('Search').fill(trainer);
    await button(page, trainer).click();
    await button(page, 'Save').click();
    await expect(page.getByText(/- .*Still booked: .*Lindgren Sofia/)).toBeVisible();
    // The colleague's group holds six. Four places were filled beforehand, so two of the three
    // members get in, which makes 4 + 2 = 6.
    await expect(members(page)).toHaveCount(6);

    await page.reload();
    await button(page, /, Small group strength,/).click();
    // The third member is still in the old group: 3 - 2 = 1. The reload makes sure that this is
    // read from the platform.
    await expect(members(page)).toHaveCount(1);
  });

/** Everybody in it shall come at nine in the evening. */
async function moveGroup(page: Page): Promise<void> {
  await button(page, /^14:00.*Small group strength/).click();
  await button(page, 'Edit activity').click();
  await chooseTime(page, 21);
}

/** Everybody has left the old hour, and the requests for the new one never arrive. */
async function saveHalfway(page: Page): Promise<void> {
  const isMidway = page.waitForRequest(/\/Book\?/);
  // The empty handler neither answers nor aborts, so the requests hang. It serves three times,
  // once for each member of the group, and is used up then, so later bookings get through.
  await page.route(/\/Book\?/, () => {}, { times: 3 });
  await button(page, 'Save').click();
  await isMidway;
}

const expired = { status: 401, json: { errorType: 'Security' } };

for (const [fate, strike] of [
  [
    'the session ends midway',
    async (page) => {
      let isOver = false;
      await page.route('**/platform/**', (route) => {
        // Once the first Book request is seen, isOver stays true, and from that one on all
        // platform requests get the 401 until the route is removed.
        isOver ||= /\/Book\?/.test(route.request().url());
        return isOver ? route.fulfill(expired) : route.continue();
      });
      await button(page, 'Save').click();
      await expect(page.getByText('The current session has expired. Please log in.')).toBeVisible();
      await page.unroute('**/platform/**');
      // Somebody else looks in meanwhile
      await signIn(page, { username: 'owen.price@kelvora.example' });
      await signOut(page);
      // The first user is back, and the unfinished move has to go on now, although another account
      // was signed in on the same device in between.
      await signIn(page);
    },
  ],
  [
    'the app is closed midway',
    async (page) => {
      await saveHalfway(page);
      await page.reload();
    },
  ],
] satisfies [string, (page: Page) => Promise<void>][])
  test(`a group that moves comes to its hour although ${fate}`, async ({ page }) => {
    await signIn(page);
    await moveGroup(page);
    await strike(page);
    await button(page, /^21:00.*Small group strength/).click();
    // All three members must have arrived at nine, and none may be lost or left behind at 14:00.
    await expect(page.getByRole('heading', { name: '3/6 enrolled' })).toBeVisible();
  });

test('a move that the connection has stopped can be taken back', async ({ page }) => {
  await signIn(page);
  await moveGroup(page);
  await page.route(/\/Book\?/, (route) => route.abort());
  await button(page, 'Save').click();
  // It covers the header until it is tapped
  await page.getByText(/- Jensen Clara: .*No longer booked\./).click();

  await page.unroute(/\/Book\?/);
  await button(page, 'Close').click();
  await button(page, 'Do not save').click();
  // Giving up the move has to bring back the three who had already left the old hour, and the
  // check below shows that the group stands at 14:00 again.
  await expect(page.getByRole('heading', { name: '3/6 enrolled' })).toBeVisible();
  await expect(page.getByText(/^14:00 - 15:00/).last()).toBeVisible();
});

const names = ['Clara Jensen', 'Noor Haddad', 'Anna Bergström'];

test('whom the front desk has given a place while the app was closed stays there, and the user hears of it', async ({
  page,
  address,
}) => {
  await signIn(page);
  await moveGroup(page);
  await saveHalfway(page);
  const desk = await TestPhone.signIn(address);
  const book = await bookGroup(desk, desk.staffId, [14]);
  // The three had left 14:00 when the app was closed, so the desk can book them there again. Each
  // answer is checked, because the rest of the test makes sense only if all three are in.
  for (const name of names) expect(await book(await desk.findUserId(name))).toBe('Booked');

  await page.reload();
  await page.getByText(/- Jensen Clara: Still booked: 14:00/).click();
  // The app must not go on with the move now: the members have a booking that is newer than its
  // own plan.
  await expect(button(page, /^21:00.*Small group strength/)).toBeHidden();
  await button(page, /^14:00.*Small group strength/).click();
  await expect(members(page)).toHaveCount(3);
});

test('a group that a colleague moves while its row shows is found at its new hour, and deleted only then', async ({
  page,
  address,
}) => {
  await signIn(page);
  const row = (hour: number) => button(page, new RegExp(`^${hour}:00.*${group}`));
  await expect(row(14)).toBeVisible();
  const colleague = await TestPhone.signIn(address);
  const today = Number(dayOf(new Date()));
  const search = { fromPartitionDate: today, toPartitionDate: today, staffIds: [colleague.staffId] };
  // Serves twice: its id is needed for taking the members out, and at the end undefined tells that
  // the platform has no such group left today.
  const findGroup = async () => {
    const { data } = await colleague.post('booking/pro/events/search', search);
    return data.eventItems.find(({ name }: { name: string }) => name === group);
  };
  const { calendarEventId: serviceId } = await findGroup();
  const book = await bookGroup(colleague, colleague.staffId, [20]);
  for (const name of names) {
    const userId = await colleague.findUserId(name);
    await colleague.post('calendar/v2/pro/Service/Unbook', {
      serviceId,
      partitionDate: dayOf(new Date()),
      userId,
    });
    expect(await book(userId)).toBe('Booked');
  }

  // The page still shows 14:00 while the members are at 20:00 already. The first deletion
  // therefore only brings the new hour to light, and the second, made from the row at 20:00,
  // removes the group.
  await remove(page, new RegExp(`^Delete: ${group}`));
  await expect(page.getByText('Still booked: 20:00')).toBeVisible();
  await expect(row(20)).toBeVisible();
  await remove(page, new RegExp(`^Delete: ${group}`));
  await expect(row(20)).toBeHidden();
  // The row goes first: a reload would stop what is on its way
  await expect(async () => expect(await findGroup()).toBe(undefined)).toPass();
  await page.reload();
  // Another row of the day proves that the list has been drawn, before the group's absence is
  // checked.
  await expect(button(page, /^17:00.*Nutrition consultation/)).toBeVisible();
  await expect(row(20)).toBeHidden();
});
