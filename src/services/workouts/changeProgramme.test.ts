/*
 * Tries the saving of whole programmes against the sandbox platform, whose network is made to
 * lose, refuse, hold or cut requests. For `changeProgramme` it looks at changes in turn and at
 * answers that get lost. For `replaceProgramme` it looks at what a form remembers from one try to
 * the next, so several tests call the same returned function twice. Results are read back from the
 * platform, and counts of requests show whether anything was sent needlessly.
 */
import { waitFor } from '@testing-library/react-native';

import { openPlatform } from '../../../sandbox/openPlatform';

import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PlatformError } from '@/services/PlatformError';
import { knownRows } from '@/services/domain/testing/knownRows';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import {
  changeProgramme,
  createProgramme,
  inSession,
  type NewProgramme,
  replaceProgramme,
  withoutSession,
} from './changeProgramme';

const app = openPlatform();

const load = async (userId: string) =>
  (await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false)).data?.trainingProgram;

const named = (name: string) => (programme: TrainingProgram) => ({ ...programme, name });

test('two changes at the same time both stand, and nothing else is touched', async () => {
  const userId = await findUserId('Noor Haddad');
  const before = (await load(userId))!;
  const updated = jest.fn();
  EventAggregatorService.subscribeUserTrainingProgramUpdated(updated);
  const [first, second] = knownRows(before.workoutSessions);

  // A save sends the whole programme, so without turns the last one would bring back what the
  // others had changed.
  await Promise.all([
    changeProgramme(userId, withoutSession(first.id)),
    changeProgramme(userId, named('Spring')),
    changeProgramme(
      userId,
      inSession(second.id, (session) => ({ ...session, name: 'Legs' })),
    ),
  ]);
  const after = (await load(userId))!;
  expect(after.name).toBe('Spring');
  expect(after.workoutSessions.map(({ name }) => name)).toEqual([
    'Legs',
    ...before.workoutSessions.slice(2).map(({ name }) => name),
  ]);
  // Deleting the first session has moved the second, now 'Legs', to index 0.
  expect(after.workoutSessions[0]!.workoutItems).toEqual(second.workoutItems);
  expect(updated).toHaveBeenCalledTimes(3);

  // The change itself throws, as the fresh reading no longer has the session that was deleted
  // above.
  const late = changeProgramme(
    userId,
    inSession(first.id, (session) => session),
  );
  await expect(late).rejects.toThrow();
});

test('a lost answer is looked up; what never arrived has failed', async () => {
  const userId = await findUserId('Noor Haddad');
  app.network.lose('SaveUserTrainingProgram');
  expect((await changeProgramme(userId, named('Spring'))).name).toBe('Spring');

  app.network.refuse('SaveUserTrainingProgram');
  await expect(changeProgramme(userId, named('Summer'))).rejects.toThrow();
  expect((await load(userId))?.name).toBe('Spring');
});

/** A new one of that name. */
const called = (userId: string, name: string): NewProgramme => ({
  send: () => createProgramme(userId, named(name)),
  // Goes by the name alone; that it isn't the programme from before is told by the id, in
  // `replaceProgramme`.
  isThere: (programme) => programme.name === name,
});

test('a new programme replaces the one that it was meant to replace, once; of another one the user is told, then asked', async () => {
  const userId = await findUserId('Noor Haddad');
  const mine = () => called(userId, 'Mine');
  const ask = jest
    .spyOn(NotificationService, 'showAlertPrompt')
    .mockImplementation((...[, , , agree]) => agree());
  // No id, although the member has a programme: the form was opened as if there were none. The
  // first try therefore rejects, and from then on takes that programme as the one to replace,
  // which makes `confirm` ask.
  const replace = replaceProgramme(userId, undefined);
  expect(await replace.confirm()).toBe(true);
  await expect(replace(mine)).rejects.toThrow('Assigned by somebody else in the meantime: Guided strength');
  expect(ask).not.toHaveBeenCalled();

  expect(await replace.confirm()).toBe(true);
  expect(ask).toHaveBeenCalledTimes(1);
  app.network.lose('SaveUserTrainingProgram');
  await replace(mine);
  expect((await load(userId))?.name).toBe('Mine');
});

