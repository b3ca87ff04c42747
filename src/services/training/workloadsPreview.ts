/*
 * Describes the workloads of an exercise twice: as a short list cut to the room there is, and as a
 * full list with numbers. Rounds come first if there are any, then the named parts of an advanced
 * cardio profile, else the common properties and the steps. A headline with the strategy or
 * execution mode goes on top, save where a single line is asked for.
 */
import { texts } from '@/i18n/texts';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { PhysicalActivityType } from '@/services/domain/training';
import type { PrescribedRound, PrescribedWorkloads } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';

import {
  getPropertyDescription,
  getPropertyFormattedValue,
  getRowDescription,
  getStepGroupsDescription,
} from './propertyTexts';
import { findProperty } from './propertyValues';

export interface WorkloadsPreview {
  /** The lines that a row has room for. */
  previewItems: string[];
  /** Every line, sets and rounds numbered. */
  items: string[];
}

/** What the steps have in common: the strategy, or without one the execution mode. */
function getHeadline(prescribed: PrescribedWorkloads): string[] {
  const { strategy, executionMode, executionModeProperty, constraints } = prescribed;
  const modes = constraints.find((constraint) => constraint.physicalProperty === executionModeProperty);
  // The mode counts only without a strategy or with "Free", and only if a constraint lists its
  // values. It is a text while those values may be numbers, so "6" has to match 6. A mode that is
  // not in the list gives no headline.
  const headline =
    (!strategy || strategy === 'Free') && executionMode && modes
      ? modes.finiteSet?.find(({ value }) => String(value) === executionMode)?.label
      : strategy && prescribed.availableStrategies.find((one) => one.strategy === strategy)?.name;
  return headline ? [headline] : [];
}

/**
 * With room for 3, five lines become two and three lines stay three.
 */
const shorten = (lines: string[], maximum: number) =>
  // The last line is for the ellipsis.
  lines.length > maximum ? lines.slice(0, maximum - 1) : lines;

/** The workloads of an exercise in a few lines; with room for one, every round or step is taken to be like the first. */
export function getPhysicalActivityWorkloadsPreview(
  activity: PhysicalActivity,
  maximum = 3,
): WorkloadsPreview {
  const { prescribed, isCardio } = activity;
  if (!prescribed) return { previewItems: [], items: [] };
  const { rounds = [], stepGroups = [], steps, properties } = prescribed;
  const headline = getHeadline(prescribed);

  // Undefined for an empty list as well as for a missing one, so both go on to the steps.
  const [firstRound] = rounds;
  if (firstRound) {
    const describe = ({ properties }: PrescribedRound) =>
      getRowDescription(isCardio, properties, maximum === 1);
    const lines = rounds.map(describe);
    const items = [
      ...headline,
      ...lines.map((line, index) => t(texts.labelled, t(texts.roundNumber, index + 1), line)),
    ];
    if (maximum > 1) return { previewItems: shorten([...headline, ...lines], maximum), items };
    // With room for one, the mode of the first round takes the place of the headline; without such
    // a mode the headline stays.
    const executionMode = findProperty(firstRound.properties, PhysicalProperty.ExecutionMode);
    const above = executionMode ? [getPropertyFormattedValue(executionMode, true)] : headline;
    return { previewItems: [...above, describe(firstRound)], items };
  }

  if (activity.type === PhysicalActivityType.CardioAdvancedProfile && stepGroups.length) {
    const items = [...headline, ...stepGroups.map((group) => getStepGroupsDescription(group, steps))];
    return { previewItems: shorten(items, maximum), items };
  }

  const common = [...headline, ...properties.map(getPropertyDescription)];
  const lines = steps.map((step) => getRowDescription(isCardio, step.properties));
  const numbered = lines.map((line, index) =>
    t(texts.labelled, t(isCardio ? texts.stepNumber : texts.setNumber, index + 1), line),
  );
  // Common properties and the first step are joined in one row, the common ones in front: "20 kg x
  // 12". An exercise with neither gives an empty text, which the filter drops.
  const previewItems =
    maximum === 1
      ? [getRowDescription(isCardio, [...properties, ...(steps[0]?.properties ?? [])], true)].filter(Boolean)
      : shorten([...common, ...lines], maximum);
  return { previewItems, items: [...common, ...numbered] };
}
