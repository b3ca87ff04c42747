/*
 * Defines what the library can be searched for, how a choice changes it, and which options the
 * menus offer. Criteria are never changed in place: withChoice builds new ones from the old. The
 * menus' options come partly from the platform and partly from fixed lists of values, all brought
 * into one shape keyed by id.
 */
import type { FiltersOptions } from '@/components/menus/filterOptions';
import { timesPerWeek, trainingDuration } from '@/services/domain/training';
import { trainingProgramFilterTypes } from '@/services/domain/trainingProgramFilters';
import { t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { getGoalOptions } from '../goals';

/** The filters that are chosen from a menu. */
export type PlanFilter = Exclude<keyof typeof trainingProgramFilterTypes, 'onlyFavorites'>;

/** What is looked for in the library. */
export interface PlanCriteria {
  textFilter: string;
  onlyFavorites: boolean;
  /** The ids of the chosen options; a filter without any has no entry. */
  chosen: Partial<Record<PlanFilter, string[]>>;
}

/**
 * The starting point and the target of a reset. It is shared, so it has to be copied and not
 * changed.
 */
export const everything: PlanCriteria = { textFilter: '', onlyFavorites: false, chosen: {} };

/**
 * Counting the entries is enough because withChoice leaves no empty one behind. The text is not
 * counted as a filter.
 */
export const isFiltered = ({ onlyFavorites, chosen }: PlanCriteria): boolean =>
  onlyFavorites || Object.keys(chosen).length > 0;

/** Of a single choice, the same one once more takes it away. */
export function withChoice(
  criteria: PlanCriteria,
  filter: PlanFilter,
  selection: string[] = [],
  isMultiple = false,
): PlanCriteria {
  // Takes the filter's own entry out, so that the others can be kept without it.
  const { [filter]: before = [], ...others } = criteria.chosen;
  // With several choices an overlap is normal, as the menu hands over the full selection, so this
  // is tested for a single choice alone.
  const isRepeated = !isMultiple && selection.some((one) => before.includes(one));
  // With "OnePerWeek" chosen, "TwoPerWeek" replaces it, while "OnePerWeek" again or an empty
  // selection removes the entry altogether.
  const chosen = selection.length && !isRepeated ? { ...others, [filter]: selection } : others;
  return { ...criteria, chosen };
}

export type PlanFilterOptions = Record<PlanFilter, FiltersOptions>;

export async function loadFilterOptions(): Promise<PlanFilterOptions> {
  const answer = await RepositoryService.getTrainingPlansSearchFilters();
  const { mainGoals, aspirations } = requireData(answer);
  // One missing list fails the whole load, so the menus appear together or not at all.
  if (!mainGoals || !aspirations) throw new PlatformError();
  return {
    goal: getGoalOptions({ mainGoals }),
    aspirations: toOptions(aspirations, ({ aspirationType, name }) => [aspirationType, name]),
    trainingDuration: toOptions(Object.values(trainingDuration), (value) => [
      value,
      t(`timeWorkout_${value}`),
    ]),
    timesPerWeek: toOptions(Object.values(timesPerWeek), (value) => [value, t(`timesWeek_${value}`)]),
  };
}

/**
 * The ids become the keys of the result, so of two values with the same id the later one wins.
 */
const toOptions = <Value>(
  values: Value[],
  describe: (value: Value) => [id: string, label: string],
): FiltersOptions =>
  Object.fromEntries(
    values.map((value) => {
      const [id, label] = describe(value);
      return [id, { label }];
    }),
  );
