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
import type { Workout } from './Workout';

interface Entry {
  record: OpenWorkout;
  /** For as long as a screen shows it. */
  follow: () => () => void;
}

/** By their names. They belong to who is signed in, and to the facility: after a change of either there are none. */
let entries = new Map<string, Entry>();
let requireSession = () => {};

function findEntry(workout: Workout): Entry {
  try {
    requireSession();
  } catch {
    entries = new Map();
  }
  if (!entries.size) requireSession = holdSession();
  const name = getName(workout);
  const entry = entries.get(name) ?? createEntry(workout, () => entries.delete(name));
  entries.set(name, entry);
  return entry;
}

/** The record of a workout, which is made when it is first asked for. */
export const openWorkout = (workout: Workout): OpenWorkout => findEntry(workout).record;

export const followWorkout = (workout: Workout): (() => void) => findEntry(workout).follow();

function getName(workout: Workout): string {
  const { userId } = workout;
  if ('planned' in workout) return `planned ${userId} ${workout.planned}`;
  if ('performed' in workout) return `performed ${userId} ${workout.performed} ${workout.day}`;
  return 'adding' in workout ? `adding ${userId} ${workout.adding}` : `running ${userId}`;
}

function createEntry(workout: Workout, forget: () => void): Entry {
  const record = createRecord(workout);
  const follow = whileUsed(() => {
    const stop = keepUpToDate(record);
    return () => {
      stop();
      // Of the others something may be unsent
      if ('performed' in workout || 'adding' in workout || record.getCurrent().hasEnded) forget();
    };
  });
  return { record, follow };
}

function createRecord(workout: Workout): OpenWorkout {
  const { userId } = workout;
  if ('running' in workout)
    return new OpenWorkout(workout, () => askForRunningWorkout(userId), takeRunningWorkout);
  const ask = () => {
    if ('planned' in workout) return askForPlannedSession(userId, workout.planned);
    if ('performed' in workout) return askForPerformedWorkout(userId, workout.performed, workout.day);
    return askForAddedExercise(workout, openWorkout({ userId, running: true }));
  };
  return new OpenWorkout(workout, ask, (record, session) => {
    if (!session) return;
    if (record.getCurrent().session) record.dispatch({ type: 'loaded', session });
    else record.begin(session);
  });
}
