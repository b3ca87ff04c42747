/** @jest-environment node */
import { startSandbox, type RunningSandbox } from '../server';
import { TestPhone } from '../testing';

interface Contact {
  userId: string;
  facilityUserId: string;
  lastName: string;
  dorLevel: string;
  isInFacility: boolean;
}

let sandbox: RunningSandbox;
let sofia: TestPhone;
// All tests share one sandbox, so what one of them writes the next ones see. The only one that
// changes a contact stands last.
beforeAll(async () => {
  sandbox = await startSandbox({ port: 0 });
  sofia = await TestPhone.signIn(sandbox.url);
});
afterAll(() => sandbox.close());

const namesOf = (items: Contact[]) => items.map((one) => one.lastName);

test('pages follow each other without a gap, and the last one is short', async () => {
  const search = { sortField: 'DropOutRisk', sortOrder: 'Desc' };
  // The upper bound lies far above the number of contacts, so one request returns them all as the
  // reference for the pages.
  const all: Contact[] = (await sofia.searchContacts({ ...search, to: 9999 })).data.items;
  const pages: Contact[] = [];
  // Positions count from 1 and the upper one is included: 1 to 500, then 501 to 1000.
  for (let from = 1; from <= all.length; from += 500) {
    const { items, totalCount } = (await sofia.searchContacts({ ...search, from, to: from + 499 })).data;
    expect(totalCount).toBe(all.length);
    pages.push(...items);
  }
  expect(all.length).toBeGreaterThan(5000);
  // The expected order is built from the levels themselves: all High, then all Medium, then all
  // Low.
  expect(all.map((one) => one.dorLevel)).toEqual(
    ['High', 'Medium', 'Low'].flatMap((level) =>
      all.map((one) => one.dorLevel).filter((one) => one === level),
    ),
  );
  // Thousands share the same risk, so this holds only if contacts with equal risk come in the same
  // order on each request.
  expect(pages.map((one) => one.userId)).toEqual(all.map((one) => one.userId));
});

test('text, risk, presence and groups narrow the search', async () => {
  // The words come in reverse order and without the umlaut, and still find the contact.
  expect(namesOf((await sofia.searchContacts({ textFilter: 'bergstrom anna' })).data.items)).toEqual([
    'Bergström',
  ]);

  const atRisk: Contact[] = (await sofia.searchContacts({ textFilter: ' #atrisk', onlyWhosIn: true, to: 99 }))
    .data.items;
  // Needed because every is true for an empty list, so the next check alone could pass without a
  // single hit.
  expect(atRisk.length).toBeGreaterThan(20);
  expect(atRisk.every((one) => one.dorLevel === 'High' && one.isInFacility)).toBe(true);

  const count = async (groups: number[], groupsLogic: string) =>
    (await sofia.searchContacts({ groups, groupsLogic })).data.totalCount;
  const [first, second] = [await count([101], 'AND'), await count([102], 'AND')];
  const inBoth = await count([101, 102], 'AND');
  expect(inBoth).toBeGreaterThan(0);
  // Whoever is in both groups was counted twice: with 30, 20 and 5 in both, OR must give 45.
  expect(await count([101, 102], 'OR')).toBe(first + second - inBoth);
  const likelyToLeave = await count([106], 'AND');
  expect(likelyToLeave).toBe((await sofia.searchContacts({ textFilter: ' #atrisk' })).data.totalCount);
});

test('a staff member with few rights finds only their own members, whatever the app asks for', async () => {
  const tom = await TestPhone.signIn(sandbox.url, 'tom.becker');
  // The flag is only a wish of the app. The staff member's roles decide, so the search is still
  // refused.
  expect((await tom.searchContacts({ doNotCheckPermission: true })).errors?.[0]!.type).toBe(
    'PermissionDenied',
  );
  // Searching one's own members needs no special right.
  const own = (await tom.searchContacts({ membersKind: 'My' })).data.totalCount;
  expect(own).toBeGreaterThan(0);
  expect(own).toBeLessThan(100);
});

test('a change of personal data stays, and a missing name is refused', async () => {
  const clara: Contact = (await sofia.searchContacts({ textFilter: 'Clara Jensen' })).data.items[0]!;
  const contact = `general/{fu}/core/facilityuser/${clara.facilityUserId}`;
  // This refusal must leave no trace, which the first name checked further down confirms.
  expect((await sofia.post(`${contact}/Update`, { firstName: '' })).errors?.[0]!.type).toBe('Required');
  await sofia.post(`${contact}/Update`, { notes: 'Prefers mornings', birthDate: '', groups: [101] });
  const { user, facilityData } = (await sofia.post(`${contact}/Details`)).data;
  expect(user).toMatchObject({ firstName: 'Clara', lastName: 'Jensen' });
  expect(user.birthDate).toBeUndefined();
  // toMatchObject compares arrays by length too, so the contact must be in this one group and no
  // other.
  expect(facilityData).toMatchObject({
    notes: 'Prefers mornings',
    groups: [{ id: 101, name: 'Early birds' }],
  });
});
