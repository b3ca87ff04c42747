/*
 * Lists the exercises of a group as rows, each mapped to an item of its own. Pressing a row
 * reports its index, which is the page to open in the group's carousel.
 */
import { StyleSheet, View } from 'react-native';

import type { WorkoutItem } from '@/services/domain/workouts';
import { getGroupWorkoutItemsFromPhysicalActivities } from '@/services/training/workoutItems';

import { WorkoutItemListItem } from '../WorkoutItemListItem';

export interface EditWorkoutItemGroupProps {
  workoutItem: WorkoutItem;
  /**
   * Turns the preview of the prescribed workloads off in the rows.
   */
  showPerformed: boolean;
  /** The page in the group's own carousel. */
  onPhysicalActivitySelected: (pageIndex: number) => void;
}

/** The exercises of a group that nobody is doing now. */
export function EditWorkoutItemGroup({
  workoutItem,
  showPerformed,
  onPhysicalActivitySelected,
}: EditWorkoutItemGroupProps) {
  // The row would report an item id; the callback drops it and passes the index: the third
  // exercise opens page 2.
  return (
    <View style={styles.list}>
      {getGroupWorkoutItemsFromPhysicalActivities(workoutItem).map((exercise, index) => (
        <WorkoutItemListItem
          key={exercise.id}
          workoutItem={exercise}
          showWorkloadsPreview={!showPerformed}
          onSelected={() => onPhysicalActivitySelected(index)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: 8 } });
