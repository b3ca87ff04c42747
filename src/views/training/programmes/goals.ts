import type { FiltersOptions } from '@/components/menus/filterOptions';
import type { TrainingPlansSearchFilters } from '@/services/domain/trainingPrograms';

/** What one can train for, for a `FilterMenu`: the main goals, and the specific ones of each. */
export const getGoalOptions = ({ mainGoals = [] }: TrainingPlansSearchFilters): FiltersOptions =>
  Object.fromEntries(
    mainGoals.map(({ mainGoalType, name, specificGoals = [] }) => [
      mainGoalType,
      {
        label: name,
        items: Object.fromEntries(specificGoals.map((goal) => [goal.specificGoalType, { label: goal.name }])),
      },
    ]),
  );

/** Where several main goals have it, they may call it differently: the last one counts. */
export const getSpecificGoalLabel = (options: FiltersOptions = {}, goal = ''): string | undefined =>
  Object.values(options)
    .map(({ items }) => items?.[goal]?.label)
    .findLast(Boolean);
