import type { ValueOf } from './tables';
import type {
  trainingProgramExpirationModeTypes,
  trainingPropgramEditModeTypes,
  WorkloadType,
} from './training';
import type { PhysicalActivityProperty, PhysicalActivityStepGroup } from './workloads';
import type { PhysicalActivity } from './workouts';

/** The form in which the platform takes training back. Misspelt names are its own. */

export interface GenericValue {
  name: string;
  /** The unit of measure. */
  um?: string;
  value?: number | string;
}

export interface GenericStep {
  /** From 0. */
  position: number;
  stepData: (GenericValue & Pick<PhysicalActivityProperty, 'additionalWeight'>)[];
  extData?: Record<string, string>;
  target?: string;
  userInstructions?: string;
}

export interface GenericStepGroup extends Omit<PhysicalActivityStepGroup, 'id' | 'start' | 'end'> {
  stepStart: number;
  stepEnd: number;
}

/** The workloads of one exercise. */
export interface GenericPhysicalActivityData {
  target: string;
  strategy?: string;
  executionMode?: string;
  data: GenericValue[];
  steps: GenericStep[];
  stepGroups: GenericStepGroup[];
  analitics?: unknown;
}

export interface GenericPhysicalActivity {
  physicalActivityId: string;
  notes?: string;
  /** In the session, from 1. */
  position: number;
  physicalActivityData: GenericPhysicalActivityData;
  extData?: Record<string, string>;
}

export interface GenericPhysicalActivityGroup {
  groupType: string;
  name: string;
  /** Among the session's items, from 1. */
  position: number;
  restTime?: number;
  roundRestTime?: number;
  transitionTime?: number;
  workTime?: number;
  targetTime: number | null;
  roundTimes: number;
  /** Of each round, the positions of its exercises in the session. */
  rounds: { round: number[] }[];
}

export interface GenericWorkoutSession {
  id: string;
  name: string;
  /** In the programme, from 1. */
  position: number;
  sessionType?: string;
  physicalActivities: GenericPhysicalActivity[];
  physicalActivitiesGroups: GenericPhysicalActivityGroup[];
}

export interface SaveTrainingProgramRequest {
  userTrainingProgramId: string;
  name: string;
  description: string;
  nutritionalTips: string;
  lifestyleTips: string;
  pictureUrl?: string;
  editMode: ValueOf<typeof trainingPropgramEditModeTypes>;
  progressionsEnabled: boolean;
  specificGoalType?: string;
  workoutRotationModeType?: string;
  expertiseLevelType?: string;
  expirationMode?: ValueOf<typeof trainingProgramExpirationModeTypes>;
  expirationValue?: number;
  targetWorkoutPerWeek?: number;
  workoutSessions: GenericWorkoutSession[];
}

/** Asks for an exercise as it is prescribed to a member: a new one, or one with another target, mode or strategy. */
export interface WorkoutItemRequest {
  /** The exercise wanted. */
  physicalActivityId: string;
  /** The one that it replaces. */
  physicalActivity?: PhysicalActivity;
  userId?: string;
  /** 1 to 3. */
  expertise?: number;
  workloadType: WorkloadType;
  addInGroup: boolean;
  /** Those of the group that it belongs to. */
  rounds?: number;
  newTarget?: string;
  newExecutionMode?: string;
  newStrategy?: string;
  extData?: Record<string, string>;
}
