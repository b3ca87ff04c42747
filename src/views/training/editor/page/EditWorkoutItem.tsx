import { memo, useRef } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';

import { verticalScroll } from '@/components/page/Pager';
import { FieldScroll } from '@/device/keyboard';
import { isEqual } from '@/services/isEqual';

import { TIMER_PANEL_HEIGHT } from '../widgets/WorkoutTimer';
import { ExercisePage } from './ExercisePage';
import { GroupPage } from './GroupPage';
import type { EditWorkoutItemProps } from './PageActions';

/** One page of the workout editor. It is drawn anew only when it says something else: the others wait behind it. */
export const EditWorkoutItem = memo(function EditWorkoutItem(page: EditWorkoutItemProps) {
  const { workoutItem, inProgress } = page;
  const scroll = useRef<ScrollView>(null);
  // Until the user touches the page again
  const showsNewStep = useRef(false);
  const scrollToNewStep = () => {
    if (showsNewStep.current) scroll.current?.scrollToEnd({ animated: true });
  };
  const [exercise] = workoutItem.physicalActivities;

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
        <GroupPage {...page} />
      ) : (
        exercise && (
          <ExercisePage
            {...page}
            exercise={exercise}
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
