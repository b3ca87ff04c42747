/*
 * Runs the library's searches page by page and lets the user mark an exercise as a favourite
 * before the platform has answered. The base class calls find with the criteria and a row range,
 * and the rows come back with the total count. The marks still being saved are held at module
 * level, so all instances share them and a new one starts with those that are pending.
 */
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import type { RowRange } from '@/services/lists/PagedRows';
import { SavesUnderWay } from '@/services/lists/SavesUnderWay';
import { SearchedRows } from '@/services/lists/SearchedRows';
import { NotificationService } from '@/services/notifications/NotificationService';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { savesInTurn } from '@/services/repository/savesInTurn';

import { type LibraryCriteria, toPlatformSearch } from './librarySearch';

const PAGE_SIZE = 40;

/** The marks that the platform has not answered yet: the library shows them, too, when it is opened again. */
const marksUnderWay = new SavesUnderWay<TrainingLibraryItem[]>();
const inTurn = savesInTurn();

async function find(criteria: LibraryCriteria, range: RowRange) {
  const search = toPlatformSearch(criteria, range);
  const { items = [], itemsTotalCount } = requireData(
    await RepositoryService.searchTrainingLibraryItems(search),
  );
  return { items, totalCount: itemsTotalCount };
}

/** The exercises that the latest search finds. */
export class LibraryRows extends SearchedRows<TrainingLibraryItem, LibraryCriteria> {
  constructor() {
    super(find, { idOf: ({ id }) => id, pageSize: PAGE_SIZE, saves: marksUnderWay });
  }

  readonly toggleFavourite = ({ id, isFavorite }: TrainingLibraryItem): void => {
    // The new value is the opposite of the row passed in, not of the row in the list: for
    // isFavorite false the mark is true.
    const mark = { id, isFavorite: !isFavorite };
    // Only wrapped here; attempt receives it together with the change of the rows.
    const send = () =>
      inTurn(id, async () => {
        requireData(await RepositoryService.toggleFavoriteTrainingExerciseLibraryItem(mark));
      });
    this.attempt((rows) => rows.map((row) => (row.id === id ? { ...row, ...mark } : row)), send).catch(
      NotificationService.showFailure,
    );
  };
}
