import type { PerformedWorkoutItemsParams } from '@/services/navigation/routes';

/** What was done in a closed workout, or in one group of it: a page for every exercise. */
export function PerformedWorkoutItems(_params: PerformedWorkoutItemsParams) {
  return null;
}
