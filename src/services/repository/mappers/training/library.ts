import type { LibraryTrainingPlan, LibraryTrainingProgram } from '@/services/domain/trainingPrograms';
import type {
  AdvancedFilter,
  AdvancedFilterSection,
  TrainingLibraryItem,
} from '@/services/domain/exerciseLibrary';
import { AdvancedFilterId, TrainingLibraryItemType } from '@/services/domain/training';
import { t } from '@/services/I18nService';

import { mapTrainingProgramWorkoutSession, type PlatformSession } from './session';

interface PlatformLibraryItem {
  id: string;
  shortName: string;
  equipmentName?: string;
  pictureUrl?: string;
  videoUrl?: string;
  isCardio?: boolean;
  isAvailableInFacility?: boolean;
  isFavorite?: boolean;
  extData?: Record<string, string>;
}

interface PlatformPlan extends Omit<LibraryTrainingPlan, 'trainingPrograms'> {
  trainingPrograms?: (Omit<LibraryTrainingProgram, 'workoutSessions'> & {
    workoutSessions?: PlatformSession[];
  })[];
}

interface PlatformFilters {
  equipmentGroupFilter?: {
    equipmentGroupItems?: {
      equipmentTypeList?: { equipmentType: string; equipmentTypeName: string }[];
    }[];
  };
  physicalActivityQualityFilter?: {
    physicalActivityQualityType: string;
    physicalActivityQualityName: string;
  }[];
  physicalActivityEndUserBodyPartFilter?: { muscles?: { muscleType: string; muscleName: string }[] }[];
  physicalActivityMovementTypeFilter?: { movementType: string; movementTypeName: string }[];
  physicalActivityDifficultyLevelFilter?: {
    physicalActivityDifficultyLevelType: string;
    physicalActivityDifficultyLevelName: string;
  }[];
  physicalActivityCreators?: { physicalActivityCreatorType: string; name: string }[];
}

export const mapGetLibraryTrainingPlanResponse = ({
  trainingPlan,
}: {
  trainingPlan: PlatformPlan;
}): { trainingPlan: LibraryTrainingPlan } => ({
  trainingPlan: {
    ...trainingPlan,
    trainingPrograms: (trainingPlan.trainingPrograms ?? []).map((program) => ({
      ...program,
      workoutSessions: (program.workoutSessions ?? []).map(mapTrainingProgramWorkoutSession),
    })),
  },
});

export const mapTrainingLibraryItem = (
  item: PlatformLibraryItem,
  type = TrainingLibraryItemType.PhysicalActivity,
): TrainingLibraryItem => ({
  id: item.id,
  type,
  title: item.shortName,
  subtitle: item.equipmentName,
  pictureUrl: item.pictureUrl,
  videoUrl: item.videoUrl,
  isCardio: item.isCardio,
  isAvailable: item.isAvailableInFacility,
  isFavorite: item.isFavorite,
  extData: item.extData,
});

export const mapSearchTrainingLibraryItemsResponse = (
  answer: { items?: PlatformLibraryItem[]; totalCount?: number },
  type: TrainingLibraryItemType,
): { items: TrainingLibraryItem[]; itemsTotalCount: number } => ({
  items: (answer.items ?? []).map((item) => mapTrainingLibraryItem(item, type)),
  itemsTotalCount: answer.totalCount ?? 0,
});

const mapSection = (
  id: AdvancedFilterId,
  filters: Pick<AdvancedFilter, 'id' | 'name'>[] = [],
): AdvancedFilterSection => ({
  id,
  name: t(`training_exerciselibrary_filter_${id.toLowerCase()}`),
  filters: filters.map((filter) => ({ ...filter, parent: id })),
});

export const mapGetPhysicalActivitiesSearchFiltersResponse = (
  answer: PlatformFilters,
): { advancedFilters: AdvancedFilterSection[] } => {
  const equipment = answer.equipmentGroupFilter?.equipmentGroupItems?.flatMap(
    (group) => group.equipmentTypeList ?? [],
  );
  const muscles = answer.physicalActivityEndUserBodyPartFilter?.flatMap((part) => part.muscles ?? []);
  return {
    advancedFilters: [
      mapSection(
        AdvancedFilterId.EquipmentType,
        equipment?.map((one) => ({ id: one.equipmentType, name: one.equipmentTypeName })),
      ),
      mapSection(
        AdvancedFilterId.Quality,
        answer.physicalActivityQualityFilter?.map((one) => ({
          id: one.physicalActivityQualityType,
          name: one.physicalActivityQualityName,
        })),
      ),
      mapSection(
        AdvancedFilterId.BodyPart,
        muscles?.map((one) => ({ id: one.muscleType, name: one.muscleName })),
      ),
      mapSection(
        AdvancedFilterId.MovementType,
        answer.physicalActivityMovementTypeFilter?.map((one) => ({
          id: one.movementType,
          name: one.movementTypeName,
        })),
      ),
      mapSection(
        AdvancedFilterId.Ability,
        answer.physicalActivityDifficultyLevelFilter?.map((one) => ({
          id: one.physicalActivityDifficultyLevelType,
          name: one.physicalActivityDifficultyLevelName,
        })),
      ),
      mapSection(
        AdvancedFilterId.Owner,
        answer.physicalActivityCreators?.map((one) => ({
          id: one.physicalActivityCreatorType,
          name: one.name,
        })),
      ),
    ],
  };
};
