import { waitFor } from '@testing-library/react-native';

import { openPlatform } from '../../../sandbox/openPlatform';

import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PlatformError } from '@/services/PlatformError';
import { knownRows } from '@/services/domain/testing/knownRows';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import {
  changeProgramme,
  createProgramme,
  inSession,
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
  expect(after.workoutSessions[0]!.workoutItems).toEqual(second.workoutItems);
  expect(updated).toHaveBeenCalledTimes(3);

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

test('a new programme replaces the one that it was meant to replace, once, and no other', async () => {
  const userId = await findUserId('Noor Haddad');
  const create = () => createProgramme(userId, named('Mine'));
  await expect(replaceProgramme(userId, undefined)('Mine', create)).rejects.toThrow();

  const replace = replaceProgramme(userId, (await load(userId))?.id);
  app.network.lose('SaveUserTrainingProgram');
  await replace('Mine', create);
  expect((await load(userId))?.name).toBe('Mine');
});

test('while the line is dead nobody knows; every screen hears of a save once it is back', async () => {
  const userId = await findUserId('Noor Haddad');
  const updated = jest.fn();
  EventAggregatorService.subscribeUserTrainingProgramUpdated(updated);
  app.network.lose('SaveUserTrainingProgram');
  const answer = app.network.hold('SaveUserTrainingProgram');
  const saving = expect(changeProgramme(userId, named('Spring'))).rejects.toThrow();
  await waitFor(() => expect(app.network.sentTo('SaveUserTrainingProgram')).toHaveLength(1));
  const repair = app.network.cut('GetUserTrainingProgram');
  answer();
  await saving;
  expect(updated).not.toHaveBeenCalled();
  repair();
  await waitFor(() => expect(updated).toHaveBeenCalledTimes(1), { timeout: 10_000 });

  await changeProgramme(userId, named('Spring'));
  expect(app.network.sentTo('SaveUserTrainingProgram')).toHaveLength(1);
});

test('a second try is only the first one again if it asks for the same, and spares what a colleague has assigned', async () => {
  const userId = await findUserId('Noor Haddad');
  const create = (name: string) => () => createProgramme(userId, named(name));
  for (const [arrived, second, sent] of [
    ['Advanced', 'Advanced', 1],
    ['Advanced', 'Beginner', 3],
    ['Of a colleague', 'Beginner', 4],
  ] as const) {
    const replace = replaceProgramme(userId, (await load(userId))?.id);
    let repair = () => {};
    const lost = async () => {
      await create(arrived)();
      repair = app.network.cut('GetUserTrainingProgram');
      throw new PlatformError('', { isOutcomeUnknown: true });
    };
    await expect(replace('Advanced', lost, 'Advanced')).rejects.toThrow();
    repair();
    const isOurs = arrived === 'Advanced';
    const trying = replace(second, create(second), second);
    await (isOurs ? trying : expect(trying).rejects.toThrow());
    expect((await load(userId))?.name).toBe(isOurs ? second : arrived);
    expect(app.network.sentTo('SaveUserTrainingProgram')).toHaveLength(sent);
  }
});

test('whoever may not manage programmes changes none', async () => {
  const userId = await findUserId('Noor Haddad');
  jest.spyOn(RepositoryService, 'loggedStaffHasPermission').mockReturnValue(false);
  await expect(changeProgramme(userId, named('Spring'))).rejects.toThrow();
  expect(app.network.sentTo('SaveUserTrainingProgram')).toEqual([]);
});
