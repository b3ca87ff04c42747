/*
 * Joins the filters and the paged list of exercises. The criteria are kept here: a change from the
 * filters is stored for display and sent to the search, whose rows the list then shows.
 */
import { useCallback, useState } from 'react';
import { View } from 'react-native';

import { LibraryList } from '@/components/lists/LibraryList';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import { usePagedRows } from '@/services/lists/usePagedRows';

import { ExerciseLibraryFilters } from './ExerciseLibraryFilters';
import { ExerciseLibraryItem } from './ExerciseLibraryItem';
import { favouriteExercises, searchExercises } from './exercises';
import { everything, type LibraryCriteria } from './librarySearch';

/** The exercises of the facility, found by words, by category and muscle, or by what they need. */
export function ExerciseLibrary({ onSelected }: { onSelected: (item: TrainingLibraryItem) => void }) {
  const [criteria, setCriteria] = useState(everything);
  // Passed uncalled, so React calls it once and the same rows object serves this component until
  // it unmounts.
  const [rows] = useState(searchExercises);
  const view = usePagedRows(rows, () => void rows.search(criteria));

  const look = (changed: LibraryCriteria) => {
    setCriteria(changed);
    // Searches with the argument, because `criteria` still holds the old value until the next
    // render.
    void rows.search(changed);
  };

  // Stays the same function while `onSelected` does, so a new search doesn't give the list a new
  // renderer.
  const renderItem = useCallback(
    ({ item }: { item: TrainingLibraryItem }) => (
      <ExerciseLibraryItem
        item={item}
        onSelected={onSelected}
        onToggleFavourite={favouriteExercises.toggle}
      />
    ),
    [onSelected],
  );

  return (
    <View style={LayoutStyles.fullflex}>
      <ExerciseLibraryFilters criteria={criteria} onChange={look} />
      <LibraryList view={view} renderItem={renderItem} />
    </View>
  );
}
