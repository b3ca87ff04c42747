/*
 * Builds the requests that search the library of training plans, fetch one plan, load the search
 * filters and set a favourite. Each call hands platform.request a url and, where there is
 * something to say, a body, and returns what comes of it. The facility and the user are taken from
 * signedIn at the moment of the call, so callers cannot pass them.
 */
import type { SearchResult } from '@/services/domain/platform';
import type { ValueOf } from '@/services/domain/tables';
import type { timesPerWeek, trainingDuration } from '@/services/domain/training';
import type { FoundTrainingPlan, TrainingPlansSearchFilters } from '@/services/domain/trainingPrograms';
import { mapGetLibraryTrainingPlanResponse } from '@/services/repository/mappers/training/library';
import { platform, signedIn, url } from '@/services/repository/platform';

/** An empty list would find nothing. */
const given = (values: string[] | undefined) => (values?.length ? values : undefined);

/** The library of training plans. */
export const trainingPlanCalls = {
  // What was not chosen goes out as undefined: with aspirations [] and trainingPlanCreator ''
  // neither filter narrows the search, while a from of 0 is sent as it is. The one creator is
  // wrapped, 'x' becoming ['x']. Arguments go by position, and both flags are booleans, so
  // swapping them compiles.
  searchLibraryTrainingPlans: (
    searchFilterText: string,
    onlyFavorites: boolean,
    onlyAvailableInMyClub: boolean,
    specificGoals: string[] | undefined,
    aspirations: string[] | undefined,
    timeForWorkout: ValueOf<typeof trainingDuration> | undefined,
    timesForWeek: ValueOf<typeof timesPerWeek> | undefined,
    trainingPlanCreator: string | undefined,
    from: number,
    to: number,
  ) =>
    platform.request<SearchResult<FoundTrainingPlan>>({
      url: url.facility`/training/facility/${signedIn.facilityId}/SearchLibraryTrainingPlans`,
      body: {
        searchFilterText,
        onlyAvailableInMyClub,
        onlyFavorites,
        from,
        to,
        specificGoals: given(specificGoals),
        aspirations: given(aspirations),
        timeForWorkout: timeForWorkout || undefined,
        timesForWeek: timesForWeek || undefined,
        trainingPlanCreators: trainingPlanCreator ? [trainingPlanCreator] : undefined,
      },
    }),

  getTrainingPlansSearchFilters: () =>
    platform.request<TrainingPlansSearchFilters>({
      url: url.facility`/training/application/${platform.apiAppId}/GetTrainingPlansSearchFilters`,
    }),

  // Only this call has a mapper, so callers get the mapped plan and not the raw answer.
  getLibraryTrainingPlan: (planId: string, showPrograms: boolean, showSessions: boolean) =>
    platform.request({
      url: url.facility`/training/librarytrainingplan/${planId}/GetLibraryTrainingPlan`,
      body: { showPrograms, showSessions },
      mapper: mapGetLibraryTrainingPlanResponse,
    }),

  markTrainingPlanAsFavorite: (libraryTrainingPlanId: string, makeFavorite: boolean) =>
    platform.request({
      url: url.facility`/training/user/${signedIn.userId}/MarkTrainingPlanAsFavorite`,
      body: { libraryTrainingPlanId, makeFavorite },
    }),
};
