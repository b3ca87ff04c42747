/*
 * Provides the favourites of the exercise library and a factory for its searchable lists. Both use
 * the same search function, and each list is given the saves of the one shared favourites object,
 * so lists created separately work with the same marks.
 */
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import type { Page, RowRange } from '@/services/lists/PagedRows';
import { SearchedRows } from '@/services/lists/SearchedRows';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { Favourites } from '@/services/workouts/Favourites';

import { everything, type LibraryCriteria, toPlatformSearch } from './librarySearch';

const PAGE_SIZE = 40;

async function findExercises(criteria: LibraryCriteria, range: RowRange): Promise<Page<TrainingLibraryItem>> {
  const search = toPlatformSearch(criteria, range);
  const { items = [], itemsTotalCount } = requireData(
    await RepositoryService.searchTrainingLibraryItems(search),
  );
  return { items, totalCount: itemsTotalCount };
}

export const favouriteExercises = new Favourites<TrainingLibraryItem>(
  async (id, isFavorite) =>
    requireData(await RepositoryService.toggleFavoriteTrainingExerciseLibraryItem({ id, isFavorite })),
  async ({ id, title }) => {
    // The lookup has no call by id, so it searches for the title among all exercises. Several may
    // match it, so the id decides.
    const named = { ...everything, searchText: title };
    // Only the first 40 matches are looked at; an exercise beyond them gives undefined.
    const { items } = await findExercises(named, { start: 1, end: PAGE_SIZE });
    return items.find((item) => item.id === id);
  },
);

/** The exercises that the latest search finds. */
export const searchExercises = () =>
  new SearchedRows<TrainingLibraryItem, LibraryCriteria>(findExercises, {
    idOf: ({ id }) => id,
    pageSize: PAGE_SIZE,
    saves: favouriteExercises.saves,
  });
