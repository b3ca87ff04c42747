import type { FiltersOptions } from '@/components/menus/filterOptions';
import { timesPerWeek, trainingDuration } from '@/services/domain/training';
import { trainingProgramFilterTypes } from '@/services/domain/trainingProgramFilters';
import type { TrainingPlansSearchFilters } from '@/services/domain/trainingPrograms';
import { t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** The filters that are chosen from a menu. */
export type PlanFilter = Exclude<keyof typeof trainingProgramFilterTypes, 'onlyFavorites'>;

/** What is looked for in the library. */
export interface PlanCriteria {
  textFilter: string;
  onlyFavorites: boolean;
  /** The ids of the chosen options; a filter without any has no entry. */
  chosen: Partial<Record<PlanFilter, string[]>>;
}

export const everything: PlanCriteria = { textFilter: '', onlyFavorites: false, chosen: {} };

export const isFiltered = ({ onlyFavorites, chosen }: PlanCriteria): boolean =>
  onlyFavorites || Object.keys(chosen).length > 0;

/** Of a single choice, the same one once more takes it away. */
export function withChoice(
  criteria: PlanCriteria,
  filter: PlanFilter,
  selection: string[] = [],
  isMultiple = false,
): PlanCriteria {
  const { [filter]: before = [], ...others } = criteria.chosen;
  const isRepeated = !isMultiple && before.includes(selection[0]);
  const chosen = selection.length && !isRepeated ? { ...others, [filter]: selection } : others;
  return { ...criteria, chosen };
}

export type PlanFilterOptions = Record<PlanFilter, FiltersOptions>;

export async function loadFilterOptions(): Promise<PlanFilterOptions> {
  const filters = requireData(await RepositoryService.getTrainingPlansSearchFilters());
  return toFilterOptions(filters);
}

function toFilterOptions({ mainGoals, aspirations }: TrainingPlansSearchFilters): PlanFilterOptions {
  if (!mainGoals || !aspirations) throw new PlatformError();
  return {
    goal: toOptions(mainGoals, ({ mainGoalType, name, specificGoals = [] }) => [
      mainGoalType,
      {
        label: name,
        items: toOptions(specificGoals, (goal) => [goal.specificGoalType, { label: goal.name }]),
      },
    ]),
    aspirations: toOptions(aspirations, ({ aspirationType, name }) => [aspirationType, { label: name }]),
    trainingDuration: toOptions(Object.values(trainingDuration), (value) => [
      value,
      { label: t(`timeWorkout_${value}`) },
    ]),
    timesPerWeek: toOptions(Object.values(timesPerWeek), (value) => [
      value,
      { label: t(`timesWeek_${value}`) },
    ]),
  };
}

const toOptions = <Value, Option>(
  values: Value[],
  toOption: (value: Value) => [id: string, option: Option],
): Record<string, Option> => Object.fromEntries(values.map(toOption));
