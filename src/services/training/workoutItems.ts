import { PhysicalActivityStatus, WorkoutItemKind } from '@/services/domain/training';
import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { isDone, isPerformedPhysicalActivityDoneDifferently } from './performedResults';

/** An exercise as an entry of its own; one of a group with its place there and, while it runs, the round meant. */
export const mapPhysicalActivityToWorkoutItem = (
  activity: PhysicalActivity,
  physicalActivityGroupIndex?: number,
  inProgressRoundIndex?: number,
): WorkoutItem => ({
  id: String(activity.position),
  title: activity.name,
  subtitle: activity.equipmentName,
  pictureUrl: activity.pictureUrl,
  type: WorkoutItemKind.PhysicalActivity,
  physicalActivities: [activity],
  done: isDone(activity.status),
  doneDifferently: isPerformedPhysicalActivityDoneDifferently(
    activity.performed,
    activity.prescribed,
    inProgressRoundIndex,
    activity.isCardio,
  ),
  added: activity.status === PhysicalActivityStatus.Added,
  isAvailable: activity.isAvailable,
  physicalActivityGroupIndex,
  inProgressRoundIndex,
});

/** Where the session keeps an exercise of a group in one of its rounds, both from 0. */
export function getPositionInRound(item: WorkoutItem, index: number, roundIndex: number): number | undefined {
  const { group, physicalActivities } = item;
  return group?.physicalActivitiesPositions[roundIndex * physicalActivities.length + index];
}

export const getGroupWorkoutItemsFromPhysicalActivities = (
  item: WorkoutItem,
  roundIndex?: number,
): WorkoutItem[] =>
  item.physicalActivities.map((activity, index) => {
    const inRound = roundIndex === undefined ? undefined : getPositionInRound(item, index, roundIndex);
    const position = inRound || activity.position;
    return mapPhysicalActivityToWorkoutItem({ ...activity, position }, index, roundIndex);
  });

/** The exercises of one entry; `perRound` gives those of a group once for every round, round after round. */
export function getGroupWorkoutItems(index: number, items: WorkoutItem[], perRound = false): WorkoutItem[] {
  const item: WorkoutItem | undefined = items[index];
  if (!item) return [];
  if (!item.group || !perRound) return getGroupWorkoutItemsFromPhysicalActivities(item);
  return Array.from({ length: item.group.rounds }, (_, roundIndex) =>
    getGroupWorkoutItemsFromPhysicalActivities(item, roundIndex),
  ).flat();
}

/** Made of its first position, as that of an exercise alone. */
export const getGroupId = ([first]: PhysicalActivity[]): string => `group ${first?.position}`;

/** Every place in the session that the entry stands for: an exercise of a group has one for each round. */
export const getPositions = ({ group, physicalActivities }: WorkoutItem): number[] =>
  group?.physicalActivitiesPositions ?? physicalActivities.map(({ position }) => position);

/** The first position after all that are in use. */
export function getWorkoutSessionPhysicalActivityToAddPosition({ workoutItems }: WorkoutSession): number {
  return Math.max(0, ...workoutItems.flatMap(getPositions)) + 1;
}

/** The session with another exercise in the place of one. */
export const updateWorkoutSessionPhysicalActivity = (
  itemId: string,
  index: number,
  activity: PhysicalActivity,
  session: WorkoutSession | undefined,
): WorkoutSession | undefined =>
  session && {
    ...session,
    workoutItems: session.workoutItems.map((item) =>
      item.id === itemId
        ? {
            ...item,
            physicalActivities: item.physicalActivities.map((one, i) => (i === index ? activity : one)),
          }
        : item,
    ),
  };
