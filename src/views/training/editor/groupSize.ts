/*
 * Words the size of a group for its row in a list, with singular texts for one.
 */
import { texts } from '@/i18n/texts';
import type { WorkoutItem } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

/** "3 rounds • 4 exercises". */
export function getGroupSize({ group, physicalActivities }: WorkoutItem): string {
  // Without a round count the group has one round: four exercises then give the singular round
  // text and "4 exercises".
  const rounds = group?.rounds ?? 1;
  const exercises = physicalActivities.length;
  return [
    rounds > 1 ? t(texts.roundCount, rounds) : t(texts.oneRound),
    exercises > 1 ? t(texts.exerciseCount, exercises) : t(texts.oneExercise),
  ]
    .map(TextUtils.joinNumbers)
    .join(' • ');
}
