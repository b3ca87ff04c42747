import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { getPositionInRound } from './workoutItems';

export interface WorkoutSessionNote {
  notes: string;
  /** Of the exercise in the session. */
  position: number;
}

const noteAt = (position: number, notes: string | undefined): WorkoutSessionNote[] =>
  notes ? [{ notes, position }] : [];

function getNotes(item: WorkoutItem): WorkoutSessionNote[] {
  const { group, physicalActivities } = item;
  if (!group) return physicalActivities.slice(0, 1).flatMap(({ position, notes }) => noteAt(position, notes));
  return physicalActivities.flatMap(({ prescribed }, index) =>
    (prescribed?.rounds ?? []).flatMap(({ notes }, roundIndex) =>
      noteAt(getPositionInRound(item, index, roundIndex), notes),
    ),
  );
}

/** The notes written while the session runs; those of a group belong to a round each. */
export const getWorkoutSessionNotes = ({ workoutItems }: WorkoutSession): WorkoutSessionNote[] =>
  workoutItems.flatMap(getNotes);
