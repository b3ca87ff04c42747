import { memo, useRef } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';

import { verticalScroll } from '@/components/page/Pager';
import { FieldScroll } from '@/device/keyboard';
import type { WorkoutItem } from '@/services/domain/workouts';
import { isEqual } from '@/services/isEqual';

import { ExercisePage } from './ExercisePage';
import { GroupPage } from './GroupPage';
import type { PageActions } from './PageActions';

export interface EditWorkoutItemProps {
  workoutItem: WorkoutItem;
  /** Of the group that the exercise belongs to. */
  rounds?: number;
  /** The page is the one on screen. */
  focused: boolean;
  /** The workout runs. */
  inProgress?: boolean;
  /** The workout is over: only results are shown. */
  showPerformed?: boolean;
  /** The exercise is being added to a running workout. */
  addDoneExercise?: boolean;
  /** Off for those who may only look. */
  editable?: boolean;
  maxHr?: number;
  /** They have to stay the same. What isn't given is not offered. */
  actions: Partial<PageActions>;
}

/** One page of the workout editor. It is drawn anew only when it says something else: the others wait behind it. */
export const EditWorkoutItem = memo(function EditWorkoutItem({
  workoutItem,
  inProgress = false,
  showPerformed = false,
  addDoneExercise = false,
  editable = false,
  ...page
}: EditWorkoutItemProps) {
  const scroll = useRef<ScrollView>(null);
  const hasNewStep = useRef(false);
  const modes = { workoutItem, inProgress, showPerformed, editable };

  return (
    <FieldScroll
      ref={scroll}
      style={verticalScroll}
      contentContainerStyle={styles.content}
      onContentSizeChange={() => {
        if (hasNewStep.current) scroll.current?.scrollToEnd({ animated: true });
        hasNewStep.current = false;
      }}
    >
      {workoutItem.group ? (
        <GroupPage {...modes} actions={page.actions} />
      ) : (
        <ExercisePage
          {...modes}
          {...page}
          addDoneExercise={addDoneExercise}
          onAddStep={() => {
            hasNewStep.current = true;
          }}
        />
      )}
    </FieldScroll>
  );
}, isEqual);

const styles = StyleSheet.create({ content: { gap: 16, padding: 16 } });