test('what another form of this phone has brought meanwhile is nobody else’s', async () => {
  const userId = await findUserId('Noor Haddad');
  const { id } = (await load(userId))!;
  const make = (origin?: TrainingProgram) => called(userId, `After ${origin?.name}`);
  // Both forms start from the same id. The second finds an id that it doesn't expect, but
  // recognises what the first has just given and makes its own from that, hence 'After ' twice.
  const forms = [replaceProgramme(userId, id), replaceProgramme(userId, id)];
  await Promise.all(forms.map((replace) => replace(make)));
  expect((await load(userId))?.name).toBe('After After Guided strength');
});

test('what a colleague assigns while a try gets lost is not taken for its programme', async () => {
  const userId = await findUserId('Noor Haddad');
  const replace = replaceProgramme(userId, (await load(userId))?.id);
  // This try brings nothing of its own: the colleague's programme arrives instead, and the outcome
  // counts as unknown. Finding some new programme must not be enough to call the try a success.
  const lost = async () => {
    await createProgramme(userId, named("A colleague's"));
    throw new PlatformError('', { isOutcomeUnknown: true });
  };
  await expect(replace(() => ({ ...called(userId, 'Mine'), send: lost }))).rejects.toThrow();
  await expect(replace(() => called(userId, 'Mine'))).rejects.toThrow();
  expect((await load(userId))?.name).toBe("A colleague's");
});

test('while the line is dead nobody knows; every screen hears of a save once it is back', async () => {
  const userId = await findUserId('Noor Haddad');
  const updated = jest.fn();
  EventAggregatorService.subscribeUserTrainingProgramUpdated(updated);
  app.network.lose('SaveUserTrainingProgram');
  const answer = app.network.hold('SaveUserTrainingProgram');
  const saving = expect(changeProgramme(userId, named('Spring'))).rejects.toThrow();
  await waitFor(() => expect(app.network.sentTo('SaveUserTrainingProgram')).toHaveLength(1));
  // Cut after the save was sent: the reading before it has to work, and the one that would look up
  // the lost answer must fail.
  const repair = app.network.cut('GetUserTrainingProgram');
  answer();
  await saving;
  expect(updated).not.toHaveBeenCalled();
  repair();
  // The save had worked, which is found out some time after the line is back; hence the long wait.
  await waitFor(() => expect(updated).toHaveBeenCalledTimes(1), { timeout: 10_000 });

  await changeProgramme(userId, named('Spring'));
  expect(app.network.sentTo('SaveUserTrainingProgram')).toHaveLength(1);
});

test('a second try is only the first one again if it asks for the same, and spares what a colleague has assigned', async () => {
  const userId = await findUserId('Noor Haddad');
  // The counts run on over the rounds. Round one: the lost try sends 1, and the second finds its
  // programme there. Round two: the lost try is the 2nd, and 'Beginner' replaces it as the 3rd.
  // Round three: the colleague's is the 4th, and the second try rejects without sending.
  for (const [arrived, second, sent] of [
    ['Advanced', 'Advanced', 1],
    ['Advanced', 'Beginner', 3],
    ['Of a colleague', 'Beginner', 4],
  ] as const) {
    const replace = replaceProgramme(userId, (await load(userId))?.id);
    let repair = () => {};
    const lost = async () => {
      await createProgramme(userId, named(arrived));
      repair = app.network.cut('GetUserTrainingProgram');
      throw new PlatformError('', { isOutcomeUnknown: true });
    };
    await expect(replace(() => ({ ...called(userId, 'Advanced'), send: lost }))).rejects.toThrow();
    repair();
    const isOurs = arrived === 'Advanced';
    const trying = replace(() => called(userId, second));
    await (isOurs ? trying : expect(trying).rejects.toThrow());
    expect((await load(userId))?.name).toBe(isOurs ? second : arrived);
    expect(app.network.sentTo('SaveUserTrainingProgram')).toHaveLength(sent);
  }
});

test('whoever may not manage programmes changes none', async () => {
  const userId = await findUserId('Noor Haddad');
  jest.spyOn(RepositoryService, 'loggedStaffHasPermission').mockReturnValue(false);
  // The permission is checked before the work of the save starts, so the programme isn't even read
  // for it.
  await expect(changeProgramme(userId, named('Spring'))).rejects.toThrow();
  expect(app.network.sentTo('SaveUserTrainingProgram')).toEqual([]);
});
