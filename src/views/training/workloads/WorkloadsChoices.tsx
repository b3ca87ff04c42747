/*
 * Offers up to three selectors for an exercise: strategy, way of resistance and target. Each
 * appears only if there is something to choose or, for the resistance, to show. A choice leaves
 * through `onChoose` as an object with one key; until it is answered, `prescribed.asked` supplies
 * the value on display. Once the workout is settled, the strategy turns into plain text and the
 * target disappears.
 */
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { ReadOnlyField } from '@/components/inputs/ReadOnlyField';
import type { SelectableValue } from '@/components/inputs/SelectableValue';
import { SetControl } from '@/components/inputs/SetControl';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { PrescribedWorkloads, WorkloadsChoice } from '@/services/domain/workloads';
import { t } from '@/services/I18nService';

import { LabelledText } from './LabelledText';
import { findConstraint } from './properties';
import { StrategyHelpModal } from './StrategyHelpModal';

interface WorkloadsChoicesProps {
  prescribed: PrescribedWorkloads;
  /** The workout runs: strategy and target stand, and so does the only way of resistance. */
  isSettled: boolean;
  editable: boolean;
  /** For as long as an answer is awaited. */
  isLocked: boolean;
  /**
   * Gets only the choice that was made, such as `{ newTarget: … }`, not the state of all three.
   */
  onChoose: (choice: WorkloadsChoice) => void;
}

/** How the exercise is done: its strategy, its resistance, and the quantity that it is prescribed by. */
export function WorkloadsChoices({
  prescribed,
  isSettled,
  editable,
  isLocked,
  onChoose,
}: WorkloadsChoicesProps) {
  const [isHelpOpen, setIsHelpOpen] = useState(false);

  const { strategy, availableStrategies, target, availableTargets, executionMode, stepGroups } = prescribed;
  // Shown at once, until the platform has answered
  const { asked } = prescribed;
  // The ways of resistance come from the finite set of the constraint that `executionModeProperty`
  // names. Their values become strings because `executionMode` is compared strictly: a value of 2
  // would not match '2'. Without a current mode, a constraint or a finite set, the list is empty
  // and the resistance isn't shown.
  const modes =
    (executionMode &&
      findConstraint(prescribed.constraints, prescribed.executionModeProperty)?.finiteSet?.map(
        ({ label, value }) => ({ label, value: String(value) }),
      )) ||
    [];
  const mode = modes.find(({ value }) => value === executionMode)?.label ?? '';
  // Doesn't ask for `isSettled`: with several ways, the resistance can still be changed while the
  // workout runs. A single way, or a table that can't be edited, gets a read-only display.
  const canChooseMode = editable && modes.length > 1;
  const hasStrategies = availableStrategies.length > 1;
  // Exercises in phases don't offer a target, nor do those whose current target is missing from
  // the available ones, as the selector would then have no matching entry to show.
  const hasTargets =
    !isSettled &&
    !stepGroups &&
    availableTargets.length > 1 &&
    availableTargets.some(({ physicalProperty }) => physicalProperty === target);
  // A single way of resistance is enough to draw something, whereas a single strategy or target is
  // not.
  if (!hasStrategies && !modes.length && !hasTargets) return null;

  // `name` ties the selector to its key in `asked` and in the choice sent out. If `asked` holds
  // `newStrategy`, that selector shows the asked value and is marked as submitting; the others
  // keep their current values. `isLocked` blocks them all meanwhile, so no second choice can be
  // made before the answer.
  const renderChoice = (
    name: keyof WorkloadsChoice,
    label: string,
    current: string | undefined,
    selectableValues: SelectableValue<string>[],
  ) => (
    <SetControl
      size="s"
      editable={editable && !isLocked}
      label={label}
      value={asked?.[name] ?? current}
      submitting={asked?.[name] !== undefined}
      selectableValues={selectableValues}
      onChangeValue={(chosen) => onChoose({ [name]: chosen })}
    />
  );
  // The help button stands outside the check for `isSettled`, so the strategies can also be read
  // up on during the workout.
  return (
    <View style={styles.column}>
      {hasStrategies && (
        <View style={[LayoutStyles.inline, styles.withHelp]}>
          <View style={LayoutStyles.fullflex}>
            {isSettled ? (
              <LabelledText
                label={t(texts.executionMode)}
                value={availableStrategies.find((one) => one.strategy === strategy)?.name}
              />
            ) : (
              renderChoice(
                'newStrategy',
                t(texts.executionMode),
                strategy,
                availableStrategies.map((one) => ({ label: one.name, value: one.strategy })),
              )
            )}
          </View>
          <IconButton
            Icon={CircleQuestionMark}
            accessibilityLabel={t(texts.moreInfo)}
            size="3xs"
            color="secondary"
            round
            onPress={() => setIsHelpOpen(true)}
          />
        </View>
      )}
      {!!modes.length &&
        !canChooseMode &&
        (isSettled ? (
          <LabelledText label={t(texts.resistance)} value={mode} />
        ) : (
          <ReadOnlyField
            label={t(texts.resistance)}
            value={mode}
            size="s"
            style={LayoutStyles.horizontalSpacing}
          />
        ))}
      {canChooseMode && renderChoice('newExecutionMode', t(texts.resistance), executionMode, modes)}
      {hasTargets &&
        renderChoice(
          'newTarget',
          t(texts.target),
          target,
          availableTargets.flatMap(({ displayName, physicalProperty }) =>
            physicalProperty ? [{ label: displayName ?? '', value: physicalProperty as string }] : [],
          ),
        )}
      {isHelpOpen && <StrategyHelpModal open onClose={() => setIsHelpOpen(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  withHelp: { gap: 8 },
});
