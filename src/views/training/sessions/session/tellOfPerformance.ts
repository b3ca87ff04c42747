/*
 * Turns a reported position into a success notice with the member's name and, where the position
 * is found, that of the exercise.
 */
import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { findPlace } from '@/services/training/session/exercises';

/** A connected machine has reported it. */
export function tellOfPerformance(session: WorkoutSession, position: number, memberName: string): void {
  const place = findPlace(session, position);
  // In a group the item's title would not tell which exercise was done, so the exercise's own name
  // is used.
  const title = place && (place.item.group ? place.exercise.name : place.item.title);
  NotificationService.showSuccess(
    title
      ? t(texts.performedOnEquipment, memberName, title)
      : t(texts.performedAnExerciseOnEquipment, memberName),
  );
}
