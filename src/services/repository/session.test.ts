/*
 * Runs the repository against a sandbox server of its own for each test, and follows a session
 * through sign-in, facility switch, restart, expiry and sign-out. `connectTo` plays the start of
 * the app and `localStorage` the memory of the phone, so connecting again within a test is a
 * restart. Where an answer has to come late, changed or not at all, `watchNetwork` or a spy on
 * `fetch` steps in between. The session is one object shared by all tests, which is why they begin
 * by connecting or signing in.
 */
import { waitFor } from '@testing-library/react-native';

import { startSandbox, type RunningSandbox } from '../../../sandbox/server';

import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import { LoggingService } from '@/services/LoggingService';
import { registerAlert, showFailure } from '@/services/notices';
import { PlatformError } from '@/services/PlatformError';

import type { ApiResponse } from './ApiResponse';
import { changeRecord } from './changeRecord';
import { dataOf } from './dataOf';
import { RepositoryService } from './RepositoryService';
import { savesInTurn, whenAllSaved } from './savesInTurn';
import { connectTo, signInTo } from './testing/signInTo';
import { watchNetwork } from './testing/watchNetwork';

/**
 * Nothing is expected to listen on this port, so calls fail at once, as they do without a network.
 */
const nowhere = 'http://localhost:1';

let sandbox: RunningSandbox;
beforeEach(async () => {
  // Otherwise the session that the last test left on the phone would be restored in this one.
  localStorage.clear();
  sandbox = await startSandbox({ port: 0 });
});
afterEach(async () => {
  jest.restoreAllMocks();
  // One test closes the sandbox itself, so `close` has to bear a second call.
  await sandbox.close();
});

const keptToken = () => localStorage.getItem('secure:token');

/** Everything that a facility sign-in sets. */
const facilityState = () => {
  // Memory and phone are compared together: a change that reached only one of them shows up as
  // well.
  const { token, facilityUrl, facilityId, staff, facilitySettings } = RepositoryService.session;
  return { token, facilityUrl, facilityId, staff, facilitySettings, keptToken: keptToken() };
};

/** Signs the session out behind the app's back. */
const endSessionElsewhere = () =>
  fetch(`${sandbox.url}/platform/general/application/other/Logout`, {
    method: 'POST',
    headers: { authorization: `Bearer ${RepositoryService.session.token}` },
  });

/** On the same phone, after a sign-out. */
async function signInAs(person: string): Promise<void> {
  await RepositoryService.logout();
  await RepositoryService.login(`${person}@kelvora.example`, 'Training24!', true);
  await RepositoryService.loginToFacility('riverside');
}

test('a staff member signs in to the account, then to a facility, and is found again after restarts', async () => {
  await connectTo(sandbox.url);
  await RepositoryService.login('sofia.lindgren@kelvora.example', 'Training24!', true);
  // An account alone does not count as signed in; that takes a facility. Until then the token is
  // not on the phone either, as the check below shows.
  expect(RepositoryService.isUserLoggedIn()).toBe(false);
  expect(RepositoryService.getLoggedUserFacilities().map(({ url }) => url)).toEqual([
    'riverside',
    'old-town',
  ]);
  expect(keptToken()).toBeNull();

  await RepositoryService.loginToFacility('old-town');
  expect(RepositoryService.isUserLoggedIn()).toBe(true);
  // Settings arrive as texts, 'true' and not true.
  expect(RepositoryService.session.facilitySettings?.kvc_has_shop_vnext).toBe('true');
  await RepositoryService.saveLoggedStaffPreference('ProQuill_ToDoViewState', { onlyMine: true });

  // Without a network nobody is signed in, but what the phone keeps stays for the next start.
  expect(await connectTo(nowhere)).toBe(true);
  expect(RepositoryService.isUserLoggedIn()).toBe(false);

  expect(await connectTo(sandbox.url)).toBe(true);
  const { user, staff, facilities } = RepositoryService.getLoggedStaff();
  // Three facilities here, though `getLoggedUserFacilities` gave two above: the two lists are not
  // interchangeable.
  expect([user?.firstName, staff?.facilityData.url, facilities?.length]).toEqual(['Sofia', 'old-town', 3]);
  expect(RepositoryService.getLoggedStaffPreference('ProQuill_ToDoViewState')).toEqual({ onlyMine: true });
  // The restore renewed the token: the phone keeps the one in use, not the one that is running out.
  expect(keptToken()).toBe(RepositoryService.session.token);
});

