/*
 * Lays out one exercise: its media and heading, the links to history and notes, then the sets,
 * either as results or as an editor. Data comes down from the workout item and its exercise;
 * changes go up through `actions`, and the exercise's position is added here, so the children need
 * not know it. A missing history or notes action takes its control off the page.
 */
import History from 'lucide-react-native/icons/history';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { texts } from '@/i18n/texts';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { getNotes, hasResults } from '@/services/training/session/results';

import type { ExerciseChange } from '../../workloads/changeWorkloads';
import { EditPhysicalActivityWorkloads } from '../../workloads/EditPhysicalActivityWorkloads';
import { PhysicalActivityPerformedWorkloads } from '../../workloads/PhysicalActivityPerformedWorkloads';
import { ExerciseHeading } from './ExerciseHeading';
import { ExerciseNotes } from './ExerciseNotes';
import type { EditWorkoutItemProps } from './PageActions';
import { WorkoutItemMedia } from './WorkoutItemMedia';

interface ExercisePageProps extends EditWorkoutItemProps {
  /** The only one of the item. */
  exercise: PhysicalActivity;
  onAddStep: () => void;
}

/** One exercise: how it is done, and what the member is to do or has done. */
export function ExercisePage({
  workoutItem,
  exercise,
  rounds,
  focused,
  inProgress,
  showPerformed,
  addDoneExercise,
  editable = false,
  isBeingMarked,
  maxHr,
  actions,
  onAddStep,
}: ExercisePageProps) {
  // The same round index goes to the heading, the notes, the check for results and the sets, so
  // that all of them speak of one round. It is undefined where the page doesn't stand for a round.
  const { inProgressRoundIndex, pictureUrl } = workoutItem;
  const { id, position, performed, videoUrl, isCardio, equalRoundsWorkloads } = exercise;
  // While the workout runs, this swaps the editor for the performed sets. It also tells the notes
  // whether they are to be saved at once.
  const isDone = hasResults(exercise, inProgressRoundIndex);
  const { onChange, onNotesChange, onSubstitutePhysicalActivity, onViewHistorySelected } = actions;
  // Puts the position in front, by which the receiver finds the exercise. The function stays the
  // same as long as `onChange` and the position do; actions rebuilt on every render would make it
  // new each time.
  const change = useCallback(
    (exerciseChange: ExerciseChange, lastStepToggled?: boolean) =>
      onChange?.(position, exerciseChange, lastStepToggled),
    [onChange, position],
  );

  // `showPerformed` decides first: the results are drawn even if there are none, and only then
  // with the effort. Otherwise it takes both a running workout and results: a running exercise
  // without results still gets the editor, and so does one that has results in a workout that
  // doesn't run.
  return (
    <>
      <WorkoutItemMedia pictureUrl={pictureUrl} videoUrl={videoUrl} focused={focused} />
      <ExerciseHeading
        title={workoutItem.title}
        subtitle={workoutItem.subtitle}
        instructions={exercise.instructions}
        round={inProgressRoundIndex}
        rounds={rounds}
      />
      {(onViewHistorySelected || onNotesChange) && (
        <View style={styles.links}>
          {onViewHistorySelected && (
            <Button
              text={t(texts.viewHistory)}
              Icon={History}
              variant="text"
              size="xs"
              style={styles.history}
              onPress={() => onViewHistorySelected(id)}
            />
          )}
          {onNotesChange && (
            <ExerciseNotes
              notes={getNotes(exercise, inProgressRoundIndex)}
              isDone={isDone}
              editable={editable}
              onChange={(notes) => onNotesChange(position, notes)}
            />
          )}
        </View>
      )}
      {showPerformed || (inProgress && isDone) ? (
        <PhysicalActivityPerformedWorkloads
          performed={performed}
          equalRoundsWorkloads={equalRoundsWorkloads}
          inProgressRoundIndex={inProgressRoundIndex}
          showRPE={showPerformed}
          isCardio={isCardio}
        />
      ) : (
        <EditPhysicalActivityWorkloads
          physicalActivity={exercise}
          inProgress={inProgress}
          inProgressRoundIndex={inProgressRoundIndex}
          addDoneExercise={addDoneExercise}
          editable={editable}
          isBeingMarked={isBeingMarked}
          maxHr={maxHr}
          onChange={change}
          onSubstitutePhysicalActivity={(choice) => onSubstitutePhysicalActivity?.(position, choice)}
          onAddStep={onAddStep}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  /** In one line where there is room: the sets below are to be within the thumb's reach. */
  links: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  /** Its icon stands on the line of the texts. */
  history: { marginLeft: -8 },
});
