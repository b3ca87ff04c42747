import type { WorkoutSession } from '@/services/domain/workouts';

import { getPositions } from '../workoutItems';
import { findPlace } from './exercises';
import { getNotes } from './results';

export interface WorkoutSessionNote {
  notes: string;
  /** Of the exercise in the session; in a group, of its round. */
  position: number;
}

export function getNotesAt(session: WorkoutSession, position: number): string {
  const place = findPlace(session, position);
  return place ? getNotes(place.exercise, place.round) : '';
}

/**
 * The notes written while the session runs; those of a group belong to a round each. `before` leaves out what was there,
 * and adds what has been erased since.
 */
export const getWorkoutSessionNotes = (
  session: WorkoutSession,
  before?: WorkoutSession,
): WorkoutSessionNote[] =>
  session.workoutItems
    .flatMap(getPositions)
    .map((position) => ({ notes: getNotesAt(session, position), position }))
    .filter(({ notes, position }) => notes !== (before ? getNotesAt(before, position) : ''));
