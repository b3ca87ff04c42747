import { platform } from '@/services/repository/platform';
import { findContact } from '@/services/repository/testing/findContact';
import { signInTo } from '@/services/repository/testing/signInTo';
import { watchNetwork } from '@/services/repository/testing/watchNetwork';

import { type RunningSandbox, startSandbox } from '../../../../sandbox/server';
import { type ContactDataRecord, loadContactData } from './loadContactData';
import { findInvalidFields, saveContactData, toContactUpdate } from './saveContactData';

let sandbox: RunningSandbox;
let network: ReturnType<typeof watchNetwork>;
beforeAll(async () => void (sandbox = await startSandbox({ port: 0 })));
afterAll(() => sandbox.close());
beforeEach(async () => {
  await signInTo(sandbox.url);
  network = watchNetwork();
});
afterEach(() => jest.restoreAllMocks());

async function find(name: string): Promise<[contactId: string, userId: string]> {
  const { facilityUserId, userId } = await findContact(name);
  return [facilityUserId, userId];
}

test('what nobody has touched goes back as it came, and complete where something is unknown', async () => {
  const contact = await find('Ruth Abbott');
  const before = await loadContactData(...contact);
  expect(before.fields).toMatchObject({ birthDate: '', email: '', mobilePhoneNumberPrefixId: 'GB' });
  const { saved, failures } = await saveContactData(
    ...contact,
    before.fields,
    toContactUpdate(before.fields, before.phonePrefixes),
  );
  expect([saved, failures]).toEqual([before.fields, []]);
  expect(Object.keys(network.sentTo('/Update')[0])).toHaveLength(18);
  expect((await loadContactData(...contact)).fields).toEqual(before.fields);
});

test('a record without its consents is not opened: saving it would take them away', async () => {
  const contact = await find('Ruth Abbott');
  const { request } = platform;
  jest.spyOn(platform, 'request').mockImplementation(async (call) => {
    const response = await request.call(platform, call as never);
    if (String(call.url).endsWith('/Details')) Object.assign(response.data as object, { facilityData: {} });
    return response as never;
  });
  await expect(loadContactData(...contact)).rejects.toThrow();
});

test('of three saves those that fail are told apart from what has reached the platform', async () => {
  const contact = await find('Ruth Abbott');
  const { fields, phonePrefixes } = await loadContactData(...contact);
  const changed = { ...fields, nickName: 'Ru', profilePrivacy: 'notvisible' };
  network.refuse('/SaveExtendedData');
  const { saved, failures } = await saveContactData(
    ...contact,
    changed,
    toContactUpdate(changed, phonePrefixes),
  );
  expect(failures).toHaveLength(1);
  expect((await loadContactData(...contact)).fields).toEqual({ ...fields, ...saved });
  expect({ ...fields, ...saved }).toMatchObject({ nickName: 'Ru', profilePrivacy: 'visible' });
});

const named = { firstName: 'A', lastName: 'B', nickName: 'C' };
const cases: [string, Partial<ContactDataRecord>, string[]][] = [
  ['no e-mail and no phone', { ...named, email: '', mobilePhoneNumber: '' }, []],
  ['blank names', { ...named, lastName: ' ', nickName: '' }, ['lastName', 'nickName']],
  ['half an address', { ...named, email: 'a@' }, ['email']],
  ['a number without its prefix', { ...named, mobilePhoneNumber: '7' }, ['mobilePhoneNumberPrefixId']],
];
test.each(cases)('%s', (_, fields, invalid) => expect(findInvalidFields(fields)).toEqual(invalid));
