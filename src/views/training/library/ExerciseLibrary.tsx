import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PagedList } from '@/components/lists/PagedList';
import { Skeleton } from '@/components/status/Skeleton';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import { t } from '@/services/I18nService';
import { usePagedRows } from '@/services/lists/usePagedRows';

import { ExerciseLibraryFilters } from './ExerciseLibraryFilters';
import { CARD_HEIGHT, ExerciseLibraryItem } from './ExerciseLibraryItem';
import { LibraryRows } from './LibraryRows';
import { everything, type LibraryCriteria } from './librarySearch';

/** The exercises of the facility, found by words, by category and muscle, or by what they need. */
export function ExerciseLibrary({ onSelected }: { onSelected: (item: TrainingLibraryItem) => void }) {
  const [criteria, setCriteria] = useState(everything);
  const [rows] = useState(() => new LibraryRows());
  const view = usePagedRows(rows, () => void rows.search(criteria));

  const look = (changed: LibraryCriteria) => {
    setCriteria(changed);
    void rows.search(changed);
  };

  const renderItem = useCallback(
    ({ item }: { item: TrainingLibraryItem }) => (
      <ExerciseLibraryItem item={item} onSelected={onSelected} onToggleFavourite={rows.toggleFavourite} />
    ),
    [onSelected, rows],
  );

  return (
    <View style={LayoutStyles.fullflex}>
      <ExerciseLibraryFilters criteria={criteria} onChange={look} />
      <PagedList
        view={view}
        loader={<Placeholders />}
        emptyText={t(texts.noSearchResults)}
        keyExtractor={({ id }) => id}
        renderItem={renderItem}
      />
    </View>
  );
}

function Placeholders() {
  return (
    <View style={styles.placeholders}>
      {Array.from({ length: 6 }, (_, index) => (
        <Skeleton key={index} height={CARD_HEIGHT} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  placeholders: { flex: 1, gap: 8, paddingHorizontal: 16, overflow: 'hidden' },
});
