import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { WorkloadsChoice } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { getTargetTotal } from '@/services/training/workloadTotals';

import { addStep, canAddStep, type ExerciseChange } from './changeWorkloads';
import { EditPhysicalActivityStepGroups } from './EditPhysicalActivityStepGroups';
import { ExerciseValues } from './ExerciseValues';
import { LabelledText } from './LabelledText';
import { RoundsTable } from './RoundsTable';
import { StepsTable } from './StepsTable';
import { isPyramid } from './strategies';
import { WorkloadsChoices } from './WorkloadsChoices';

export interface EditPhysicalActivityWorkloadsProps {
  physicalActivity: PhysicalActivity;
  /** The workout runs: sets are ticked, and how they are done can hardly be changed any more. */
  inProgress?: boolean;
  /** For an exercise of a group: the round that is done now, from 0. */
  inProgressRoundIndex?: number;
  /** The exercise is being added to a running workout: everything can still be chosen. */
  addDoneExercise?: boolean;
  /** Off for those who may only look. */
  editable?: boolean;
  /** It is being marked as done. */
  isBeingMarked?: boolean;
  /** The member's highest heart rate. */
  maxHr?: number;
  /**
   * At every key: the change is applied to the exercise as it then is. `lastStepToggled`: the last set was ticked, so
   * the exercise is done. A handler that stays the same spares the other fields a drawing.
   */
  onChange: (change: ExerciseChange, lastStepToggled?: boolean) => void;
  /** The platform has to prescribe the exercise anew. While it is `asked`, nothing else can be changed. */
  onSubstitutePhysicalActivity: (choice: WorkloadsChoice) => void;
  /** A set was added at the end, where the page may scroll now. */
  onAddStep?: () => void;
}

/** The prescription of one exercise. It knows nothing of sessions and screens. */
export function EditPhysicalActivityWorkloads({
  physicalActivity,
  inProgress = false,
  inProgressRoundIndex,
  addDoneExercise = false,
  editable = true,
  isBeingMarked = false,
  maxHr,
  onChange,
  onSubstitutePhysicalActivity,
  onAddStep,
}: EditPhysicalActivityWorkloadsProps) {
  const { prescribed, isCardio, stepPropertyName } = physicalActivity;
  if (!prescribed) return null;

  const { rounds, steps, stepGroups, strategy, asked } = prescribed;
  const total = !rounds && !stepGroups && getTargetTotal(steps);
  // The values come anew with the answer: what was typed until then would be gone
  const isLocked = isBeingMarked || !!asked;
  const areValuesEditable = editable && !isLocked;
  const table = { physicalActivity, inProgress, editable: areValuesEditable, maxHr, onChange };
  return (
    <View style={styles.column}>
      <WorkloadsChoices
        prescribed={prescribed}
        isSettled={!editable || (inProgress && !addDoneExercise)}
        editable={editable}
        isLocked={isLocked}
        onChoose={onSubstitutePhysicalActivity}
      />
      {total && <LabelledText label={total.label} value={`${total.value} ${total.unitOfMeasureLabel}`} />}
      <ExerciseValues
        physicalActivity={physicalActivity}
        roundIndex={inProgressRoundIndex}
        editable={areValuesEditable}
        onChange={onChange}
      />
      {stepGroups?.length ? (
        <EditPhysicalActivityStepGroups {...table} stepGroups={stepGroups} />
      ) : rounds?.length ? (
        <RoundsTable {...table} roundIndex={inProgressRoundIndex} />
      ) : (
        <StepsTable {...table} steps={steps} />
      )}
      {!stepGroups?.length && !rounds?.length && !!steps.length && !isPyramid(strategy) && (
        <Button
          text={
            stepPropertyName ? t(texts.addName, stepPropertyName) : t(isCardio ? texts.addStep : texts.addSet)
          }
          Icon={Plus}
          variant="text"
          color="primary"
          size="s"
          disabled={!areValuesEditable || !canAddStep(physicalActivity)}
          style={LayoutStyles.alignSelfCenter}
          onPress={() => {
            onChange(addStep);
            onAddStep?.();
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 16 } });
