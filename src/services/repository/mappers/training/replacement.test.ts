/*
 * Checks how a prepared exercise becomes a workout item, alone or in a group with rounds, and what
 * it takes over from the exercise it replaces. All tests go through replace, which lays their
 * changes over copies of one exercise and one request, so that no test affects another.
 */
import type { WorkoutItemRequest } from '@/services/domain/trainingRequests';

import { mapPhysicalActivity } from './activity';
import type { PhysicalActivityExe } from './records';
import { mapGetUserTrainingProgramWorkoutItemResponse } from './replacement';
import { exercise, sets, values } from './testing/platformTraining';

/**
 * The mapper reads rounds, physicalActivity and extData from a request. None is set here, so by
 * default the exercise stands alone and inherits nothing.
 */
const request: WorkoutItemRequest = {
  physicalActivityId: 'squat',
  workloadType: 'Absolute',
  addInGroup: true,
};

const exe: PhysicalActivityExe = {
  physicalActivityId: 'squat',
  name: 'Rack: Squat',
  equipmentName: 'Rack',
  targetProperty: 'IsoReps',
  steps: sets({ IsoReps: 12 }),
};

/**
 * The merge is shallow: steps given by a test replace the whole list of the base exercise.
 */
const replace = (changes: Partial<PhysicalActivityExe>, details: Partial<WorkoutItemRequest> = {}) =>
  mapGetUserTrainingProgramWorkoutItemResponse({ ...exe, ...changes }, { ...request, ...details })
    .workoutItem;

// With steps of 12 and 8, the first two rounds take one each and the last one is repeated for
// rounds three and four. Without steps, the whole exercise counts as one round and is repeated
// three times.
test.each([
  ['one step', { steps: sets({ IsoReps: 12 }) }, [12, 12, 12, 12]],
  ['a step for some rounds', { steps: sets({ IsoReps: 12 }, { IsoReps: 8 }) }, [12, 8, 8, 8]],
  ['values of the whole exercise', { steps: [], properties: values({ Duration: 5 }) }, [5, 5, 5, 5]],
])('in a group of four rounds, %s fills them all', (_, changes, expected) => {
  const rounds = replace(changes, { rounds: 4 }).physicalActivities[0]!.prescribed!.rounds!;
  expect(rounds.map(({ properties }) => properties[0]!.displayValue)).toEqual(expected);
  // Added rounds need ids of their own, even though their values are copies.
  expect(new Set(rounds.map(({ id }) => id)).size).toBe(4);
});

test('what only the replaced exercise knows is kept', () => {
  const replaced = mapPhysicalActivity({
    ...exercise({}, { notes: 'Slowly', equalRoundsWorkloads: true, isAvailable: true }),
    position: 5,
  });
  const extData = { kvc_default_rep_duration: '4' };
  const kept = { equalRoundsWorkloads: true, isAvailable: true, extData };
  expect(replace({}, { physicalActivity: replaced, extData })).toMatchObject({
    title: 'Squat',
    physicalActivities: [{ ...kept, instructions: 'Slowly' }],
  });
  // Notes of the new exercise win over those of the replaced one, in a group as well.
  const withNotes = replace({ notes: 'Deep' }, { physicalActivity: replaced, rounds: 2 });
  expect(withNotes.physicalActivities[0]!.instructions).toBe('Deep');
});

test('rules and targets come in a form of their own', () => {
  const { prescribed } = replace({
    steps: [
      { properties: [{ ...values({ IsoWeight: 20 })[0]!, measurementUnitFormat: 'FrmtSingle1Digit' }] },
    ],
    properties: values({ Level: 3 }),
    executionProperties: values({ ExecutionMode: 1 }),
    constraints: [
      { constraintType: 'WeightStack', physicalProperty: 'IsoWeight', weightStack: { canSetZeroLoad: true } },
      {
        constraintType: 'FinitSet',
        physicalProperty: 'Level',
        finiteSet: { displayFinitSetValues: [{ displayValue: 'Easy', valueId: 1 }] },
      },
    ],
    targets: ['HDistance', 'Power'],
  }).physicalActivities[0]!;
  // The weight rule finds its unit format in the first step. Level is a value of the whole
  // exercise, which is not searched when that step has a list, so its format stays undefined.
  // HDistance becoming "Distance" shows that target names are translated.
  expect(prescribed).toMatchObject({
    constraints: [
      {
        type: 'WeightStack',
        weightStack: { canSetZeroLoad: true },
        measurementUnitFormat: 'FrmtSingle1Digit',
      },
      { type: 'FinitSet', finiteSet: [{ label: 'Easy', value: 1 }], measurementUnitFormat: undefined },
    ],
    properties: [{ physicalProperty: 'Level' }, { physicalProperty: 'ExecutionMode' }],
    availableTargets: [{ displayName: 'Distance' }, { displayName: 'Power' }],
  });
});
