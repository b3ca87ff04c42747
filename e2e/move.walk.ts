import { dayOf } from '../sandbox/days';
import { TestPhone } from '../sandbox/testing';
import { expect, type Page, test } from './app';
import { chooseTime } from './chooseTime';
import { signIn, signOut } from './signIn';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
const members = (page: Page) => page.getByRole('button', { name: /^Delete: / });

/** A colleague who has a group of four at the same time as Sofia hers: two more find a place there. */
async function fillOtherGroup(phone: TestPhone, [startHour, startMinutes]: number[]): Promise<string> {
  const { data: offer } = await phone.post('general/{fu}/core/facility/{fid}/services');
  const group = offer.services.find(({ name }: { name: string }) => name === 'Small group strength');
  const { data: staffs } = await phone.post('general/{fu}/core/facility/{fid}/Staffs');
  const { data: contacts } = await phone.searchContacts({ to: 60 });
  const book = async (staffId: string, userId: string) => {
    const { data } = await phone.post('calendar/v2/pro/service/book', {
      serviceCatalogId: group.id,
      staffId,
      date: dayOf(new Date()),
      startHour,
      startMinutes,
      userId,
      participantNotes: 'Asked for it',
    });
    return data.result;
  };
  for (const { staffId, lastName, firstName } of staffs) {
    if (!['Demir', 'Eze', 'Sharma'].includes(lastName)) continue;
    let places = 4;
    for (const { userId } of contacts.items) {
      const result = places && (await book(staffId, userId));
      if (result === 'Booked') places -= 1;
      if (result === 'StaffAlreadyBooked') break;
    }
    if (!places) return `${lastName} ${firstName}`;
  }
  throw new Error('Nobody is free then');
}

for (const [facility, url, start] of [
  ['Kelvora Club Riverside', 'riverside', [14, 0]],
  ['Kelvora Club Old Town Swim, Gym & Racket', 'old-town', [19, 30]],
] as const)
  test(`in ${facility}, whoever finds no place in the new group keeps the old one`, async ({
    page,
    address,
  }) => {
    const phone = await TestPhone.signIn(address, 'sofia.lindgren', url);
    const trainer = await fillOtherGroup(phone, [...start]);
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
    await expect(members(page)).toHaveCount(6);

    await page.reload();
    await button(page, /, Small group strength,/).click();
    await expect(members(page)).toHaveCount(1);
  });

/** Everybody in it shall come at nine in the evening. */
async function moveGroup(page: Page): Promise<void> {
  await button(page, /^14:00.*Small group strength/).click();
  await button(page, 'Edit activity').click();
  await chooseTime(page, 21);
}

const expired = { status: 401, json: { errorType: 'Security' } };

for (const [fate, strike] of [
  [
    'the session ends midway',
    async (page) => {
      let isOver = false;
      await page.route('**/platform/**', (route) => {
        isOver ||= /\/Book\?/.test(route.request().url());
        return isOver ? route.fulfill(expired) : route.continue();
      });
      await button(page, 'Save').click();
      await expect(page.getByText('The current session has expired. Please log in.')).toBeVisible();
      await page.unroute('**/platform/**');
      // Somebody else looks in meanwhile
      await signIn(page, { username: 'owen.price@kelvora.example' });
      await signOut(page);
      await signIn(page);
    },
  ],
  [
    'the app is closed midway',
    async (page) => {
      const isMidway = page.waitForRequest(/\/Book\?/);
      // Those of all three members: they never arrive
      await page.route(/\/Book\?/, () => {}, { times: 3 });
      await button(page, 'Save').click();
      await isMidway;
      await page.reload();
    },
  ],
] satisfies [string, (page: Page) => Promise<void>][])
  test(`a group that moves comes to its hour although ${fate}`, async ({ page }) => {
    await signIn(page);
    await moveGroup(page);
    await strike(page);
    await button(page, /^21:00.*Small group strength/).click();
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
  await expect(page.getByRole('heading', { name: '3/6 enrolled' })).toBeVisible();
  await expect(page.getByText(/^14:00 - 15:00/).last()).toBeVisible();
});
