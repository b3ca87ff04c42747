/*
 * Searches the exercise library, marks favourites and fetches the available search filters. A
 * search runs either for single exercises or for groups, and `search.type` decides the query, the
 * item type given to the mapper and whether the staff's own groups are added. Those groups are
 * built locally by `findCustomGroups` and joined to the platform's answer after it has been
 * mapped.
 */
import type { TrainingLibraryItem, TrainingLibrarySearch } from '@/services/domain/exerciseLibrary';
import { PhysicalActivityType, TrainingLibraryItemType, workoutItemTypes } from '@/services/domain/training';
import {
  mapGetPhysicalActivitiesSearchFiltersResponse,
  mapSearchTrainingLibraryItemsResponse,
} from '@/services/repository/mappers/training/library';
import { platform, signedIn, url } from '@/services/repository/platform';
import { getCustomCircuit, getCustomSequence, getCustomSuperSet } from '@/services/training/customGroups';
import { getQuickFiltersSearchText } from '@/services/training/quickFilters';

/** The groups that the staff fill themselves, as far as the search finds them. */
function findCustomGroups({ name = '', circuitFilters }: TrainingLibrarySearch): TrainingLibraryItem[] {
  const groups = [getCustomCircuit(), getCustomSuperSet()];
  // Sequences are offered on request alone; the circuit and the superset are candidates in every
  // search for groups.
  if (circuitFilters?.showSequences) groups.push(getCustomSequence());
  // Case is ignored and any part of the title will do: "circ" finds "My Circuit". An empty name is
  // contained in every title, so it keeps all candidates.
  return groups.filter(({ title }) => title.toLowerCase().includes(name.toLowerCase()));
}

export const exerciseLibraryCalls = {
  async searchTrainingLibraryItems(search: TrainingLibrarySearch) {
    // `quickFilters` and `type` are taken out because they go into the query in another form, as
    // search text and as `physicalActivityType`. The rest is spread in under its own names, after
    // the paging and sorting keys, so a filter with the same name would override those.
    const { quickFilters, type, ...filters } = search.physicalActivityFilters ?? {};
    const isForGroups = search.type === workoutItemTypes.physicalActivityGroup;
    const itemType = isForGroups ? TrainingLibraryItemType.Tarvix : TrainingLibraryItemType.PhysicalActivity;
    const response = await platform.request({
      method: 'get',
      url: url.workout`/v2/pro/facility/SearchPhysicalActivities`,
      query: {
        from: search.from,
        to: search.to,
        sortOrder: search.sortOrder ?? 'asc',
        sortField: search.sortField ?? 'sortByName',
        searchFilterText: getQuickFiltersSearchText(search.name, quickFilters),
        ...filters,
        physicalActivityType: type || undefined,
        onlyAvailableInMyClub: search.onlyAvailable || undefined,
        physicalActivityTypes: isForGroups ? [PhysicalActivityType.Tarvix] : undefined,
      },
      // Wrapped in a function so that the mapper also gets `itemType`, which is settled by the
      // search and not read from the answer.
      mapper: (answer: Parameters<typeof mapSearchTrainingLibraryItemsResponse>[0]) =>
        mapSearchTrainingLibraryItemsResponse(answer, itemType),
    });
    if (isForGroups) {
      const customGroups = findCustomGroups(search);
      // The defaults cover an answer without data, in which case the custom groups make up the
      // whole result.
      const { items = [], itemsTotalCount = 0 } = response.data ?? {};
      // The total has to grow with the list: 3 found items with a total of 3, plus 2 custom
      // groups, give 5 items and a total of 5.
      response.data = {
        items: [...items, ...customGroups],
        itemsTotalCount: itemsTotalCount + customGroups.length,
      };
    }
    return response;
  },

  /** `isFavorite` is what the exercise is to be. */
  toggleFavoriteTrainingExerciseLibraryItem: ({
    id,
    isFavorite,
  }: Pick<TrainingLibraryItem, 'id' | 'isFavorite'>) =>
    platform.request({
      url: url.facility`/Training/User/${signedIn.userId}/MarkPhysicalActivityAsFavorite`,
      body: { makeFavorite: isFavorite, physicalActivityId: id },
      // The content of the answer is dropped; callers get this fixed value whenever the mapper
      // runs.
      mapper: () => ({ success: true }),
    }),

  getPhysicalActivitiesSearchFilters: () =>
    platform.request({
      url: url.facility`/Training/Application/${platform.apiAppId}/GetPhysicalActivitiesSearchFilters`,
      mapper: mapGetPhysicalActivitiesSearchFiltersResponse,
    }),
};
