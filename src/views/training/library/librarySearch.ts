import type { BodyMapMuscleGroup } from '@/services/domain/bodyMap';
import type { TrainingLibrarySearch } from '@/services/domain/exerciseLibrary';
import {
  type AdvancedFilterId,
  ExerciseLibraryQuickFilter,
  workoutItemTypes,
} from '@/services/domain/training';
import type { RowRange } from '@/services/lists/PagedRows';
import { getQuickFilterSearchText, type QuickFilterOption } from '@/services/training/quickFilters';

/** One category of exercises; most are narrowed down to one group of muscles. */
export interface ActiveQuickFilter {
  value: QuickFilterOption['value'];
  muscle?: BodyMapMuscleGroup;
}

/** The ids of the chosen options, by section; a section without any has no entry. */
export type AdvancedSelection = Partial<Record<AdvancedFilterId, string[]>>;

/** What is looked for in the library. A quick filter and advanced ones take each other's place. */
export interface LibraryCriteria {
  searchText: string;
  sortBy: 'sortByMostUsed' | 'sortByName';
  quickFilter?: ActiveQuickFilter;
  advancedFilters: AdvancedSelection;
}

export const everything: LibraryCriteria = { searchText: '', sortBy: 'sortByMostUsed', advancedFilters: {} };

export const hasAdvancedFilters = ({ advancedFilters }: LibraryCriteria): boolean =>
  Object.keys(advancedFilters).length > 0;

export const withQuickFilter = (
  criteria: LibraryCriteria,
  quickFilter: ActiveQuickFilter | undefined,
): LibraryCriteria => ({
  ...criteria,
  quickFilter,
  advancedFilters: quickFilter ? {} : criteria.advancedFilters,
});

export function withAdvancedFilters(
  criteria: LibraryCriteria,
  advancedFilters: AdvancedSelection,
): LibraryCriteria {
  const changed = { ...criteria, advancedFilters };
  return hasAdvancedFilters(changed) ? { ...changed, quickFilter: undefined } : changed;
}

/** The selection after a tap on one option. */
export function toggleOption(
  selection: AdvancedSelection,
  section: AdvancedFilterId,
  option: string,
): AdvancedSelection {
  const { [section]: chosen = [], ...others } = selection;
  const ids = chosen.includes(option) ? chosen.filter((id) => id !== option) : [...chosen, option];
  return ids.length ? { ...others, [section]: ids } : others;
}

/** The question that the platform is asked. */
export function toPlatformSearch(
  { searchText, sortBy, quickFilter, advancedFilters: chosen }: LibraryCriteria,
  { start, end }: RowRange,
): TrainingLibrarySearch {
  return {
    name: getQuickFilterSearchText(searchText, quickFilter && ExerciseLibraryQuickFilter[quickFilter.value]),
    type: workoutItemTypes.physicalActivity,
    physicalActivityFilters: {
      muscles: quickFilter?.muscle ? [quickFilter.muscle] : chosen.BodyPart,
      equipmentTypes: chosen.EquipmentType,
      physicalActivityQualities: chosen.Quality,
      physicalActivityMovementTypes: chosen.MovementType,
      difficultyLevels: chosen.Ability,
      physicalActivityCreators: chosen.Owner,
    },
    from: start,
    to: end,
    sortField: sortBy,
    sortOrder: sortBy === 'sortByName' ? 'asc' : 'desc',
  };
}
