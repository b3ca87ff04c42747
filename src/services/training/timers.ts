import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivity } from '@/services/domain/workouts';

import { findProperty, normalizeDuration } from './propertyValues';

const defaultSecondsPerRepetition = 6;

/** How long the rest timer runs, in seconds: as the exercise says, else its first step that is not done yet. */
export function getPhysicalActivityDefaultTimerDuration(
  activity: PhysicalActivity | undefined,
): number | undefined {
  if (!activity?.prescribed) return undefined;
  const { prescribed } = activity;
  const property = [prescribed, ...prescribed.steps.filter((step) => !step.done)]
    .map(
      ({ properties }) =>
        findProperty(properties, PhysicalProperty.Duration) ??
        findProperty(properties, PhysicalProperty.RestTime),
    )
    .find(Boolean);
  return property && normalizeDuration(property);
}

/** In seconds. */
export function getPhysicalActivityDefaultRepsDuration(extData: Record<string, string> | undefined): number {
  const duration = parseInt(extData?.kvc_default_rep_duration ?? '', 10);
  return Number.isNaN(duration) ? defaultSecondsPerRepetition : duration;
}