const signedInAs = () => {
  const { user, staff, facilities } = RepositoryService.getLoggedStaff();
  return [user?.firstName, staff?.facilityData.url, facilities?.length];
};

// Each row spoils one reply of the start and names what is left of user, facility and number of
// facilities. An unreadable user takes the facilities along, a bad list of permissions costs the
// whole staff record, and a bad list of roles leaves all three in place.
test.each<[what: string, address: string, change: (data: any) => unknown, signedIn: unknown[]]>([
  [
    'a name of another kind',
    'Me',
    (me) => ({ ...me, firstName: { first: 'S' } }),
    [undefined, 'riverside', 3],
  ],
  [
    'no list of roles',
    'GetCurrentStaffContext',
    (staff) => ({ ...staff, roles: 5 }),
    ['Sofia', 'riverside', 3],
  ],
  ['no facilities', 'GetMyAccountFacilities', () => 'none', ['Sofia', 'riverside', undefined]],
  ['no user', 'Me', () => ['Sofia'], [undefined, 'riverside', undefined]],
  [
    'no list of permissions',
    'GetCurrentStaffContext',
    (staff) => ({ ...staff, permissions: 'ManageMembers' }),
    ['Sofia', undefined, 3],
  ],
])(
  'a start with %s is left with what it can use, and the next one has all',
  async (_, address, change, signedIn) => {
    // This sign-in still gets proper replies, so that the phone holds a whole session. Only the
    // restart after it reads the changed one.
    await signInTo(sandbox.url);
    watchNetwork().bend(`/${address}`, change);
    jest.spyOn(LoggingService, 'error').mockImplementation();
    expect(await connectTo(sandbox.url)).toBe(true);
    expect(signedInAs()).toEqual(signedIn);
    // Without a usable list of roles the question has to be answered with false, and must not
    // throw.
    expect(RepositoryService.loggedStaffHasRole('coach')).toBe(false);

    // Takes away the changed reply along with the muted log, so the next start shows that the
    // spoilt one did no lasting harm.
    jest.restoreAllMocks();
    await connectTo(sandbox.url);
    expect(signedInAs()).toEqual(['Sofia', 'riverside', 3]);
  },
);

test('a session that expires under parallel calls is signed out once, and again only after a new sign-in', async () => {
  await signInTo(sandbox.url);
  const onSessionExpired = jest.fn();
  RepositoryService.onSessionExpired = onSessionExpired;
  // Three calls at once bring three refusals close together. `expireSession` raises its flag
  // before it awaits anything, so a second refusal can't reach the callback.
  const callThrice = () => Promise.all([1, 2, 3].map(() => RepositoryService.getLoggedUserSettings()));

  // Puts the roles into the cache while the session is alive. Asked again after its end, they come
  // from there, and such an answer must not lower the flag.
  await RepositoryService.getRoles();
  await endSessionElsewhere();
  const responses = await callThrice();
  expect(responses.every((response) => response.isSessionExpired && response.hasErrors())).toBe(true);
  // Neither an answer from the cache nor a lost connection is a sign of a new session.
  expect((await RepositoryService.getRoles()).hasErrors()).toBe(false);
  // Only the next call fails, as on a lost line. It has errors, so it leaves the flag up, and the
  // three calls that follow report nothing new.
  jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
  await RepositoryService.getLoginStatus();
  await callThrice();
  expect(onSessionExpired).toHaveBeenCalledTimes(1);
  // Memory has undefined and the storage null for a token that is gone.
  expect([RepositoryService.session.token, keptToken()]).toEqual([undefined, null]);

  await RepositoryService.logout();
  await RepositoryService.login('sofia.lindgren@kelvora.example', 'Training24!', true);
  await RepositoryService.loginToFacility('riverside');
  // A call that succeeded after the new sign-in has lowered the flag, so this second expiry is
  // reported again and the count goes to two.
  await endSessionElsewhere();
  await callThrice();
  expect(onSessionExpired).toHaveBeenCalledTimes(2);
});

