import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import { SearchedRows } from '@/services/lists/SearchedRows';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { Favourites } from '@/services/workouts/Favourites';

import { type LibraryCriteria, toPlatformSearch } from './librarySearch';

const PAGE_SIZE = 40;

export const favouriteExercises = new Favourites<TrainingLibraryItem>(async (id, isFavorite) =>
  requireData(await RepositoryService.toggleFavoriteTrainingExerciseLibraryItem({ id, isFavorite })),
);

/** The exercises that the latest search finds. */
export const searchExercises = () =>
  new SearchedRows<TrainingLibraryItem, LibraryCriteria>(
    async (criteria, range) => {
      const search = toPlatformSearch(criteria, range);
      const { items = [], itemsTotalCount } = requireData(
        await RepositoryService.searchTrainingLibraryItems(search),
      );
      return { items, totalCount: itemsTotalCount };
    },
    { idOf: ({ id }) => id, pageSize: PAGE_SIZE, saves: favouriteExercises.saves },
  );
