import type { PhysicalProperty } from './physicalProperty';
import type { ValueOf } from './tables';
import type { constraintTypes, PhysicalActivityStatus, UnitFormat } from './training';
import type { PhysicalActivity } from './workouts';

/** One value of an exercise or of a step. Every `id` here is made of its place in its list. */
export interface PhysicalActivityProperty {
  id: string;
  physicalProperty: PhysicalProperty;
  /** The name by which requests identify the property. */
  name: string;
  displayName: string;
  /** In `unitOfMeasure`. */
  displayValue?: number | string;
  formattedDisplayValue?: string;
  numberOfDecimals?: number;
  measurementUnitFormat?: UnitFormat;
  unitOfMeasure?: string;
  unitOfMeasureShortString?: string;
  /** Goes back as it came, a weight or a mere mark. */
  additionalWeight?: number | boolean;
  toExhaustion?: boolean;
  /** In a round: the value is the same in all of them, and is sent with the exercise. */
  isExerciseProperty?: boolean;
}

/** One set of a prescription. */
export interface PhysicalActivityStep {
  /** Stays with the set while a workout is open, whatever becomes of those before it. */
  id: string;
  /** Its place as the platform counts it, from 0. The list's own order is what holds. */
  position?: number;
  properties: PhysicalActivityProperty[];
  /** Ticked while the workout runs. */
  done?: boolean;
  extData?: Record<string, string>;
  notes?: string;
  target?: string;
  userInstructions?: string;
}

/** A named run of steps, with a picture and a video of its own. */
export interface PhysicalActivityStepGroup {
  id: string;
  name: string;
  /** From 1, as `end`, which belongs to the group too. */
  start: number;
  end: number;
  position: number;
  libraryId?: string;
  videoUrl?: string;
  pictureUrl?: string;
  rounds?: number;
}

/** The loads that a machine's stack of plates offers. */
export interface WeightStackConstraint {
  canSetZeroLoad?: boolean;
  additionalWeight?: number;
  /** "Level", "Plates" or another unit. */
  levelOrPlatesUnitOfMeasure?: string;
  plates?: { weight: number; minWeight: number; from: number; to: number }[];
}

/** What a property may be changed to. */
export interface PhysicalActivityConstraint {
  type: ValueOf<typeof constraintTypes>;
  isReadOnly?: boolean;
  measurementUnitFormat?: UnitFormat;
  physicalProperty: PhysicalProperty;
  additionalWeight?: number;
  weightStack?: WeightStackConstraint;
  finiteSet?: { label: string; value: string | number }[];
  discreteRange?: { discreteRangeType?: string; min: number; max: number; step: number };
}

/** One round of an exercise that belongs to a group. */
export interface PrescribedRound {
  id: string;
  /** Those of the exercise, marked `isExerciseProperty`, then those of the round's step. */
  properties: PhysicalActivityProperty[];
  /** Written while the workout runs. */
  notes?: string;
  /** The exercise as the platform keeps it for this round: what is not edited here goes back as it came. */
  origin?: Omit<PhysicalActivity, 'id'>;
}

/** How else an exercise may be prescribed: the platform is asked for it with one of them changed. */
export interface WorkloadsChoice {
  newStrategy?: string;
  newExecutionMode?: string;
  newTarget?: string;
}

export interface PrescribedWorkloads {
  /** What the platform has been asked for in the place of this. */
  asked?: WorkloadsChoice;
  availableStrategies: { strategy: string; name: string }[];
  availableTargets: Partial<PhysicalActivityProperty>[];
  executionMode?: string;
  /** The property whose constraint lists the execution modes. */
  executionModeProperty?: string;
  strategy?: string;
  constraints: PhysicalActivityConstraint[];
  /** The quantity that the exercise is prescribed by. */
  target?: string;
  properties: PhysicalActivityProperty[];
  steps: PhysicalActivityStep[];
  /** Only for exercises of the type "CardioAdvancedProfile". */
  stepGroups?: PhysicalActivityStepGroup[];
  /** Only for exercises of a group. */
  rounds?: PrescribedRound[];
}

/** A performed value beside the prescribed one, both comparable: durations in seconds. */
export interface PerformedProperty extends PhysicalActivityProperty {
  leftValue?: number | string;
  leftFormattedDisplayValue?: string;
  /** Absent where nothing was prescribed. */
  rightValue?: number | string;
  rightFormattedDisplayValue?: string;
}

export interface PerformedStep {
  id: string;
  properties: PerformedProperty[];
  /** Off for a prescribed step that is still to do. */
  done: boolean;
}

export interface PerformedRound {
  id: string;
  properties: PerformedProperty[];
  status?: PhysicalActivityStatus;
  doneOn?: Date;
  done: boolean;
  /** How hard it was, 1 to 10. */
  RPE?: number;
  notes?: string;
}

export interface PerformedWorkloads {
  target?: string;
  properties: PerformedProperty[];
  steps: PerformedStep[];
  /** Only for exercises of a group. */
  rounds?: PerformedRound[];
  extData?: Record<string, string>;
  doneOn?: Date;
  strategy?: string;
  strategyName?: string;
  executionMode?: string;
  executionModeName?: string;
  notes?: string;
  /** How hard it was, 1 to 10. */
  RPE?: number;
}
