/*
 * Checks the records of running workouts, prescriptions and timers through `RepositoryService`,
 * against real persisted items and a clock that stands still. The cases cover changes started
 * together, prescriptions carried over between snapshots, damaged data and the daily clean-up.
 * Each test begins with empty storage and the same facility, so they do not depend on their order.
 */
import type { InProgressWorkout } from '@/services/domain/training';
import { RepositoryService } from '@/services/repository/RepositoryService';

const now = new Date(2026, 4, 12, 10, 30);
/**
 * Counts from the fixed `now`, not from the clock as moved by a test. A negative number lies
 * ahead: `hoursAgo(-23)` is 23 hours after `now`.
 */
const hoursAgo = (hours: number) => new Date(now.getTime() - hours * 3_600_000);

const workoutOf = (userId: string): InProgressWorkout => ({
  userId,
  contactId: `contact of ${userId}`,
  expertiseLevel: 2,
  hasTrainingProgram: true,
});

const exercise = (id: string, position: number, target?: string) => ({
  physicalActivities: [{ id, position, prescribed: target ? { target, steps: [] } : undefined }],
});

beforeEach(() => {
  localStorage.clear();
  RepositoryService.session.facilityId = 'club';
  // `nextTick` and `queueMicrotask` stay real so that code waiting on them goes on without the
  // timers being advanced.
  jest.useFakeTimers({ now, doNotFake: ['nextTick', 'queueMicrotask'] });
});
afterEach(() => jest.useRealTimers());

test('workouts that start and end at the same moment all count', async () => {
  // Deleting from nothing must write nothing: the record stays undefined and does not become an
  // empty list.
  await RepositoryService.deleteInProgressUserWorkout('nobody');
  expect(await RepositoryService.getInProgressWorkoutsData()).toBeUndefined();

  // None of these waits for another, so they pass only if each change sees the result of the one
  // before. Ann's second entry replaces her first and moves behind Bob; Bob is then deleted, and
  // the later change to him must not bring him back.
  await Promise.all([
    RepositoryService.setInProgressUserWorkout(workoutOf('ann')),
    RepositoryService.setInProgressUserWorkout(workoutOf('bob')),
    RepositoryService.setInProgressUserWorkout({ ...workoutOf('ann'), hasTrainingProgram: false }),
    RepositoryService.setInProgressUserWorkout(workoutOf('cleo')),
    RepositoryService.deleteInProgressUserWorkout('bob'),
    RepositoryService.changeInProgressUserWorkout('bob', (workout) => ({ ...workout, workoutName: 'Legs' })),
    RepositoryService.changeInProgressUserWorkout('cleo', (workout) => ({ ...workout, workoutName: 'Arms' })),
  ]);
  expect(await RepositoryService.getInProgressWorkoutsData()).toEqual([
    { ...workoutOf('ann'), hasTrainingProgram: false },
    { ...workoutOf('cleo'), workoutName: 'Arms' },
  ]);

  // The facility is part of the key, so the workouts just saved are out of sight here.
  RepositoryService.session.facilityId = 'other club';
  expect(await RepositoryService.getInProgressWorkoutsData()).toBeUndefined();
});

test('an exercise that has lost its prescription keeps the earlier one, also where another phone has moved it on', async () => {
  const save = (...workoutItems: ReturnType<typeof exercise>[]) =>
    RepositoryService.setInProgressUserWorkoutItemsPrescribed('ann', { workoutItems });
  await save(exercise('walk', 1, 'Duration'), exercise('row', 3, 'Calories'));
  // Row has moved from position 3 to 4 and must still get "Calories". Walk at 5 gets nothing, as
  // the earlier walk is still at position 1; plank and squat never had a prescription and drop
  // out.
  const others = [exercise('plank', 2), exercise('squat', 3), exercise('row', 4), exercise('walk', 5)];
  await save(exercise('walk', 1, 'HDistance'), ...others);

  const snapshot = await RepositoryService.getInProgressUserWorkoutItemsPrescribed('ann');
  expect(snapshot?.items.map(({ position, prescribed }) => [position, prescribed.target])).toEqual([
    [1, 'HDistance'],
    [4, 'Calories'],
  ]);
});

test('a paused timer comes back as it was; a damaged one counts as none', async () => {
  const timer = { startTime: now, isPausedAtSeconds: 42, duration: 90 };
  await RepositoryService.setTimerData('workout', timer);
  expect(await RepositoryService.getTimerData('workout')).toEqual(timer);

  // Written past `setTimerData`, which could not produce broken JSON, so the key must match the
  // one that it builds.
  await RepositoryService.session.persistItem('timerData_workout', '{"startTime":');
  expect(await RepositoryService.getTimerData('workout')).toBeUndefined();
});

test('records older than a day are cleaned up, at most once a day', async () => {
  const keep = async (hours: number) => {
    const startTime = hoursAgo(hours);
    await RepositoryService.setTimerData(`${hours}`, { startTime, isPausedAtSeconds: null, duration: 60 });
    // Persisted directly because the regular setter stamps the current time and could not make an
    // old snapshot.
    const snapshot = JSON.stringify({ date: startTime.toISOString(), items: [] });
    await RepositoryService.session.persistItem(
      `inProgressUserWorkoutItemsPrescribed_club_${hours}`,
      snapshot,
    );
  };
  const cleanUp = async () => {
    await RepositoryService.deleteStaleWorkoutTimers();
    await RepositoryService.deleteStaleInProgressUserWorkoutPrescribed();
    const keys = await RepositoryService.session.getAllPersistedItemsKeys();
    // The test's records end in their number of hours, the keys that note the last check in a
    // letter; this leaves the latter out.
    return keys.filter((key) => /\d$/.test(key)).sort();
  };
  await keep(23);
  await keep(25);
  expect(await cleanUp()).toEqual(['inProgressUserWorkoutItemsPrescribed_club_23', 'timerData_23']);

  // With 23 hours gone since the last clean-up, the next one is skipped and all four records stay.
  // After 25 hours it runs, and by then even the younger pair is 48 hours old.
  await keep(25);
  jest.setSystemTime(hoursAgo(-23));
  expect(await cleanUp()).toHaveLength(4);
  jest.setSystemTime(hoursAgo(-25));
  expect(await cleanUp()).toEqual([]);
});
