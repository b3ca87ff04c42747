import { EventAggregatorService } from '@/services/EventAggregatorService';
import {
  askForPerformedWorkout,
  askForPlannedSession,
  askForRunningWorkout,
} from '@/services/workouts/askForWorkout';
import { holdSession } from '@/services/repository/savesInTurn';

import { askForAddedExercise } from './addedExercise';
import { keepUpToDate } from './followWorkout';
import { OpenWorkout } from './OpenWorkout';
import { takeRunningWorkout } from './runningWorkout';
import { whileUsed } from './whileUsed';
import type { RunningWorkout, Workout } from './Workout';

/** By their names. They belong to who is signed in, and to the facility: after a change of either there are none. */
let records = new Map<string, OpenWorkout>();
let requireSession = () => {};

/** For as long as a screen shows them. */
const followers = new WeakMap<OpenWorkout, () => () => void>();

/** The record of a workout, which is made when it is first asked for. */
export function openWorkout(workout: Workout): OpenWorkout {
  try {
    requireSession();
  } catch {
    records = new Map();
  }
  if (!records.size) requireSession = holdSession();
  const name = getName(workout);
  const record = records.get(name) ?? createRecord(workout);
  records.set(name, record);
  return record;
}

export const followWorkout = (record: OpenWorkout): (() => void) => followers.get(record)!();

function getName(workout: Workout): string {
  const { userId } = workout;
  if ('planned' in workout) return `planned ${userId} ${workout.planned}`;
  if ('performed' in workout) return `performed ${userId} ${workout.performed} ${workout.day}`;
  return 'adding' in workout
    ? `adding ${userId} ${workout.adding} ${workout.to}`
    : `running ${userId} ${workout.running}`;
}

function createRecord(workout: Workout): OpenWorkout {
  const record = 'running' in workout ? createRunning(workout) : createOther(workout);
  const follow = whileUsed(() => {
    const stop = keepUpToDate(record);
    return () => {
      stop();
      // A planned or running workout stays: it may hold changes that the platform doesn't have
      if ('performed' in workout || 'adding' in workout || record.getCurrent().hasEnded) forget(record);
    };
  });
  followers.set(record, follow);
  return record;
}

function forget(record: OpenWorkout): void {
  for (const [name, known] of records) if (known === record) records.delete(name);
}

/** A record never passes to another workout: whichever runs next gets one of its own. */
function createRunning(workout: RunningWorkout): OpenWorkout {
  const { userId } = workout;
  const current = { userId, running: true } as const;
  return new OpenWorkout(
    workout,
    () => askForRunningWorkout(userId),
    (record, running) => {
      const wasRunning = !!record.getCurrent().session && !record.getCurrent().hasEnded;
      const isThisOne = takeRunningWorkout(record, running);
      if (running?.idCr === undefined) return;
      if (isThisOne) records.set(getName({ userId, running: running.idCr }), record);
      else if (openWorkout(current) === record) {
        records.delete(getName(current));
        const next = openWorkout(current);
        next.begin(running);
        records.set(getName({ userId, running: running.idCr }), next);
        if (wasRunning) EventAggregatorService.publishUserWorkoutSessionStarted(userId, running.id);
      }
    },
  );
}

function createOther(workout: Exclude<Workout, RunningWorkout>): OpenWorkout {
  const { userId } = workout;
  const ask = () => {
    if ('planned' in workout) return askForPlannedSession(userId, workout.planned);
    if ('performed' in workout) return askForPerformedWorkout(userId, workout.performed, workout.day);
    return askForAddedExercise(workout, record, openWorkout({ userId, running: workout.to }));
  };
  const record: OpenWorkout = new OpenWorkout(workout, ask, (_, session) => {
    if (!session) return;
    if (record.getCurrent().session) record.dispatch({ type: 'loaded', session });
    else record.begin(session);
  });
  return record;
}
