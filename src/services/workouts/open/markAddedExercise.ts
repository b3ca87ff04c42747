import { WorkoutSessionType } from '@/services/domain/training';
import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import { PlatformError } from '@/services/PlatformError';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findExercise, findPlace, updateExercise } from '@/services/training/session/exercises';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';

import { sendAsDone } from './markPositions';
import { sendNotes } from './notes';
import type { OpenWorkout } from './OpenWorkout';

/** Whose marking has gone out once: nobody may know whether it arrived. */
const sent = new WeakSet<OpenWorkout>();

/** Makes an exercise that only the phone knows part of the running workout, as a done one. */
export async function markAddedExercise(added: OpenWorkout, running: OpenWorkout): Promise<WorkoutSession> {
  await running.load();
  const before = getSession(running);
  const exercise = getSession(added).workoutItems[0].physicalActivities[0];
  const there = findExercise(before, exercise.position);
  const isThere = there?.id === exercise.id && sent.has(added);
  // A connected machine may have taken the place meanwhile
  const position =
    there && !isThere ? getWorkoutSessionPhysicalActivityToAddPosition(before) : exercise.position;
  if (position !== exercise.position) placeAt(added, position);

  if (!isThere) {
    sent.add(added);
    // Whether it has arrived, the workout tells
    await sendAsDone(running, { ...exercise, position }, position, undefined, true).catch(() => {});
  }
  await running.load();
  const after = getSession(running);
  if (findExercise(after, position)?.id !== exercise.id) throw new PlatformError();
  if (after.type === WorkoutSessionType.Free) await keepPrescription(running, exercise, position);

  if (exercise.notes) {
    running.dispatch({ type: 'noted', position, notes: exercise.notes });
    await sendNotes(running);
  }
  showAddedExercise(added, running, position);
  const { userId } = added.workout;
  EventAggregatorService.publishUserWorkoutSessionUpdated(userId, getSession(running), false, true);
  return getSession(added);
}

function getSession(record: OpenWorkout): WorkoutSession {
  const { session, hasEnded } = record.getCurrent();
  if (!session || hasEnded) throw new PlatformError();
  return session;
}

/** Once it is done, the running workout has the truth of it. */
export function showAddedExercise(added: OpenWorkout, running: OpenWorkout, position: number): void {
  const session = getSession(running);
  const place = findPlace(session, position);
  if (place) added.begin({ ...session, workoutItems: [place.item] });
}

function placeAt(added: OpenWorkout, position: number): void {
  const session = getSession(added);
  const [item] = session.workoutItems;
  const physicalActivities = item.physicalActivities.map((exercise) => ({ ...exercise, position }));
  added.begin({ ...session, workoutItems: [{ ...item, id: String(position), physicalActivities }] });
}

/** Free workouts forget what was prescribed. The phone's copy forgets whatever it isn't given. */
async function keepPrescription(running: OpenWorkout, { prescribed }: PhysicalActivity, position: number) {
  const session = updateExercise(getSession(running), position, (done) => ({ ...done, prescribed }));
  const { userId } = running.workout;
  await RepositoryService.setInProgressUserWorkoutItemsPrescribed(userId, session).catch(
    LoggingService.error,
  );
}
