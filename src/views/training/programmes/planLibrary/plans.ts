/*
 * Connects the library of plans with the repository: one shared object saves the favourites, and
 * each call of searchPlans makes separate rows that fetch page by page. The rows also get the
 * saves of the favourites, so that paging can take account of them.
 */
import { timesPerWeek, trainingDuration } from '@/services/domain/training';
import type { FoundTrainingPlan } from '@/services/domain/trainingPrograms';
import { SearchedRows } from '@/services/lists/SearchedRows';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { Favourites } from '@/services/workouts/Favourites';

import type { PlanCriteria } from './planFilters';

/**
 * The first function sends the mark, the second reads the plan afresh.
 */
export const favouritePlans = new Favourites<FoundTrainingPlan>(
  async (id, isFavorite) => dataOf(await RepositoryService.markTrainingPlanAsFavorite(id, isFavorite)),
  async ({ id }) =>
    requireData(await RepositoryService.getLibraryTrainingPlan(id, false, false)).trainingPlan,
);

/** The plans that the latest search finds, among those that the facility has the equipment for. */
export function searchPlans() {
  // The type is written out because the options below refer to rows itself. The search takes one
  // duration and one number of times, so the first known value among the chosen is sent, or
  // undefined.
  const rows: SearchedRows<FoundTrainingPlan, PlanCriteria> = new SearchedRows(
    async ({ textFilter, onlyFavorites, chosen }, { start, end }) =>
      requireData(
        await RepositoryService.searchLibraryTrainingPlans(
          textFilter,
          onlyFavorites,
          true,
          chosen.goal,
          chosen.aspirations,
          Object.values(trainingDuration).find((value) => chosen.trainingDuration?.includes(value)),
          Object.values(timesPerWeek).find((value) => chosen.timesPerWeek?.includes(value)),
          undefined,
          start,
          end,
        ),
      ),
    {
      idOf: ({ id }) => id,
      saves: favouritePlans.saves,
      // Tells whether a row fits the latest search: any row does unless favourites alone are
      // wanted, and then just those still marked.
      isAsked: ({ isFavorite }) => !!isFavorite || !rows.latest?.onlyFavorites,
    },
  );
  return rows;
}
