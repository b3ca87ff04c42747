/*
 * Checks how a performed free workout turns into a session for a programme, and how that session
 * is added. The fixture has one exercise for each outcome: the first has a kept prescription, the
 * second has no sets, and the third has only what was performed. The kept prescription is written
 * anew before each test, since a successful addition deletes it. Loading and saving the programme
 * are mocked to choose the answers, while the snapshot goes through the repository's own methods.
 */
import type { WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { ApiResponse } from '@/services/repository/ApiResponse';
import { mapGetUserTrainingProgramResponse } from '@/services/repository/mappers/training/program';
import { mapTrainingProgramWorkoutSession } from '@/services/repository/mappers/training/session';
import { exercise, session, values } from '@/services/repository/mappers/training/testing/platformTraining';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { addWorkoutSessionToTrainingProgram, getWorkoutSessionFromPerformed } from './performedWorkouts';

/**
 * Filling a real instance keeps the methods and defaults of the class for whatever the test leaves
 * out.
 */
const answer = <Data>(response: Partial<ApiResponse<Data>>) =>
  Object.assign(new ApiResponse<Data>(), response);

/**
 * Each number becomes one step: `performed('row', 12, 11)` has two. `performed('plank')` has none,
 * so its recovered prescription has no steps either and the filter drops the item.
 */
const performed = (name: string, ...sets: number[]) =>
  exercise(undefined, {
    physicalActivityShortName: name,
    status: 'Added',
    strategy: 'Free',
    targetType: 'IsoReps',
    performedPhysicalActivity: {
      data: { steps: sets.map((IsoReps) => ({ data: values({ IsoReps }) })) },
    },
  });

/** A free workout has no prescriptions: the phone knows that of the squats alone. */
const workout = mapTrainingProgramWorkoutSession({
  ...session('free', performed('squat', 10), performed('plank'), performed('row', 12, 11)),
  sessionType: 'Free',
});

/**
 * The 15 differs from the 10 that were performed, so the result tells which of the two sources was
 * used.
 */
const prescribedSteps = [{ id: '1', properties: [{ ...values({ IsoReps: 15 })[0]!, id: '2' }] }];

beforeEach(async () => {
  const squat = workout.workoutItems[0]!.physicalActivities[0]!;
  const prescribed = { availableStrategies: [], availableTargets: [], constraints: [], properties: [] };
  await RepositoryService.setInProgressUserWorkoutItemsPrescribed('ann', {
    workoutItems: [
      { physicalActivities: [{ ...squat, prescribed: { ...prescribed, steps: prescribedSteps } }] },
    ],
  });
});
afterEach(() => jest.restoreAllMocks());

const snapshot = () => RepositoryService.getInProgressUserWorkoutItemsPrescribed('ann');

/**
 * One row for each item, the title first and then a value for each step, as in `['row', 12, 11]`.
 */
const repetitions = ({ workoutItems }: WorkoutSession) =>
  workoutItems.map(({ title, physicalActivities: [exercise] }) => [
    title,
    ...exercise!.prescribed!.steps.map((step) => step.properties[0]!.displayValue),
  ]);

test('a performed workout becomes a session: as prescribed, else as performed, without what has no sets', async () => {
  const made = await getWorkoutSessionFromPerformed('ann', workout);
  expect(made).toMatchObject({ id: 'free', type: 'Generic', name: 'Workout 1' });
  expect(repetitions(made)).toEqual([
    ['squat', 15],
    ['row', 12, 11],
  ]);
  // The workout is shared by the tests here, so the prescription has to go into a copy.
  expect(workout.workoutItems[0]!.physicalActivities[0]!.prescribed).toBeUndefined();
});

test('it is added to the programme as the last session; until that has worked the phone keeps what it knows', async () => {
  const notices = jest.fn();
  NotificationService.registerAlert({ addNotification: notices });
  const updated = jest.fn();
  EventAggregatorService.subscribeUserTrainingProgramUpdated(updated);
  const program = mapGetUserTrainingProgramResponse({
    userTrainingProgramDetails: { id: 'p', workoutSessions: [session('1'), session('2')] },
  });
  jest.spyOn(RepositoryService, 'loggedStaffHasPermission').mockReturnValue(true);
  jest.spyOn(RepositoryService, 'getUserTrainingProgramMapped').mockResolvedValue(answer({ data: program }));
  const save = jest.spyOn(RepositoryService, 'saveUserTrainingProgram');
  const add = () => addWorkoutSessionToTrainingProgram('ann', 'contact', workout);

  // This answer arrives, but with errors. It has to end in the `catch` all the same, which comes
  // before the snapshot is deleted.
  save.mockResolvedValueOnce(answer({ errors: [{ errorMessage: 'Not yours' }] }));
  expect(await add()).toBe(false);
  expect(notices).toHaveBeenCalledWith(expect.objectContaining({ title: 'Not yours', variant: 'error' }));
  expect(await snapshot()).toBeDefined();

  save.mockResolvedValueOnce(answer({ data: { userTrainingProgramId: 'p' } }));
  expect(await add()).toBe(true);
  // The second call of `save`, and of that the second argument. The loaded programme has two
  // sessions, so the new one is named with 2 + 1 = 3.
  const sessions = save.mock.calls[1]![1].workoutSessions;
  expect(sessions.map(({ name }) => name)).toEqual(['Day 1', 'Day 2', 'Workout 3']);
  // The session gets an id of its own, which `addedAs` keeps for further tries with the same
  // workout.
  expect(sessions[2]!.id).not.toBe('free');
  expect(await snapshot()).toBeUndefined();
  // Two tries, one event: the refused save announces nothing.
  expect(updated).toHaveBeenCalledTimes(1);
});
