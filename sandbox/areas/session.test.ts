/** @jest-environment node */
import { startSandbox, type RunningSandbox } from '../server';
import { TestPhone } from '../testing';
import { sharedPassword } from '../world/staff';

/**
 * The sandbox gets its time from this variable through a function, so assigning a new date moves
 * its clock. Months count from 0: this is 10 March 2027 at noon.
 */
let now = new Date(2027, 2, 10, 12);
let sandbox: RunningSandbox;
// One sandbox serves all the tests here, so what one changes stays for the next: the clock runs on
// and a changed password remains changed.
beforeAll(async () => {
  sandbox = await startSandbox({ port: 0, now: () => now });
});
afterAll(() => sandbox.close());

const me = 'general/application/app/Me';
const pass = (minutes: number) => {
  now = new Date(now.getTime() + minutes * 60_000);
};

test('a token is renewed in passing; the old one serves a while, and none of them after signing out', async () => {
  const phone = await TestPhone.signIn(sandbox.url);
  const first = phone.token;
  expect((await phone.post(me)).token).toBeUndefined();

  pass(11);
  const renewed = (await phone.post(me)).token;
  expect(renewed).toBeDefined();
  // A second phone holds on to the first token, to show that it still works beside the renewed
  // one.
  const late = new TestPhone(sandbox.url);
  late.token = first;
  expect((await late.post(me)).data.firstName).toBe('Sofia');

  // Now 11 + 31 = 42 minutes after the sign-in, the first token is refused. It is set again so
  // that the check is about that token, whatever this phone holds by now.
  pass(31);
  late.token = first;
  expect((await late.post(me)).status).toBe(401);
  expect((await phone.post(me)).status).toBe(200);

  // Signing out on one phone ends the sign-in behind both tokens, so the other phone is refused
  // too.
  late.token = renewed ?? '';
  await phone.post('general/application/app/Logout');
  expect((await phone.post(me)).status).toBe(401);
  expect((await late.post(me)).status).toBe(401);
  expect((await new TestPhone(sandbox.url).post(me)).status).toBe(401);
});

test('the token says whose data a call is about that names no facility, and the former one still does', async () => {
  const phone = await TestPhone.signIn(sandbox.url, 'nils.holm', 'riverside');
  const groupIds = async () =>
    (await phone.get('core/v2/pro/Group/FacilityGroups')).data.map((group: { id: number }) => group.id);
  const riverside = await groupIds();
  const former = phone.token;
  // The path of FacilityGroups names no facility, so the token decides. Entering another facility
  // must not change what the former token stands for.
  await phone.enter('old-town');
  expect(await groupIds()).not.toContain(riverside[0]);
  phone.token = former;
  expect(await groupIds()).toEqual(riverside);
});

test('nobody asks about a facility where they do not work', async () => {
  const { facility } = await TestPhone.signIn(sandbox.url, 'sofia.lindgren', 'old-town');
  const owen = await TestPhone.signIn(sandbox.url, 'owen.price');
  const askForRoles = () => owen.post('general/{fu}/core/facility/{fid}/Roles');
  expect((await askForRoles()).errors).toBeUndefined();
  // The handler for Roles checks nothing itself, so this refusal has to come before it is reached.
  owen.facility = facility;
  expect((await askForRoles()).errors?.[0]!.type).toBe('PermissionDenied');
});

test('an expired password is changed before the sign-in', async () => {
  const phone = new TestPhone(sandbox.url);
  expect((await phone.login('priya.nair', 'wrong')).errors?.[0]!.field).toBeUndefined();
  expect((await phone.login('priya.nair', sharedPassword)).errors?.[0]!.field).toBe('PasswordExpired');
  const change = (newPassword: string) =>
    phone.post('general/application/app/ChangePassword', {
      email: 'priya.nair@kelvora.example',
      oldPassword: sharedPassword,
      newPassword,
    });
  // Eight characters are long enough, but there is no capital and no digit or symbol. Swimming7
  // has nine characters and all three kinds.
  expect((await change('tooplain')).errors).toHaveLength(1);
  expect((await change('Swimming7')).errors).toBeUndefined();
  expect((await phone.login('priya.nair', 'Swimming7')).data.userContext.firstName).toBe('Priya');
});

test('what the app saves for the staff member is there at the next sign-in', async () => {
  const phone = await TestPhone.signIn(sandbox.url);
  await phone.post('general/{fu}/Core/Staff/{sid}/SetPreference', {
    preference: { key: 'view', value: '{"a":1}' },
  });
  await phone.post(`general/{fu}/Core/User/${phone.userId}/SaveExtendedData`, { data: { sound: 'true' } });

  const next = await TestPhone.signIn(sandbox.url);
  const { data } = await next.post('general/{fu}/application/app/GetCurrentStaffContext');
  // The comparison is exact, so it also relies on no other preference being stored for this staff
  // member.
  expect(data.preferences).toEqual([{ key: 'view', value: '{"a":1}' }]);
  const settings = await next.post(`general/{fu}/Core/User/${next.userId}/GetExtendedProfile`);
  expect(settings.data.profile).toEqual({ sound: 'true' });
});
