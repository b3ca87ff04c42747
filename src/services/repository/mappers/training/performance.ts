/*
 * Sets what was done in an exercise beside what was prescribed, with the done value on the left
 * and the prescribed one on the right. Values of the whole exercise are paired first, and
 * completeFromSteps then fills right sides that are still empty from the prescribed steps.
 * Performed steps are paired with prescribed ones by index, and unless the exercise is cardio, the
 * prescribed steps beyond them are appended as still to do.
 */
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type {
  PerformedProperty,
  PerformedStep,
  PerformedWorkloads,
  PhysicalActivityProperty,
  PhysicalActivityStep,
  PrescribedWorkloads,
} from '@/services/domain/workloads';
import { dateFormats } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';
import { findProperty, formatPropertyValues } from '@/services/training/propertyValues';

import { completeFromSteps, matches } from './prescribedTotals';
import type { PlatformPerformance, PlatformProperty } from './records';

/** What the performance is compared with, and how it was to be done. */
export interface PerformanceContext extends Pick<
  PerformedWorkloads,
  'target' | 'strategy' | 'executionMode'
> {
  prescribed?: Pick<PrescribedWorkloads, 'steps' | 'properties'>;
  isCardio?: boolean;
}

function pair(
  performed: PhysicalActivityProperty,
  prescribed: PhysicalActivityProperty | undefined,
): PerformedProperty {
  const left = formatPropertyValues(performed, performed.displayValue, performed.formattedDisplayValue ?? '');
  const right =
    prescribed &&
    formatPropertyValues(prescribed, prescribed.displayValue, prescribed.formattedDisplayValue ?? '');
  return {
    ...performed,
    leftValue: left.displayValue,
    leftFormattedDisplayValue: left.formattedDisplayValue,
    rightValue: right?.displayValue,
    rightFormattedDisplayValue: right?.formattedDisplayValue,
    toExhaustion: prescribed?.toExhaustion,
  };
}

function mapPerformedStep(
  data: PlatformProperty[],
  prescribed: PhysicalActivityStep | undefined,
  index: number,
): PerformedStep {
  // The fallback id holds the step index too, so the second value of the first step becomes "0.1"
  // and cannot collide with the second value of another step.
  const properties = data.map((property, place) =>
    pair(
      { ...property, id: property.id || `${index}.${place}` },
      prescribed && findProperty(prescribed.properties, property.physicalProperty),
    ),
  );
  // A timed step counts its repetitions by itself.
  const isTimed = findProperty(properties, PhysicalProperty.Duration);
  return {
    id: String(index),
    properties: isTimed
      ? properties.filter(({ physicalProperty }) => physicalProperty !== PhysicalProperty.IsoReps)
      : properties,
    done: true,
  };
}

/** The prescribed steps that are left, in the columns of the performed ones. */
function mapStepsToDo(steps: PhysicalActivityStep[], performed: PerformedStep[]): PerformedStep[] {
  // The kinds stand in the order in which the performed steps first show them. If those have
  // IsoReps and then IsoWeight, a prescribed step with RestTime, IsoWeight and IsoReps keeps just
  // IsoReps and IsoWeight, in that order. Without performed steps there are no columns, and so
  // nothing is left to do.
  const columns = [
    ...new Set(
      performed.flatMap(({ properties }) => properties.map(({ physicalProperty }) => physicalProperty)),
    ),
  ];
  // The number on the left is 0 even for a textual value; only its formatted text changes to a
  // dash.
  const toDo = steps.map((step) => ({
    ...step,
    done: false,
    properties: columns.flatMap((column) =>
      step.properties
        .filter(({ physicalProperty }) => physicalProperty === column)
        .map((property) => ({
          ...property,
          leftValue: 0,
          leftFormattedDisplayValue: typeof property.displayValue === 'number' ? '0' : '-',
          rightValue: property.displayValue,
          rightFormattedDisplayValue: property.formattedDisplayValue,
        })),
    ),
  }));
  return toDo.filter(({ properties }) => properties.length);
}

/** Every performed value beside the prescribed one. */
export function mapPerformedPhysicalActivity(
  performance: PlatformPerformance | undefined,
  { prescribed, isCardio, target, strategy, executionMode }: PerformanceContext,
): PerformedWorkloads | undefined {
  const data = performance?.data;
  if (!data) return undefined;
  const prescribedSteps = prescribed?.steps ?? [];

  // Unlike in a step, an id that came with the value is replaced by its place here.
  const pairs = (data.data ?? []).map((property, place) =>
    pair(
      { ...property, id: String(place) },
      prescribed?.properties.find((one) => matches(one, property)),
    ),
  );
  const properties = completeFromSteps(pairs, prescribedSteps, target);
  const rpe = findProperty(properties, PhysicalProperty.RPE)?.displayValue;
  // A numeric RPE, 0 included, moves into its own field and leaves the list, while any other RPE
  // stays among the properties.
  const hasRpe = typeof rpe === 'number';

  const performedSteps = data.steps ?? [];
  // Steps are paired before the empty ones are filtered out; the other way round, one empty step
  // would shift all later ones against their prescription.
  const steps = performedSteps
    .map((step, index) => mapPerformedStep(step.data ?? [], prescribedSteps[index], index))
    .filter((step) => step.properties.length);
  // The count includes empty performed steps: with four prescribed and three performed, one of
  // them empty, only the fourth is still to do.
  const stepsToDo = isCardio ? [] : mapStepsToDo(prescribedSteps.slice(performedSteps.length), steps);

  return {
    target,
    strategy,
    executionMode,
    extData: performance.extData,
    notes: performance.notes,
    doneOn: readApiDate(performance.doneOn, dateFormats.apiDateTime),
    strategyName: data.strategyName,
    executionModeName: data.executionModeName,
    properties: hasRpe
      ? properties.filter(({ physicalProperty }) => physicalProperty !== PhysicalProperty.RPE)
      : properties,
    steps: [...steps, ...stepsToDo],
    RPE: hasRpe ? rpe : undefined,
  };
}
