/*
 * Maps the training library: whole plans, single exercises, search results and the filters offered
 * for a search. Plans keep their fields, and their sessions go through the session mapper. Search
 * results run through mapTrainingLibraryItem with the type that was searched for. The filters
 * arrive in differently shaped groups, which mapSection brings into one form, with a small
 * function for each group that picks out id and name.
 */
import type { LibraryTrainingPlan, LibraryTrainingProgram } from '@/services/domain/trainingPrograms';
import type { AdvancedFilterSection, TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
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

/**
 * The programs are taken out of the base type and declared anew, because here they may be missing
 * and their sessions still have the platform's form.
 */
interface PlatformPlan extends Omit<LibraryTrainingPlan, 'trainingPrograms'> {
  trainingPrograms?: (Omit<LibraryTrainingProgram, 'workoutSessions'> & {
    workoutSessions?: PlatformSession[];
  })[];
}

/**
 * Any group may be missing. Equipment and muscles are nested one level deeper than the others and
 * have to be flattened first.
 */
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

/**
 * Missing programs or sessions become empty lists, so readers can loop over them without a check.
 * The session mapper is handed straight to map and thus also receives the index: giving it a
 * second parameter would change what happens here.
 */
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

/**
 * The type isn't in the answer, so the caller has to supply it; without one the item counts as a
 * physical activity.
 */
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

/**
 * The arrow function matters: handed straight to map, mapTrainingLibraryItem would take the index
 * for its type. Without a totalCount the total is 0, even if items came.
 */
export const mapSearchTrainingLibraryItemsResponse = (
  answer: { items?: PlatformLibraryItem[]; totalCount?: number },
  type: TrainingLibraryItemType,
): { items: TrainingLibraryItem[]; itemsTotalCount: number } => ({
  items: (answer.items ?? []).map((item) => mapTrainingLibraryItem(item, type)),
  itemsTotalCount: answer.totalCount ?? 0,
});

/**
 * The id plays three parts: it names the section, forms the key of its translated title in lower
 * case, and marks each option's parent. A new filter id therefore needs a matching translation. A
 * group that is missing still gives a section, with no filters in it.
 */
const mapSection = <Option>(
  id: AdvancedFilterId,
  options: Option[] | undefined,
  describe: (option: Option) => [id: string, name: string],
): AdvancedFilterSection => ({
  id,
  name: t(`training_exerciselibrary_filter_${id.toLowerCase()}`),
  filters: (options ?? []).map((option) => {
    // The order in the pair counts: both are plain text, so the compiler wouldn't notice if a
    // describe function swapped them.
    const [value, name] = describe(option);
    return { id: value, name, parent: id };
  }),
});

export const mapGetPhysicalActivitiesSearchFiltersResponse = (
  answer: PlatformFilters,
): { advancedFilters: AdvancedFilterSection[] } => {
  // Joins the equipment lists of all groups into one. A group without a list adds nothing, and a
  // missing filter stays undefined until mapSection makes it an empty list.
  const equipment = answer.equipmentGroupFilter?.equipmentGroupItems?.flatMap(
    (group) => group.equipmentTypeList ?? [],
  );
  // The body parts themselves are lost here: the section named BodyPart offers their muscles. A
  // muscle listed under two parts appears twice.
  const muscles = answer.physicalActivityEndUserBodyPartFilter?.flatMap((part) => part.muscles ?? []);
  // The sections come in this fixed order whatever the answer contains.
  return {
    advancedFilters: [
      mapSection(AdvancedFilterId.EquipmentType, equipment, (one) => [
        one.equipmentType,
        one.equipmentTypeName,
      ]),
      mapSection(AdvancedFilterId.Quality, answer.physicalActivityQualityFilter, (one) => [
        one.physicalActivityQualityType,
        one.physicalActivityQualityName,
      ]),
      mapSection(AdvancedFilterId.BodyPart, muscles, (one) => [one.muscleType, one.muscleName]),
      mapSection(AdvancedFilterId.MovementType, answer.physicalActivityMovementTypeFilter, (one) => [
        one.movementType,
        one.movementTypeName,
      ]),
      mapSection(AdvancedFilterId.Ability, answer.physicalActivityDifficultyLevelFilter, (one) => [
        one.physicalActivityDifficultyLevelType,
        one.physicalActivityDifficultyLevelName,
      ]),
      mapSection(AdvancedFilterId.Owner, answer.physicalActivityCreators, (one) => [
        one.physicalActivityCreatorType,
        one.name,
      ]),
    ],
  };
};
