import { PhysicalActivityStatus, type WorkoutGroupType, WorkoutItemKind } from '@/services/domain/training';
import type { WorkoutItem } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { isDone, isPerformedPhysicalActivityDoneDifferently } from '@/services/training/performedResults';
import { getGroupId } from '@/services/training/workoutItems';

import type { PlatformActivity } from './records';
import { mapExerciseWithRounds } from './roundsOfExercise';

export interface PlatformActivityGroup {
  /** Among the session's items, from 1. */
  position: number;
  name?: string;
  groupType: string;
  roundTimes?: number;
  restTime?: number;
  roundRestTime?: number;
  transitionTime?: number;
  workTime?: number;
  targetTime?: number;
  extData?: { kvc_calendareventname?: string };
  /** Of each round, the positions of its exercises in the session. */
  rounds?: { round?: (string | number)[] }[];
}

export const getGroupPositions = ({ rounds }: PlatformActivityGroup): number[][] =>
  (rounds ?? []).map(({ round }) => (round ?? []).map(Number));

/**
 * The exercises of a group, each with its activity in every round. Where the platform left one out, the exercise is done
 * as in the round before, or else as in the first that has it: so places and rounds keep their numbers.
 */
function getExercises(group: PlatformActivityGroup, activities: PlatformActivity[]): PlatformActivity[][] {
  const rounds = getGroupPositions(group);
  const places = Math.max(0, ...rounds.map((positions) => positions.length));
  return Array.from({ length: places }, (_, place) => {
    const found = rounds.map((positions) => activities.find(({ position }) => position === positions[place]));
    return found.flatMap(
      (activity, round) => activity ?? found.slice(0, round).findLast(Boolean) ?? found.find(Boolean) ?? [],
    );
  }).filter((exercise) => exercise.length);
}

export function mapGroupToWorkoutItem(
  group: PlatformActivityGroup,
  activities: PlatformActivity[],
): WorkoutItem {
  const exercises = getExercises(group, activities);
  const physicalActivities = exercises.map(mapExerciseWithRounds);
  const all = exercises.flat();
  const typeName = t(`physicalactivity_grouptype_${group.groupType.toLowerCase()}`);
  const listedRounds = group.rounds?.length ?? 0;
  return {
    id: getGroupId(physicalActivities),
    title: group.extData?.kvc_calendareventname || group.name || typeName,
    subtitle: typeName,
    type: WorkoutItemKind.PhysicalActivityGroup,
    group: {
      type: group.groupType as WorkoutGroupType,
      // No round that is listed may get lost.
      rounds: Math.max(group.roundTimes ?? 0, listedRounds),
      restTime: group.restTime,
      roundRestTime: group.roundRestTime,
      transitionTime: group.transitionTime,
      workTime: group.workTime,
      targetTime: group.targetTime,
      physicalActivitiesPositions: Array.from({ length: listedRounds }, (_, round) =>
        // `getExercises` has filled every round.
        exercises.map((exercise) => exercise[round]!.position),
      ).flat(),
    },
    physicalActivities,
    done: all.length > 0 && all.every(({ status }) => isDone(status)),
    doneDifferently: physicalActivities.some(({ performed, prescribed, isCardio }) =>
      isPerformedPhysicalActivityDoneDifferently(performed, prescribed, undefined, isCardio),
    ),
    added:
      all.length > 0 && physicalActivities.every(({ status }) => status === PhysicalActivityStatus.Added),
    isAvailable: physicalActivities.every(({ isAvailable }) => isAvailable !== false),
    position: group.position,
  };
}
