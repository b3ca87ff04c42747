/*
 * Runs loading, checking and saving of contact data against a sandbox server that is started once,
 * with a new sign-in and a new network watcher before each test. The save helper loads a record,
 * saves changes over it and loads it again, so that assertions compare what the platform held
 * before and after. The watcher bends, refuses or cuts single paths and tells what was sent to
 * them. The table at the end calls findInvalidFields directly.
 */
import { PlatformError } from '@/services/PlatformError';
import { platform } from '@/services/repository/platform';
import { findContact } from '@/services/repository/testing/findContact';
import { signInTo } from '@/services/repository/testing/signInTo';
import { watchNetwork } from '@/services/repository/testing/watchNetwork';

import { type RunningSandbox, startSandbox } from '../../../../sandbox/server';
import { findInvalidFields } from './findInvalidFields';
import { type ContactDataRecord, loadContactData } from './loadContactData';
import { OpenContactData } from './OpenContactData';

let sandbox: RunningSandbox;
let network: ReturnType<typeof watchNetwork>;
// Port 0 by convention asks the system for a free port, so the tests take the address from
// sandbox.url instead of writing it down.
beforeAll(async () => void (sandbox = await startSandbox({ port: 0 })));
afterAll(() => sandbox.close());
beforeEach(async () => {
  await signInTo(sandbox.url);
  network = watchNetwork();
});
// Puts platform.request back after the test that spies on it; otherwise the emptied facility data
// would reach the tests that follow.
afterEach(() => jest.restoreAllMocks());

/**
 * The pair has the order in which OpenContactData and loadContactData take their arguments, so it
 * can be spread into both.
 */
async function find(name: string): Promise<[contactId: string, userId: string]> {
  const { facilityUserId, userId } = await findContact(name);
  return [facilityUserId, userId];
}

/** Saves the changes as the form does, and gives what the platform has then. */
async function save(name: string, changes: Partial<ContactDataRecord>) {
  const contact = await find(name);
  const record = new OpenContactData(...contact);
  await record.load();
  const { fields } = record.getCurrent().data!;
  // The loaded fields go in twice: under the changes as the new state, and alone as the state
  // before. A rejection is turned into a value so that the record can still be read afterwards;
  // failure is undefined when the save succeeds.
  const failure = await record.save({ ...fields, ...changes }, fields).catch((error: unknown) => error);
  return { before: fields, after: (await loadContactData(...contact)).fields, failure };
}

test('what nobody has touched goes back as it came, also where the form shows something else', async () => {
  // The number has no prefix the form could recognise, so it is read as [undefined, '07700
  // 900123'] and yet has to be sent unchanged.
  const unknown = { mobilePhoneNumber: '07700 900123', measurementSystem: 'Nautical' };
  network.bend('/Details', (contact) => ({ ...contact, user: { ...contact.user, ...unknown } }));
  const { before, after } = await save('Ruth Abbott', { nickName: 'Ru' });
  expect(before).toMatchObject({ birthDate: '', email: '', mobilePhone: [undefined, '07700 900123'] });
  expect(after).toEqual({ ...before, nickName: 'Ru' });
  expect(network.sentTo('/Update')).toEqual([
    expect.objectContaining({ ...unknown, nickName: 'Ru', birthDate: '' }),
  ]);
  // 18 is the number of keys toContactUpdate writes: changing only the nickname still sends the
  // full record.
  expect(Object.keys(network.sentTo('/Update')[0])).toHaveLength(18);
});

test('a record without its consents is not opened: saving it would take them away', async () => {
  const contact = await find('Ruth Abbott');
  // The real method is kept before the spy replaces it, and called with platform as its "this";
  // calling platform.request inside the mock would call the mock again.
  const { request } = platform;
  jest.spyOn(platform, 'request').mockImplementation(async (call) => {
    const response = await request.call(platform, call as never);
    if (String(call.url).endsWith('/Details')) Object.assign(response.data as object, { facilityData: {} });
    return response as never;
  });
  await expect(loadContactData(...contact)).rejects.toThrow();
});

test('of three saves the one that fails is told of, if it was to change something', async () => {
  network.refuse('/SaveExtendedData');
  // The refused path is of no concern here, as only the nickname differs. The second save also
  // changes profilePrivacy, so the failure is reported, while the nickname, which travels in
  // another request, still arrives.
  expect((await save('Ruth Abbott', { nickName: 'Ru' })).failure).toBeUndefined();
  const { before, after, failure } = await save('Ruth Abbott', {
    nickName: 'R',
    profilePrivacy: 'notvisible',
  });
  expect(after).toEqual({ ...before, nickName: 'R' });
  expect(failure).toBeInstanceOf(PlatformError);
});

test('without knowing what a colleague has made of it meanwhile, nothing is sent', async () => {
  const contact = await find('Ruth Abbott');
  const record = new OpenContactData(...contact);
  await record.load();
  const { fields } = record.getCurrent().data!;
  // Cut only after the first load, so that it is the save's own look at the platform that fails.
  // The outcome is known, as no update has left yet.
  network.cut('/Details');
  await expect(record.save({ ...fields, nickName: 'Ru' }, fields)).rejects.toMatchObject({
    isOutcomeUnknown: false,
  });
  expect(network.sentTo('/Update')).toEqual([]);
});

/**
 * Valid names for the cases to build on, so that each case reports just the fields it spoils
 * itself.
 */
const named = { firstName: 'A', lastName: 'B', nickName: 'C' };
const cases: [string, Partial<ContactDataRecord>, string[]][] = [
  ['no e-mail and no phone', { ...named, email: '', mobilePhone: ['GB', ''] }, []],
  ['blank names', { ...named, lastName: ' ', nickName: '' }, ['lastName', 'nickName']],
  ['half an address', { ...named, email: 'a@' }, ['email']],
  ['a number without its prefix', { ...named, mobilePhone: [undefined, '7'] }, ['mobilePhone']],
];
test.each(cases)('%s', (_, fields, invalid) => expect(findInvalidFields(fields)).toEqual(invalid));
