import { openPlatform } from '../../../sandbox/openPlatform';

import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PlatformError } from '@/services/PlatformError';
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
  const [first, second] = before.workoutSessions;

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
  expect(after.workoutSessions[0].workoutItems).toEqual(second.workoutItems);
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
  await expect(replaceProgramme(userId, undefined)(create)).rejects.toThrow();

  const replace = replaceProgramme(userId, (await load(userId))?.id);
  app.network.lose('SaveUserTrainingProgram');
  await replace(create);
  expect((await load(userId))?.name).toBe('Mine');
});

test('when nobody can tell whether a programme was replaced, the next try finds out', async () => {
  const userId = await findUserId('Noor Haddad');
  const replace = replaceProgramme(userId, (await load(userId))?.id);
  let repair = () => {};
  const renew = jest.fn(async () => {
    repair = app.network.refuse('GetUserTrainingProgram');
    throw new PlatformError('', { isOutcomeUnknown: true });
  });
  const create = () => createProgramme(userId, named('Mine')).then(renew);
  await expect(replace(create)).rejects.toThrow();
  repair();
  await replace(create);
  expect(renew).toHaveBeenCalledTimes(1);
  expect((await load(userId))?.name).toBe('Mine');
});

test('whoever may not manage programmes changes none', async () => {
  const userId = await findUserId('Noor Haddad');
  jest.spyOn(RepositoryService, 'loggedStaffHasPermission').mockReturnValue(false);
  await expect(changeProgramme(userId, named('Spring'))).rejects.toThrow();
  expect(app.network.sentTo('SaveUserTrainingProgram')).toEqual([]);
});
