import type { WorkoutSession } from '@/services/domain/workouts';
import { InfrastructureUtils } from '@/services/InfrastructureUtils';

import { getGroupId, getPositions, getWorkoutSessionPhysicalActivityToAddPosition } from '../workoutItems';
import { findExercise, findPlace, mapExercises } from './exercises';
import { recognise } from './recognise';

const getPlaces = (session: WorkoutSession) =>
  session.workoutItems.flatMap(getPositions).map((position) => {
    const { exercise, round } = findPlace(session, position)!;
    return { position, kind: `${exercise.id} ${round}`, prescribed: exercise.prescribed };
  });

/** By the positions of `now`, those that the same exercises had `before`: none for one that has come since. */
function findFormerPositions(now: WorkoutSession, before: WorkoutSession): Map<number, number | undefined> {
  const known = InfrastructureUtils.groupBy(getPlaces(before), 'kind');
  return new Map(
    [...InfrastructureUtils.groupBy(getPlaces(now), 'kind')].flatMap(([kind, places]) => {
      const former = recognise(known.get(kind) ?? [], places, ({ prescribed }) => prescribed);
      return places.map(({ position }, index) => [position, former[index]?.position] as const);
    }),
  );
}

/** Where a plan has the exercise by now that stands at `position` in a workout by it; none where it is gone. */
export const findPlanned = (
  plan: WorkoutSession,
  workout: WorkoutSession,
  position: number,
): number | undefined =>
  [...findFormerPositions(plan, workout)].find(([, former]) => former === position)?.[0];

/**
 * An exercise of a plan keeps the position that the screens know it by, whatever a colleague has added, moved or deleted before
 * it: there the order is that of the lists alone. A workout that runs goes by the platform's positions.
 */
export function keepPositions(
  session: WorkoutSession,
  platform: WorkoutSession,
  shown: WorkoutSession,
): WorkoutSession {
  if (platform.idCr !== undefined) return session;
  // What was typed into an exercise doesn't make it another one
  const known = mapExercises(shown, (exercise) => findExercise(platform, exercise.position) ?? exercise);
  let next = getWorkoutSessionPhysicalActivityToAddPosition(shown);
  const positions = new Map(
    [...findFormerPositions(session, known)].map(([position, former]) => [position, former ?? next++]),
  );
  const rename = (position: number) => positions.get(position)!;
  const { workoutItems } = mapExercises(session, (exercise) => ({
    ...exercise,
    position: rename(exercise.position),
  }));
  return {
    ...session,
    workoutItems: workoutItems.map(({ group, physicalActivities, ...item }) => ({
      ...item,
      id: group ? getGroupId(physicalActivities) : String(physicalActivities[0]?.position),
      physicalActivities,
      group: group && {
        ...group,
        physicalActivitiesPositions: group.physicalActivitiesPositions.map(rename),
      },
    })),
  };
}