test('a facility switch that is refused or fails changes nothing', async () => {
  await signInTo(sandbox.url, 'nils.holm');
  const before = facilityState();

  const refused = await RepositoryService.loginToFacility('old-town');
  expect(refused.errors).toEqual([{ type: 'PermissionDenied', field: 'CannotManageContacts' }]);
  expect(facilityState()).toEqual(before);

  // Put into the path as it is, this address would collapse to 'riverside' and the switch would
  // succeed. Encoded as one segment it names no facility.
  expect((await RepositoryService.loginToFacility('unknown/../riverside')).hasErrors()).toBe(true);
  expect(facilityState()).toEqual(before);
  // Equal fields alone would not tell whether the platform still accepts the token; a call does.
  expect((await RepositoryService.getLoggedUserSettings()).hasErrors()).toBe(false);
});

test('when the settings cannot be read, those of the same facility stay, and never those of another', async () => {
  await signInTo(sandbox.url, 'sofia.lindgren', 'old-town');
  const { facilitySettings } = RepositoryService.session;
  watchNetwork().refuse('/ExtendedSettings');
  await RepositoryService.loginToFacility('old-town');
  // `toBe` asks for the very same object: the settings were left in place and not read anew.
  expect(RepositoryService.session.facilitySettings).toBe(facilitySettings);
  await RepositoryService.loginToFacility('riverside');
  // Coming from 'old-town', no settings at all are better than those of the facility just left.
  expect(RepositoryService.session.facilitySettings).toBeUndefined();
});

test('after a switch the groups are those of the new facility', async () => {
  await signInTo(sandbox.url);
  const riverside = (await RepositoryService.getGroups(false)).data ?? [];
  await RepositoryService.loginToFacility('old-town');
  const oldTown = (await RepositoryService.getGroups(false)).data ?? [];

  // With an empty list on one side the comparison below would hold without telling anything.
  expect(Math.min(riverside.length, oldTown.length)).toBeGreaterThan(0);
  expect(oldTown.map(({ id }) => id)).not.toEqual(riverside.map(({ id }) => id));
});

test('a reply that was asked for before a switch does not bring the former facility’s token back', async () => {
  await signInTo(sandbox.url);
  let letGo = () => {};
  const held = new Promise<void>((resolve) => (letGo = resolve));
  const send = globalThis.fetch;
  // The request goes out at once and only its reply is held back, so the token in it was made for
  // the former facility.
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    const reply = await send(...request);
    await held;
    return reply;
  });

  // Has to be the first call after the spy is set, since the spy holds a single one; the switch
  // then goes through unhindered.
  const late = RepositoryService.getLoginStatus();
  await RepositoryService.loginToFacility('old-town');
  const { token } = RepositoryService.session;
  letGo();
  // The late reply does carry a token. `request` passes it over because the session's `tokenLine`
  // has changed since the call began.
  expect((await late).token).toBeDefined();
  expect(RepositoryService.session.token).toBe(token);
});

test.each<[what: string, address: string, ask: () => Promise<ApiResponse>]>([
  ['facility switch', 'GetCurrentStaffContext', () => RepositoryService.loginToFacility('old-town')],
  ['renewal of the token', 'GetLoginStatus', () => RepositoryService.getLoginStatus()],
  ['sign-in', '/Login', () => RepositoryService.login('sofia.lindgren@kelvora.example', 'Training24!', true)],
  [
    'refused token',
    'GetLoginStatus',
    async () => {
      await endSessionElsewhere();
      return RepositoryService.getLoginStatus();
    },
  ],
])('a %s that is answered when somebody else is signed in changes nothing', async (_, address, ask) => {
  await signInTo(sandbox.url);
  const onSessionExpired = jest.fn();
  RepositoryService.onSessionExpired = onSessionExpired;
  const addNotification = jest.fn();
  registerAlert({ addNotification });
  const network = watchNetwork();
  const answer = network.hold(address);
  const late = ask();
  // The call has to be on its way before the next person signs in, or it would belong to the new
  // session.
  await waitFor(() => expect(network.sentTo(address)).toHaveLength(1));

  await signInAs('nils.holm');
  // Taken after the second sign-in and before the late answer, so a difference can only come from
  // that answer.
  const before = facilityState();
  answer();
  // `request` finds another session count than at its start and gives the response of an ended
  // session, whatever the platform said.
  expect(await late).toMatchObject({ isSessionExpired: true });
  // `dataOf` throws for such a response, and `showFailure` has to keep quiet about it: the person
  // now signed in did not ask.
  await late.then(dataOf).catch(showFailure);
  expect(addNotification).not.toHaveBeenCalled();
  expect(facilityState()).toEqual(before);
  expect(RepositoryService.getLoggedStaff().user?.firstName).toBe('Nils');
  // The response says that the session expired, but the callback belongs to the present session,
  // which has not.
  expect(onSessionExpired).not.toHaveBeenCalled();
});

