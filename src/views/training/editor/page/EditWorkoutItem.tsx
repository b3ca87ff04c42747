import { memo, useRef } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';

import { verticalScroll } from '@/components/page/Pager';
import { FieldScroll } from '@/device/keyboard';
import type { WorkoutItem } from '@/services/domain/workouts';
import { isEqual } from '@/services/isEqual';

import { TIMER_PANEL_HEIGHT } from '../widgets/WorkoutTimer';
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
  /** Its results are on their way. */
  isBeingMarked?: boolean;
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
  isBeingMarked = false,
  ...page
}: EditWorkoutItemProps) {
  const scroll = useRef<ScrollView>(null);
  // Until the user touches the page again
  const showsNewStep = useRef(false);
  const scrollToNewStep = () => {
    if (showsNewStep.current) scroll.current?.scrollToEnd({ animated: true });
  };
  const [exercise] = workoutItem.physicalActivities;
  const modes = { workoutItem, inProgress, showPerformed, editable };

  return (
    <FieldScroll
      ref={scroll}
      style={verticalScroll}
      contentContainerStyle={[styles.content, inProgress && styles.aboveTimer]}
      onTouchStart={() => {
        showsNewStep.current = false;
      }}
      onContentSizeChange={scrollToNewStep}
      // The buttons that come up with the first change take room from the page
      onLayout={scrollToNewStep}
    >
      {workoutItem.group ? (
        <GroupPage {...modes} actions={page.actions} />
      ) : (
        exercise && (
          <ExercisePage
            {...modes}
            {...page}
            exercise={exercise}
            addDoneExercise={addDoneExercise}
            isBeingMarked={isBeingMarked}
            onAddStep={() => {
              showsNewStep.current = true;
            }}
          />
        )
      )}
    </FieldScroll>
  );
}, isEqual);

const styles = StyleSheet.create({
  content: { gap: 16, padding: 16 },
  /** Its panel lies over the end of the page. */
  aboveTimer: { paddingBottom: 16 + TIMER_PANEL_HEIGHT },
});
