/*
 * Turns the fields of a request into the programme, sessions, exercises and loads that the
 * training records hold, and refuses what does not fit together. Reading goes from the outside in,
 * each level handing its nested fields to the reader below. Positions are checked for gaps and
 * repeats before the lists are put in order, because groups refer to exercises by position. Load
 * and exercise can also be read on their own, without the check on the positions of steps.
 */
import type { Fields } from '../../http/Fields';
import { refuse } from '../../http/Refusal';
import { findExercise } from '../../world/training/exercises';
import { properties } from '../../world/training/properties';
import type {
  ExerciseGroup,
  Load,
  PrescribedExercise,
  Programme,
  Session,
  Step,
  StepGroup,
  Value,
} from '../../world/training/records';

/** The numbers from `first` on, each of them once: anything else would put values under other exercises. */
function requireSequence(positions: number[], first: number, what: string): void {
  // Sorts a copy, so the caller's array keeps its order. The comparison is by number, as the
  // default would put 10 before 2. From 1 on, 1, 3, 2 passes, while 1, 2, 2 fails at the third
  // place, where 3 is expected. An empty list passes.
  const sorted = [...positions].sort((a, b) => a - b);
  if (sorted.some((position, index) => position !== first + index)) {
    throw refuse.invalid(
      `The positions of the ${what} are not ${first}, ${first + 1} and so on.`,
      'position',
    );
  }
}

function readValue(fields: Fields): Value {
  const name = fields.text('name');
  // Refuses a name that has no entry among the known properties, so no value is kept under an
  // unknown quantity.
  if (!properties[name]) throw refuse.invalid(`There is no quantity "${name}".`, 'name');
  return {
    name,
    um: fields.optionalText('um') ?? '',
    value: fields.plain('value'),
    additionalWeight: fields.plain('additionalWeight'),
  };
}

const readStep = (fields: Fields): Step => ({
  position: fields.number('position'),
  stepData: fields.records('stepData').map(readValue),
  extData: fields.plain('extData'),
  target: fields.optionalText('target'),
  userInstructions: fields.optionalText('userInstructions'),
});

const readStepGroup = (fields: Fields): StepGroup => ({
  name: fields.text('name'),
  position: fields.number('position'),
  stepStart: fields.number('stepStart'),
  stepEnd: fields.number('stepEnd'),
  pictureUrl: fields.optionalText('pictureUrl') ?? '',
  videoUrl: fields.optionalText('videoUrl') ?? '',
  libraryId: fields.optionalText('libraryId') ?? '',
  rounds: fields.optionalNumber('rounds') ?? 1,
});

export function readLoad(fields: Fields): Load {
  // The steps may arrive in another order; they are sorted below by position, so later code can go
  // through the array as it is.
  const steps = fields.records('steps').map(readStep);
  return {
    target: fields.text('target'),
    strategy: fields.optionalText('strategy') ?? '',
    executionMode: fields.optionalText('executionMode') ?? '',
    data: fields.records('data').map(readValue),
    steps: steps.sort((a, b) => a.position - b.position),
    stepGroups: fields.records('stepGroups').map(readStepGroup),
    analitics: fields.plain('analitics'),
  };
}

export function readExercise(fields: Fields): PrescribedExercise {
  const physicalActivityId = fields.text('physicalActivityId');
  // Refusing unknown ids here keeps programmes from pointing to exercises that the library does
  // not have.
  if (!findExercise(physicalActivityId)) throw refuse.notFound('Exercise');
  return {
    physicalActivityId,
    notes: fields.optionalText('notes') ?? '',
    position: fields.number('position'),
    physicalActivityData: readLoad(fields.record('physicalActivityData')),
    extData: fields.plain('extData'),
  };
}

/**
 * Stricter than readExercise: within a programme the steps must run from 0 without gaps. Exercises
 * and workouts count from 1.
 */
function readPrescribedExercise(fields: Fields): PrescribedExercise {
  const exercise = readExercise(fields);
  const { steps } = exercise.physicalActivityData;
  requireSequence(
    steps.map(({ position }) => position),
    0,
    'steps',
  );
  return exercise;
}

/**
 * Each round lists positions of exercises, which arrive as texts: "1", "2" becomes 1, 2. A text
 * that is no number turns into NaN and an empty one into 0. Neither is the position of an
 * exercise, so readSession refuses both.
 */
const readGroup = (fields: Fields): ExerciseGroup => ({
  groupType: fields.text('groupType'),
  name: fields.text('name'),
  position: fields.number('position'),
  restTime: fields.optionalNumber('restTime') ?? 0,
  roundRestTime: fields.optionalNumber('roundRestTime') ?? 0,
  transitionTime: fields.optionalNumber('transitionTime') ?? 0,
  workTime: fields.optionalNumber('workTime') ?? 0,
  targetTime: fields.optionalNumber('targetTime') ?? 0,
  roundTimes: fields.number('roundTimes'),
  rounds: fields.records('rounds').map((round) => round.texts('round').map(Number)),
});

function readSession(fields: Fields): Session {
  const exercises = fields.records('physicalActivities').map(readPrescribedExercise);
  const groups = fields.records('physicalActivitiesGroups').map(readGroup);
  const positions = exercises.map(({ position }) => position);
  // Has to pass before the groups are checked: with each position used once, a number in a group
  // means exactly one exercise.
  requireSequence(positions, 1, 'exercises');
  const grouped = groups.flatMap(({ rounds }) => rounds.flat());
  // The comparison spans all groups and rounds of the session, so an exercise may appear only once
  // in them. Rounds of 1, 2 and 2 give three entries but two distinct ones, and are refused. An
  // exercise that belongs to no group is allowed.
  if (new Set(grouped).size < grouped.length || grouped.some((position) => !positions.includes(position))) {
    throw refuse.invalid('A group names an exercise that is not there, or one twice.', 'rounds');
  }
  return {
    id: fields.text('id'),
    name: fields.text('name'),
    sessionType: fields.text('sessionType'),
    exercises: exercises.sort((a, b) => a.position - b.position),
    groups,
  };
}

export function readProgramme(fields: Fields): Programme {
  const sessions = fields.records('workoutSessions');
  // Checks the order while the sessions are still raw fields, since a Session does not keep its
  // position.
  requireSequence(
    sessions.map((session) => session.number('position')),
    1,
    'workouts',
  );
  // The sessions are sorted before they are read, and from then on their place in the array is
  // their position. Replies number them again from that place.
  return {
    id: fields.text('userTrainingProgramId'),
    name: fields.text('name'),
    description: fields.optionalText('description') ?? '',
    nutritionalTips: fields.optionalText('nutritionalTips') ?? '',
    lifestyleTips: fields.optionalText('lifestyleTips') ?? '',
    pictureUrl: fields.optionalText('pictureUrl') ?? '',
    editMode: fields.text('editMode'),
    progressionsEnabled: fields.flag('progressionsEnabled'),
    specificGoalType: fields.optionalText('specificGoalType'),
    workoutRotationModeType: fields.optionalText('workoutRotationModeType'),
    expertiseLevelType: fields.optionalText('expertiseLevelType'),
    expirationMode: fields.text('expirationMode'),
    expirationValue: fields.number('expirationValue'),
    targetWorkouts: fields.number('targetWorkoutPerWeek'),
    sessions: sessions.sort((a, b) => a.number('position') - b.number('position')).map(readSession),
  };
}