test('nobody hears of what somebody else was refused', async () => {
  await signInTo(sandbox.url);
  const refusal = await RepositoryService.markTaskAsDone('unknown', true, false)
    .then(dataOf)
    .catch((error: unknown) => error);
  const addNotification = jest.fn();
  registerAlert({ addNotification });
  showFailure(refusal);
  expect(addNotification).toHaveBeenCalledTimes(1);
  await signInAs('nils.holm');
  // The same error object as before, so what silences it is the change of session between the two
  // calls.
  showFailure(refusal);
  expect(addNotification).toHaveBeenCalledTimes(1);
});

test.each<[who: string, change: () => Promise<unknown>]>([
  ['somebody else is signed in', () => signInAs('nils.holm')],
  ['the staff member has changed the facility', () => RepositoryService.loginToFacility('old-town')],
])('a save whose turn comes when %s is not sent', async (_, change) => {
  await signInTo(sandbox.url);
  const inTurn = savesInTurn();
  const network = watchNetwork();
  const answer = network.hold('SetPreference');
  const save = (value: string) =>
    inTurn('filters', async () =>
      dataOf(await RepositoryService.saveLoggedStaffPreference('filters', value)),
    );
  // Both saves share a key, so the second waits for the first. `holdSession` runs when a save is
  // asked for, not when its turn comes, which ties both to the present session.
  const [first, second] = [save('first'), save('second')];
  // Gathered before anything can fail, so that the second save's rejection has somebody to handle
  // it.
  const outcomes = Promise.allSettled([first, second]);
  await waitFor(() => expect(network.sentTo('SetPreference')).toHaveLength(1));

  // Comes to its end although the first save is still unanswered: who leaves waits for saves only
  // for a while.
  await change();
  answer();
  // The outcome of the first save is left open, as it had gone out before the change. The second
  // has to be rejected.
  expect(await outcomes).toMatchObject([{}, { status: 'rejected' }]);
  expect(network.sentTo('SetPreference')).toHaveLength(1);
  // Asked for in the new session, so the same queue lets it through: a refused save does not block
  // its key.
  await save('third');
  expect(network.sentTo('SetPreference')).toHaveLength(2);
});

test('what was read in one facility is not saved in another', async () => {
  await signInTo(sandbox.url);
  const send = jest.fn();
  // The switch happens inside the change itself, between reading and sending, where a check made
  // only at the start would miss it.
  const saved = changeRecord({ read: async () => 1, write: (count) => count, send }, async (count) => {
    await RepositoryService.loginToFacility('old-town');
    return count + 1;
  });
  await expect(saved).rejects.toThrow(PlatformError);
  expect(send).not.toHaveBeenCalled();
});

test('who leaves waits for the saves on their way, but not for a stalled one', async () => {
  await signInTo(sandbox.url);
  const inTurn = savesInTurn();
  const network = watchNetwork();
  const save = () => inTurn('filters', () => RepositoryService.saveLoggedStaffPreference('filters', 1));
  void save();
  void save();
  // The second save still waits for the first at this point. It is waited for too, since
  // `savesInTurn` notes a save when it is asked for and not when it is sent.
  await whenAllSaved();
  expect(network.sentTo('SetPreference')).toHaveLength(2);

  const answer = network.hold('SetPreference');
  const stalled = save();
  // The answer is let go only afterwards, so this line would never be passed if the wait had no
  // limit. It ends after two seconds.
  await whenAllSaved();
  answer();
  await stalled;
});

