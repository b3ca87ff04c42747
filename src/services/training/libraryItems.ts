import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { TrainingLibraryItemType, WorkoutGroupType, WorkoutItemKind } from '@/services/domain/training';
import type { PhysicalActivity, WorkoutItem } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';

import { mapPhysicalActivityToWorkoutItem } from './workoutItems';

/** What an entry of the exercise library becomes in a workout, before the platform has prescribed it. */

const groupTypes: Partial<Record<TrainingLibraryItemType, WorkoutGroupType>> = {
  [TrainingLibraryItemType.Circuit]: WorkoutGroupType.Circuit,
  [TrainingLibraryItemType.Superset]: WorkoutGroupType.Superset,
  [TrainingLibraryItemType.Sequence]: WorkoutGroupType.Sequence,
};

/** "Circuit 3" where two have such a name already. None for what is no group. */
export function getIncrementalGroupName(
  type: TrainingLibraryItemType,
  usedNames: readonly string[],
): string | undefined {
  const group = groupTypes[type]?.toLowerCase();
  if (!group) return undefined;
  const nameOf = (count: number) => t(`training_physicalactivitygroup_defaultname_${group}`, count);
  let count = 1;
  while (usedNames.includes(nameOf(count))) count++;
  return nameOf(count);
}

/** Without any values yet. */
export const mapTrainingLibraryItemToPhysicalActivity = (
  { id, title, subtitle, pictureUrl, videoUrl, isCardio, isAvailable, extData }: TrainingLibraryItem,
  position = 1,
): PhysicalActivity => ({
  id,
  name: title,
  equipmentName: subtitle,
  pictureUrl,
  videoUrl,
  isCardio,
  isAvailable,
  extData,
  position,
  prescribed: {
    availableStrategies: [],
    availableTargets: [],
    constraints: [],
    target: PhysicalProperty.IsoReps,
    properties: [],
    steps: [],
  },
});

/** A group has no exercises yet, and the usual rounds and rests, in seconds. */
export function mapTrainingLibraryItemToWorkoutItem(item: TrainingLibraryItem, position = 1): WorkoutItem {
  const type = groupTypes[item.type];
  const exercise = mapPhysicalActivityToWorkoutItem(mapTrainingLibraryItemToPhysicalActivity(item, position));
  if (!type)
    return item.type === TrainingLibraryItemType.Tarvix
      ? { ...exercise, type: WorkoutItemKind.Tarvix }
      : exercise;
  return {
    ...exercise,
    id: `group ${position}`,
    type: WorkoutItemKind.PhysicalActivityGroup,
    physicalActivities: [],
    group: {
      type,
      rounds: 3,
      restTime: 15,
      roundRestTime: 60,
      transitionTime: 0,
      workTime: 45,
      targetTime: 45,
      physicalActivitiesPositions: [],
    },
  };
}
