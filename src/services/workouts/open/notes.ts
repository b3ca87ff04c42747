import type { WorkoutSession } from '@/services/domain/workouts';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { savesInTurn } from '@/services/repository/savesInTurn';
import { findPlace } from '@/services/training/session/exercises';
import { getWorkoutSessionNotes, type WorkoutSessionNote } from '@/services/training/session/notes';
import { hasResults } from '@/services/training/session/results';

import type { OpenWorkout } from './OpenWorkout';

const inTurn = savesInTurn();

/** Notes on one exercise of a workout, running or not. */
export const sendNotesOn = (
  userId: string,
  { idCr }: WorkoutSession,
  note: WorkoutSessionNote,
): Promise<void> =>
  inTurn(`${idCr} ${note.position}`, async () => {
    if (idCr === undefined) throw new PlatformError();
    const { position, notes } = note;
    const { updatePerformedPhysicalActivityNotes: update } = RepositoryService;
    requireData(await update(userId, idCr, position, notes));
  });

export function hasResultsAt(session: WorkoutSession, position: number): boolean {
  const place = findPlace(session, position);
  return !!place && hasResults(place.item.physicalActivities[place.index], place.round);
}

/** Those that the platform could take: it knows notes on what has results, whoever brought them. */
export function getUnsentNotes(record: OpenWorkout): WorkoutSessionNote[] {
  const { session, platform } = record.getCurrent();
  if (!session || !platform) return [];
  return getWorkoutSessionNotes(session, platform).filter(({ position }) => hasResultsAt(session, position));
}

/** Sends them. If some are refused, the user is told, and they stay unsent. */
export async function sendNotes(record: OpenWorkout): Promise<void> {
  const { session } = record.getCurrent();
  try {
    await Promise.all(
      getUnsentNotes(record).map(async (note) => {
        await sendNotesOn(record.workout.userId, session!, note);
        record.dispatch({ type: 'notesSaved', ...note });
        record.outdate();
      }),
    );
  } catch (error) {
    NotificationService.showGeneralFailure(error);
  }
}
