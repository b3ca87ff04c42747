import { useRef } from 'react';

import { type Measurable, saveMeasurement } from '@/services/workouts/measurements';

/** Gives the function that saves a level where it differs from the one that is known, and each level once. */
export function useExpertiseSaving(
  userId: string,
  expertise: Measurable | undefined,
  known: number | undefined,
) {
  const saved = useRef(known);
  return async (level: number | undefined): Promise<void> => {
    if (!expertise || level === undefined || level === saved.current) return;
    await saveMeasurement(userId, expertise, level);
    saved.current = level;
  };
}
