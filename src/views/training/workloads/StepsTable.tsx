/*
 * Draws the sets of an exercise, or of one phase of it, as rows under a common header. Depending
 * on `inProgress`, a row ends in a tick or in a menu to copy and delete. Each action is turned
 * into an `ExerciseChange` and passed to `onChange`, so the owner of the exercise applies it to
 * the latest state. `steps` has to hold the very objects of `prescribed.steps`, because performed
 * sets are found by identity.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { PhysicalActivityType } from '@/services/domain/training';
import type { PhysicalActivityStep } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { findProperty } from '@/services/training/propertyValues';
import { mapWorkoutItemsHeaderProperties } from '@/services/training/workloadColumns';

import {
  canRemoveStep,
  changeStepValue,
  copyStepToAll,
  type ExerciseChange,
  removeStep,
  tickStep,
} from './changeWorkloads';
import { EditPhysicalActivityPropertiesHeader } from './EditPhysicalActivityPropertiesHeader';
import { EditPhysicalActivityPropertiesRow } from './EditPhysicalActivityPropertiesRow';

/** What every table of sets or rounds is given. */
export interface WorkloadsTableProps {
  physicalActivity: PhysicalActivity;
  /** The workout runs: sets are ticked. Otherwise they can be copied and deleted. */
  inProgress: boolean;
  editable: boolean;
  maxHr?: number;
  onChange: (change: ExerciseChange, lastStepToggled?: boolean) => void;
}

interface StepsTableProps extends WorkloadsTableProps {
  /** All of the exercise's sets, or those of one phase. */
  steps: PhysicalActivityStep[];
  /** The phase, from 0. */
  stepGroupIndex?: number;
}

/** Only exercises that hold a heart rate show how much of the member's highest it is. */
export const getMaxHrOfColumn = (
  { type }: PhysicalActivity,
  rows: Pick<PhysicalActivityStep, 'properties'>[],
  maxHr: number | undefined,
): number | undefined =>
  type === PhysicalActivityType.CardioCPR && rows[0] && findProperty(rows[0].properties, PhysicalProperty.Hr)
    ? maxHr
    : undefined;

/** The sets of an exercise, one below the other. */
export function StepsTable({
  physicalActivity,
  steps,
  stepGroupIndex,
  inProgress,
  editable,
  maxHr,
  onChange,
}: StepsTableProps) {
  const { prescribed, performed, isCardio, minSteps = 0 } = physicalActivity;
  const allSteps = prescribed?.steps ?? [];
  // Taken from the whole exercise, not from `steps`: ticking the last set of an earlier phase must
  // not count as finishing the exercise.
  const lastStepId = allSteps.at(-1)?.id;
  // The second argument is true only when the exercise's last set is ticked, not when it is
  // unticked.
  const tick = useCallback(
    (stepId: string, done: boolean) => onChange(tickStep(stepId, done), done && stepId === lastStepId),
    [onChange, lastStepId],
  );
  const copy = useCallback((stepId: string) => onChange(copyStepToAll(stepId)), [onChange]);
  // With the phase's index the change also shortens that phase and moves the later ones up;
  // without it the bounds of the phases stay as they are.
  const remove = useCallback(
    (stepId: string) => onChange(removeStep(stepId, stepGroupIndex)),
    [onChange, stepGroupIndex],
  );
  // The hooks have to stay above this early return, since React needs them called in the same
  // order on every render.
  const [first] = steps;
  if (!prescribed || !first) return null;

  const isInPhase = stepGroupIndex !== undefined;
  const maxHrOfColumn = isInPhase ? undefined : getMaxHrOfColumn(physicalActivity, steps, maxHr);
  const isEditable = editable && !performed;
  const table = {
    constraints: prescribed.constraints,
    strategy: prescribed.strategy,
    length: steps.length,
    editable: isEditable,
    maxHr: maxHrOfColumn,
    changeValue: changeStepValue,
    onChange,
  };
  // In a phase, `steps.length` counts that phase alone, so both the exercise and the phase need
  // more than `minSteps` sets. With a minimum of 2 and phases of 3 and 2 sets, only the first
  // phase can lose one. Copying is left out in phases, as it would overwrite the sets of all the
  // others.
  const options = {
    disabled: !isEditable,
    canCopy: editable && allSteps.length > minSteps,
    canRemove: editable && canRemoveStep(physicalActivity) && steps.length > minSteps,
    onNormalizeSteps: isInPhase ? undefined : copy,
    onDeleteStep: remove,
  };
  return (
    <View style={styles.column}>
      <EditPhysicalActivityPropertiesHeader
        items={mapWorkoutItemsHeaderProperties(first.properties, prescribed.constraints)}
        maxHr={maxHrOfColumn}
        showActionPlaceholder
      />
      {steps.map((step, position) => {
        const name = t(isCardio ? texts.stepNumber : texts.setNumber, position + 1);
        // Looks only at the rows of this table, so the first set of each phase can be ticked
        // whatever the phase before it looks like.
        const isNext = position === 0 || !!steps[position - 1]?.done;
        // Performed sets are matched by their place in the whole exercise: the first row of a
        // phase that starts at the fourth set reads `performed.steps[3]`. A set that isn't found
        // counts as not done.
        const done = !!(performed ? performed.steps[allSteps.indexOf(step)] : step)?.done;
        return (
          <EditPhysicalActivityPropertiesRow
            key={step.id}
            row={step}
            position={position}
            table={table}
            tick={
              inProgress ? { name, done, disabled: !isEditable || !isNext, onDoneChange: tick } : undefined
            }
            options={inProgress ? undefined : { name, ...options }}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 8 } });