test('a start on a stalled line gives up after ten seconds in all, and keeps the session for the next one', async () => {
  await signInTo(sandbox.url);
  const { url } = sandbox;
  // These stay real so that promises and streams keep moving between the steps of the faked clock.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, request) => {
    // The user is known after a while, and the rest never comes
    if (String(input).endsWith('/Me?_c=en-GB')) {
      // Uses up eight of the ten seconds. What is asked next has two left and not a minute of its
      // own, because the limit holds for the start as a whole.
      await new Promise((resolve) => setTimeout(resolve, 8000));
      return new Response('{"id":"sofia"}');
    }
    return new Promise((_, reject) => request?.signal?.addEventListener('abort', () => reject(new Error())));
  });
  const start = connectTo(url);
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  // The start reports that it is done even though nobody is signed in; the session on the phone is
  // untouched, and the last lines restore it.
  expect(await start).toBe(true);
  expect(RepositoryService.isUserLoggedIn()).toBe(false);

  jest.restoreAllMocks();
  await connectTo(url);
  expect(RepositoryService.isUserLoggedIn()).toBe(true);
});

test('a profile that lacks settings is completed with the defaults, and keeps what was chosen', async () => {
  await signInTo(sandbox.url);
  const { messagesSettingKey, requestRPE, visitTypeSettingKey } = settingKeys;
  // One setting is chosen as false, the other is stored without a value. The first has to survive
  // the completion, the second counts as lacking.
  await RepositoryService.saveLoggedUserSettings({ [requestRPE]: false, [messagesSettingKey]: null });
  const readProfile = async () => (await RepositoryService.getLoggedUserSettings()).data?.profile;

  const profile = await readProfile();
  expect(ProfileSettings.shouldUpdateSettings(profile)).toBe(true);
  const allKeys = Object.values(settingKeys);
  // The present profile goes in as well, so that the defaults fill only its gaps.
  await RepositoryService.saveLoggedUserSettings(ProfileSettings.getDefaultSettingsToSave(allKeys, profile));

  const completed = await readProfile();
  expect(ProfileSettings.shouldUpdateSettings(completed)).toBe(false);
  expect(completed).toMatchObject({
    [requestRPE]: 'false',
    [messagesSettingKey]: 'true',
    [visitTypeSettingKey]: 'ContactsWithTasksAssignedToMeOrToMyRoles',
  });
});

test('signing out ends the session on the phone even when the platform cannot be reached', async () => {
  await signInTo(sandbox.url);
  // Belongs to the phone and not to the session, so it has to outlive the sign-out.
  await RepositoryService.setDevicePromptedPermissions();
  await sandbox.close();

  expect((await RepositoryService.logout()).getErrorMessage()).toBe('An error occurred.');
  expect(RepositoryService.isUserLoggedIn()).toBe(false);
  // The one entry left is the note about the permissions; token and facility are gone, though the
  // platform never heard of the sign-out.
  expect(localStorage.length).toBe(1);
  expect(await RepositoryService.getDevicePromptedPermissions()).toBe(true);
});

test('a session kept in the plain storage moves to the secure one, and stays where it is if that fails', async () => {
  await signInTo(sandbox.url);
  const token = RepositoryService.session.token ?? '';
  // Lays out the phone by hand with token and facility in the plain storage, and nothing in the
  // secure one.
  localStorage.clear();
  localStorage.setItem('storage:token', token);
  localStorage.setItem('storage:facilityUrl', 'riverside');

  // Fetched before the spy takes its place; otherwise the replacement would call itself without
  // end.
  const write = localStorage.setItem;
  const spy = jest.spyOn(localStorage, 'setItem').mockImplementation((key, value) => {
    if (key.startsWith('secure:')) throw new Error('The keychain is locked.');
    write(key, value);
  });
  await connectTo(sandbox.url);
  expect(RepositoryService.isUserLoggedIn()).toBe(true);
  // The plain copy may go only once the secure one is written. Removed earlier, a locked keychain
  // would cost the user the session.
  expect(localStorage.getItem('storage:token')).toBe(token);

  spy.mockRestore();
  // With the keychain open again, the next start makes up for the move, and the plain token
  // disappears.
  await connectTo(sandbox.url);
  expect(RepositoryService.isUserLoggedIn()).toBe(true);
  expect(localStorage.getItem('storage:token')).toBeNull();
  expect(localStorage.getItem('secure:facilityUrl')).toBe('riverside');
});
