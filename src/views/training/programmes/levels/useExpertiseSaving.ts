import { useRef } from 'react';

import { type Measurable, saveMeasurement } from '@/services/workouts/measurements';

/** Gives the function that saves a level where it differs from the one that the member has. */
export function useExpertiseSaving(
  userId: string,
  expertise: Measurable | undefined,
  known: number | undefined,
) {
  const present = useRef(known);
  return async (level: number | undefined): Promise<void> => {
    if (!expertise || level === undefined || level === present.current) return;
    // Unless it works, nobody knows which one it is
    present.current = undefined;
    await saveMeasurement(userId, expertise, level);
    present.current = level;
  };
}
