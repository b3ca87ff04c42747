/*
 * Builds platform records for tests from short descriptions. Values become properties, properties
 * become steps, and `exercise` wraps a prescription in a complete record that still lacks a
 * position. `session` comes last and hands out the positions, so the order of its entries decides
 * them.
 */
import type { PhysicalProperty } from '@/services/domain/physicalProperty';

import type { PlatformActivityGroup } from '../groupItem';
import type { PlatformActivity, PlatformPrescription, PlatformProperty, PlatformStep } from '../records';
import type { PlatformSession } from '../session';

/** For tests: training as the platform sends it, in few words. */

const units: Partial<Record<PhysicalProperty, string>> = {
  Duration: 'Minute',
  IsoWeight: 'Kg',
  Pace: 'MinKm',
};

export const values = (list: Partial<Record<PhysicalProperty, number | string>>): PlatformProperty[] =>
  Object.entries(list).map(([kind, displayValue]) => {
    const physicalProperty = kind as PhysicalProperty;
    // Kinds that are not in `units` are plain numbers.
    const unitOfMeasure = units[physicalProperty] ?? 'Number';
    return { physicalProperty, name: `${kind}Name`, displayName: kind, displayValue, unitOfMeasure };
  });

export const sets = (...steps: Parameters<typeof values>[0][]): PlatformStep[] =>
  steps.map((step, position) => ({ position, properties: values(step) }));

/**
 * Counts through the whole module, so a default id depends on how many exercises were made before.
 * Tests that check ids pass their own, which wins because `activity` is spread last.
 */
let exercises = 0;
/** An exercise without its position, which its place in the session gives it. */
export function exercise(
  prescription: PlatformPrescription | undefined,
  activity: Partial<PlatformActivity> = {},
): Omit<PlatformActivity, 'position'> {
  exercises += 1;
  return {
    physicalActivityId: `exercise-${exercises}`,
    physicalActivityShortName: `Machine: Exercise ${exercises}`,
    equipmentName: 'Machine',
    status: 'ToDo',
    displayPrescibedPhysicalActivity: prescription && {
      target: 'IsoReps',
      strategy: 'Free',
      executionMode: '1',
      ...prescription,
    },
    ...activity,
  };
}

export type Exercise = ReturnType<typeof exercise>;
export type Entry =
  Exercise | (Omit<PlatformActivityGroup, 'position' | 'rounds'> & { rounds: Exercise[][] });

/** Numbers exercises and groups as the platform does. */
export function session(id: string, ...entries: Entry[]): PlatformSession {
  const physicalActivities: PlatformActivity[] = [];
  // Returns the position as a string, which is what the rounds of a group hold, while the exercise
  // itself carries the number.
  const place = (one: Exercise) => {
    physicalActivities.push({ ...one, position: physicalActivities.length + 1 });
    return String(physicalActivities.length);
  };
  // A group's position is its place among the entries, not among the exercises. `flatMap` drops
  // the empty list of a lone exercise, which is placed on the way so that later numbers move on by
  // one.
  const physicalActivitiesGroups = entries.flatMap((entry, index) => {
    if ('rounds' in entry) {
      return [
        { ...entry, position: index + 1, rounds: entry.rounds.map((round) => ({ round: round.map(place) })) },
      ];
    }
    place(entry);
    return [];
  });
  return {
    id,
    displayName: `Day ${id}`,
    sessionType: 'Generic',
    physicalActivities,
    physicalActivitiesGroups,
  };
}

/** The same exercise in every round, with other values. */
export const inRounds = (base: Exercise, ...rounds: PlatformPrescription[]): Exercise[] =>
  rounds.map((round) => ({
    ...base,
    displayPrescibedPhysicalActivity: { ...base.displayPrescibedPhysicalActivity, ...round },
  }));

/**
 * Turns one list per exercise into one per round: [[a1, a2], [b1, b2]] becomes [[a1, b1], [a2,
 * b2]]. The first exercise sets the number of rounds, so the others need at least as many.
 */
export const transpose = (...ofExercises: Exercise[][]) =>
  ofExercises[0]!.map((_, round) => ofExercises.map((one) => one[round]!));

/** Whoever changes the record in place fails. */
export function frozen<Value>(value: Value): Value {
  // Goes into nested objects and arrays before freezing their parent; dates are passed over.
  if (typeof value === 'object' && value !== null && !(value instanceof Date)) {
    Object.values(value).forEach(frozen);
    Object.freeze(value);
  }
  return value;
}
