import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findExercise, findPlace } from '@/services/training/session/exercises';
import {
  getNotesAt,
  getWorkoutSessionNotes,
  type WorkoutSessionNote,
} from '@/services/training/session/notes';
import { hasResults } from '@/services/training/session/results';

import { sendToNamed } from './line';
import type { OpenWorkout } from './OpenWorkout';
import { saveForExercise } from './saveForExercise';

export function hasResultsAt(session: WorkoutSession, position: number): boolean {
  const place = findPlace(session, position);
  return !!place && hasResults(place.exercise, place.round);
}

/**
 * While the workout runs, those that the platform could take: it knows notes on what has results, whoever brought them, or
 * will have them by the turn of the notes. An exercise that is being added takes its notes along.
 */
export function getUnsentNotes(record: OpenWorkout): WorkoutSessionNote[] {
  const { session, platform, marking, hasEnded } = record.getCurrent();
  if (!session || !platform || 'adding' in record.workout) return [];
  return getWorkoutSessionNotes(session, platform).filter(
    ({ position }) => hasEnded || marking.includes(position) || hasResultsAt(session, position),
  );
}

/** Sends them. If some are refused, the user is told, and they stay unsent. */
export async function sendNotes(record: OpenWorkout): Promise<void> {
  const notes = getUnsentNotes(record);
  const answers = await Promise.allSettled(notes.map(({ position }) => sendNotesAt(record, position)));
  const refused = notes.filter((_, index) => answers[index]?.status === 'rejected');
  const errors = answers
    .filter((answer) => answer.status === 'rejected')
    .map((answer): unknown => answer.reason);
  if (!errors.length) return;
  const { session, hasEnded } = record.getCurrent();
  if (!hasEnded) NotificationService.showGeneralFailure(errors[0]);
  else if (NotificationService.concernsUser(errors[0])) {
    const names = refused.map(({ position }) => findExercise(session!, position)?.name);
    NotificationService.showError(t(texts.notesNotSaved, names.join(', ')));
  }
}

const sendNotesAt = (record: OpenWorkout, position: number): Promise<void> => {
  const { userId } = record.workout;
  const { idCr } = record.getCurrent().session!;
  return sendToNamed(userId, `notes ${idCr} ${position}`, async () => {
    // An earlier turn may have sent them already
    const note = getUnsentNotes(record).find((one) => one.position === position);
    if (!note) return;
    const { notes } = note;
    await saveForExercise(
      userId,
      record.getCurrent().session!,
      position,
      (...place) => RepositoryService.updatePerformedPhysicalActivityNotes(userId, ...place, notes),
      (now, place) => getNotesAt(now, place) === notes,
    );
    record.dispatch({ type: 'notesSaved', position, notes });
    record.outdate();
  });
};
