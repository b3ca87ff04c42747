import type {
  IdCr,
  PhysicalActivityStatus,
  PhysicalActivityType,
  PlannedSessionId,
  WorkoutGroupType,
  WorkoutItemKind,
  WorkoutSessionType,
} from './training';
import type { PerformedWorkloads, PrescribedWorkloads } from './workloads';

/** One exercise of a workout. */
export interface PhysicalActivity {
  /** Of the exercise in the library. */
  id: string;
  name: string;
  equipmentName?: string;
  equipmentType?: string;
  pictureUrl?: string;
  videoUrl?: string;
  isCardio?: boolean;
  type?: PhysicalActivityType;
  /** Written when it was performed. */
  notes?: string;
  /** Come with the prescription. */
  instructions?: string;
  status?: PhysicalActivityStatus;
  prescribed?: PrescribedWorkloads;
  performed?: PerformedWorkloads;
  maxSteps?: number;
  minSteps?: number;
  /** In a group: every round has the values of the first. */
  equalRoundsWorkloads?: boolean;
  extData?: Record<string, string>;
  /** How long one repetition takes, in seconds. */
  defaultRepsDuration?: number;
  /** Can be done in this facility. */
  isAvailable?: boolean;
  /** The platform's own; goes back as it came. */
  analytics?: unknown;
  /** From 1, unique in the session. In a group: that of the first round. */
  position: number;
  /** What one step of this exercise is called. */
  stepPropertyName?: string;
}

export interface WorkoutItemGroup {
  /** Or another one of the platform's. */
  type: WorkoutGroupType;
  rounds: number;
  restTime?: number;
  roundRestTime?: number;
  transitionTime?: number;
  workTime?: number;
  targetTime?: number;
  /** Round by round: exercise i of n has its position in round r at r × n + i. */
  physicalActivitiesPositions: number[];
}

/** One entry of a session: an exercise alone, or a group of them. */
export interface WorkoutItem {
  /** Made of its place in the session: the same after each load. */
  id: string;
  title: string;
  subtitle?: string;
  pictureUrl?: string;
  type: WorkoutItemKind;
  group?: WorkoutItemGroup;
  physicalActivities: PhysicalActivity[];
  done: boolean;
  doneDifferently: boolean;
  added: boolean;
  isAvailable?: boolean;
  /** Groups only: the place among the session's items, from 1. */
  position?: number;
  /** An exercise shown apart from its group: its place there, from 0. */
  physicalActivityGroupIndex?: number;
  /** And the round it stands for, from 0; without one it stands for all. */
  inProgressRoundIndex?: number;
}

/** A session of a programme, a running one or a performed one. */
export interface WorkoutSession {
  id: PlannedSessionId;
  position?: number;
  type?: WorkoutSessionType;
  name: string;
  /** As planned, in minutes; this one and the next five are texts that hold the bare number. */
  duration?: string;
  calories?: string;
  /** Units of activity. */
  glims?: string;
  doneDuration?: string;
  doneCalories?: string;
  doneGlims?: string;
  physicalActivitiesCount?: number;
  workoutItems: WorkoutItem[];
  extData?: Record<string, string>;
  isAvailable?: boolean;
  inProgress: boolean;
  /** Only of a session that runs or has been performed. */
  idCr?: IdCr;
  startedOn?: Date;
  /** The day. */
  closedOn?: Date;
}
