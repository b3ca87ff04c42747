import { EventAggregatorService } from '@/services/EventAggregatorService';
import {
  askForPerformedWorkout,
  askForPlannedSession,
  askForRunningWorkout,
} from '@/services/workouts/askForWorkout';
import { PlatformError, sessions } from '@/services/PlatformError';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { whileUsed } from '@/services/whileUsed';

import { askForAddedExercise } from './addedExercise';
import { keepUpToDate } from './keepUpToDate';
import { OpenWorkout } from './OpenWorkout';
import { takeRunningWorkout } from './runningWorkout';
import type { RunningWorkout, Workout } from './Workout';

type Records = Map<string, OpenWorkout>;

/** Those of who is signed in, by facility. They wait for their owner to come back there; a sign-out ends them. */
let recordsOf = new Map<string | undefined, Records>();
let owner = sessions.count;

/** By their names. */
function getRecords(): Records {
  const { facilityId } = RepositoryService.session;
  if (owner !== sessions.count) recordsOf = new Map();
  owner = sessions.count;
  const records = recordsOf.get(facilityId) ?? new Map<string, OpenWorkout>();
  recordsOf.set(facilityId, records);
  return records;
}

/** For as long as a screen shows them. */
const followers = new WeakMap<OpenWorkout, () => () => void>();

/** The record of a workout, which is made when it is first asked for. */
export const findOpenWorkout = (workout: Workout): OpenWorkout => findRecord(getRecords(), workout);

function findRecord(records: Records, workout: Workout): OpenWorkout {
  const name = getName(workout);
  const record = records.get(name) ?? createRecord(records, workout);
  records.set(name, record);
  return record;
}

export function followWorkout(record: OpenWorkout): () => void {
  const stop = followers.get(record)!();
  // Where others have followed it for a while, whoever begins to look sees how it is now
  if ('running' in record.workout && !record.getCurrent().isLoading) void record.readAgain();
  return stop;
}

function getName(workout: Workout): string {
  const { userId } = workout;
  if ('planned' in workout) return `planned ${userId} ${workout.planned}`;
  if ('performed' in workout) return `performed ${userId} ${workout.performed} ${workout.day}`;
  return 'adding' in workout
    ? `adding ${userId} ${workout.adding} ${workout.to}`
    : `running ${userId} ${workout.running}`;
}

function createRecord(records: Records, workout: Workout): OpenWorkout {
  const record = 'running' in workout ? createRunning(records, workout) : createOther(records, workout);
  const follow = whileUsed(() => {
    const stop = keepUpToDate(record);
    return () => {
      stop();
      const { hasEnded, isLoading } = record.getCurrent();
      // A planned or running workout stays: it may hold changes that the platform doesn't have, or turn out to run now
      if ('performed' in workout || 'adding' in workout || (hasEnded && !isLoading)) forget(records, record);
    };
  });
  followers.set(record, follow);
  return record;
}

function forget(records: Records, record: OpenWorkout): void {
  for (const [name, known] of records) if (known === record) records.delete(name);
}

/** Nothing is asked for in the name of who comes after the owner, or in the facility that they have gone to. */
function requireOwner(records: Records): void {
  if (getRecords() !== records) throw new PlatformError('', { isOfEndedSession: true });
}

/** A record never passes to another workout: whichever runs next gets one of its own. */
function createRunning(records: Records, workout: RunningWorkout): OpenWorkout {
  const { userId } = workout;
  const current = { userId, running: true } as const;
  return new OpenWorkout(
    workout,
    async () => {
      requireOwner(records);
      return askForRunningWorkout(userId);
    },
    (record, running) => {
      const wasRunning = !!record.getCurrent().session && !record.getCurrent().hasEnded;
      const isThisOne = takeRunningWorkout(record, running);
      if (running?.idCr === undefined) return;
      if (isThisOne) records.set(getName({ userId, running: running.idCr }), record);
      else if (findRecord(records, current) === record) {
        records.delete(getName(current));
        const next = findRecord(records, current);
        next.begin(running);
        records.set(getName({ userId, running: running.idCr }), next);
        if (wasRunning) EventAggregatorService.publishUserWorkoutSessionStarted(userId, running.id);
      }
    },
  );
}

function createOther(records: Records, workout: Exclude<Workout, RunningWorkout>): OpenWorkout {
  const { userId } = workout;
  const ask = async () => {
    requireOwner(records);
    if ('planned' in workout) return askForPlannedSession(userId, workout.planned);
    if ('performed' in workout) return askForPerformedWorkout(userId, workout.performed, workout.day);
    return askForAddedExercise(workout, record, findRecord(records, { userId, running: workout.to }));
  };
  const record: OpenWorkout = new OpenWorkout(workout, ask, (_, session) => {
    if (!session) return;
    if (record.getCurrent().session) record.dispatch({ type: 'loaded', session });
    else record.begin(session);
  });
  return record;
}
