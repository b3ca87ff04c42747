import { PlatformError } from '@/services/PlatformError';
import { findExercise, findPlace } from '@/services/training/session/exercises';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';

import { getAdded, getOpenSession } from './addedExercise';
import { findLostAddition, sendAddition } from './additions';
import { hasResultsAt } from './notes';
import { sendAsDone } from './markPositions';
import type { OpenWorkout } from './OpenWorkout';
import { sendToRunningWorkout } from './sendToRunningWorkout';

/** Makes an exercise that only the phone knows part of the running workout, as a done one. */
export function markAddedExercise(added: OpenWorkout, running: OpenWorkout): Promise<void> {
  const chosen = added.whenReplaced([getAdded(added).position]);
  return sendToRunningWorkout(added.workout.userId, getOpenSession(added).idCr, async () => {
    if (!(await chosen)) throw new PlatformError();
    const { id } = getAdded(added);
    if (findLostAddition(running, id) !== undefined) return;
    const session = getOpenSession(running);
    // A connected machine may have taken the place meanwhile
    if (findExercise(session, getAdded(added).position))
      placeAt(added, getWorkoutSessionPhysicalActivityToAddPosition(session));
    const exercise = getAdded(added);
    const { position } = exercise;
    await sendAddition(running, exercise, async () => {
      try {
        await sendAsDone(running, exercise, position, undefined, true);
      } catch {
        // Whether it has arrived, the workout tells
        await running.load();
        if (!hasResultsAt(getOpenSession(running), position)) throw new PlatformError();
      }
    });
  });
}

function placeAt(added: OpenWorkout, position: number): void {
  const session = getOpenSession(added);
  const workoutItems = session.workoutItems.map((item) => ({
    ...item,
    id: String(position),
    physicalActivities: item.physicalActivities.map((exercise) => ({ ...exercise, position })),
  }));
  added.begin({ ...session, workoutItems });
}

/** Once it is done, the running workout has the truth of it. */
export function showAddedExercise(added: OpenWorkout, running: OpenWorkout, position: number): void {
  const { session } = running.getCurrent();
  const place = session && findPlace(session, position);
  if (place) added.begin({ ...session, workoutItems: [place.item] });
}
