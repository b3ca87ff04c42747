import type { WorkoutSession } from '@/services/domain/workouts';
import { findPlace } from '@/services/training/session/exercises';
import { getRpe } from '@/services/training/session/results';

/** How hard exercises were, 1 to 10: of a round the mean of its exercises, of several rounds the mean of these. */
export function getEffort(session: WorkoutSession, positions: number[]): number {
  const byRound = new Map<number | undefined, number[]>();
  for (const position of positions) {
    const place = findPlace(session, position);
    const effort = place && getRpe(place.exercise, place.round);
    const known = byRound.get(place?.round) ?? [];
    byRound.set(place?.round, effort ? [...known, effort] : known);
  }
  return Math.round(mean([...byRound.values()].map(mean)));
}

const mean = (values: number[]) =>
  values.length ? values.reduce((sum, value) => sum + value, 0) / values.length : 0;
