import { sameAsNames, type ValueOf } from './tables';
import type { PrescribedWorkloads } from './workloads';

/** What the exercise library is searched for. What an item of a workout is says `WorkoutItemKind`. */
export const workoutItemTypes = {
  physicalActivity: 'physicalActivity',
  physicalActivityGroup: 'physicalActivityGroup',
} as const;

/** The number under which a contact's biometrics keep the level. */
export const biometricExpertiseLevels = { Beginner: 1, Intermediate: 2, Advanced: 3 } as const;

export const trainingDuration = {
  lessThan30minutes: 'LessThan30minutes',
  between30and45minutes: 'Between30and45minutes',
  between45and60minutes: 'Between45and60minutes',
  moreThan60minutes: 'MoreThan60minutes',
} as const;

export const timesPerWeek = {
  onePerWeek: 'OnePerWeek',
  twoPerWeek: 'TwoPerWeek',
  threePerWeek: 'ThreePerWeek',
  fourPerWeek: 'FourPerWeek',
} as const;

export const activityHistoryItemTypes = {
  workoutSession: 'WorkoutSession',
  activity: 'Activity',
  movement: 'Movement',
  hrWorkout: 'HRWorkout',
} as const;

export const measurementUnitFormatNumberOfDecimals = {
  FrmtSingle1Digit: 1,
  FrmtSingle2Digit: 2,
  FrmtSingle3Digit: 3,
} as const;

export const libraryTrainingPlanTypes = { standard: 'Standard', weekly: 'Weekly' } as const;

/** The units whose values are shown as durations. */
export const measurementUnitTypes = {
  minute: 'Minute',
  minKm: 'MinKm',
  minMile: 'MinMile',
  min500m: 'Min_500m',
} as const;

export const constraintTypes = {
  finitSet: 'FinitSet',
  discreteRange: 'DiscreteRange',
  weightStack: 'WeightStack',
} as const;

export const workoutRotationModes = {
  cyclical: 'Cyclical',
  cyclicalPerWeek: 'CyclicalPerWeek',
} as const;

export const trainingPropgramEditModeTypes = { edit: 'Edit', readOnly: 'ReadOnly' } as const;

export const trainingProgramExpirationModeTypes = {
  byWeeks: 'ByWeeks',
  byWorkouts: 'ByWorkouts',
} as const;

/** How the duration of an exercise is shown: the values are those of `durationFormats`. */
export const DurationFormat = sameAsNames(
  'MinutesSeconds',
  'HoursMinutesSeconds',
  'MinutesSecondsHundredths',
);
export type DurationFormat = ValueOf<typeof DurationFormat>;

export const TrainingExpertiseLevel = sameAsNames('Beginner', 'Intermediate', 'Advanced');
export type TrainingExpertiseLevel = ValueOf<typeof TrainingExpertiseLevel>;

/** Put before the search text by the exercise library's quick filters. */
export const QuickFilterTag = { Cardio: '#cardio', Class: '#class' } as const;

export const PhysicalActivityStatus = sameAsNames('ToDo', 'Done', 'DoneAsModified', 'Added', 'Doing');
export type PhysicalActivityStatus = ValueOf<typeof PhysicalActivityStatus>;

export const PhysicalActivityType = sameAsNames('CardioAdvancedProfile', 'Tarvix', 'Activity', 'CardioCPR');
export type PhysicalActivityType = ValueOf<typeof PhysicalActivityType>;

export const WorkloadType = sameAsNames('Relative', 'Absolute');
export type WorkloadType = ValueOf<typeof WorkloadType>;

export const ExerciseLibraryQuickFilter = {
  Cardio: 'cardio',
  Isotonic: 'isotonic',
  Cables: 'cables',
  Strivon: 'strivon',
  FreeWeight: 'freeweight',
  Tools: 'tools',
  BodyWeight: 'bodyweight',
  Stretching: 'stretching',
  ClassAndSport: 'classandsport',
  PhysicalActivityGroups: 'physicalactivitygroups',
  Class: 'class',
} as const;
export type ExerciseLibraryQuickFilter = ValueOf<typeof ExerciseLibraryQuickFilter>;

/** The empty groups that the exercise library offers to fill. */
export const CustomGroupId = {
  Circuit: 'custom_circuit',
  SuperSet: 'custom_superset',
  Sequence: 'custom_sequence',
} as const;

export enum TrainingLibraryItemType {
  PhysicalActivity,
  Circuit,
  Tarvix,
  Superset,
  Sequence,
}

export const WorkoutSessionType = {
  Generic: 'Generic',
  Free: 'Free',
  /** A session is named differently on the wire than the exercise in it. */
  Tarvix: 'LumenoCircuit',
} as const;
export type WorkoutSessionType = ValueOf<typeof WorkoutSessionType>;

export const UnitFormat = {
  Number: 'FrmtNumber',
  Single1Digit: 'FrmtSingle1Digit',
  Single2Digit: 'FrmtSingle2Digit',
  Single3Digit: 'FrmtSingle3Digit',
  TimeShort: 'FrmtTimeShort',
  TimeShortCentisecond: 'FrmtTimeShortCentisecond',
} as const;
export type UnitFormat = ValueOf<typeof UnitFormat>;

export const WorkoutGroupType = sameAsNames('Circuit', 'Superset', 'Sequence');
export type WorkoutGroupType = ValueOf<typeof WorkoutGroupType>;

export enum WorkoutItemKind {
  PhysicalActivity,
  PhysicalActivityGroup,
  Tarvix,
}

export const ActivityHistoryArea = sameAsNames('GymFloor', 'Classes', 'Outdoor', 'Daily');
export type ActivityHistoryArea = ValueOf<typeof ActivityHistoryArea>;

/** The sections of the exercise library's advanced filter. */
export const AdvancedFilterId = sameAsNames(
  'EquipmentType',
  'Quality',
  'BodyPart',
  'MovementType',
  'Ability',
  'Owner',
);
export type AdvancedFilterId = ValueOf<typeof AdvancedFilterId>;

/** One contact's running workout, kept on the phone. */
export interface InProgressWorkout {
  userId: string;
  /** The contact's id in the facility. */
  contactId: string;
  /** A value of `biometricExpertiseLevels`. */
  expertiseLevel: ValueOf<typeof biometricExpertiseLevels>;
  hasTrainingProgram: boolean;
  workoutName?: string;
}

/** What an exercise was prescribed, as far as it outlives the workout. */
export type KeptPrescription = Partial<
  Pick<PrescribedWorkloads, 'properties' | 'steps' | 'target' | 'executionMode' | 'strategy'>
>;

/** The prescriptions of a running workout, kept on the phone. */
export interface PrescribedItemsSnapshot {
  /** ISO 8601, in UTC. */
  date: string;
  items: { id: string; position: number; prescribed: KeptPrescription }[];
}

interface PlacedExercise {
  id: string;
  position: number;
}

/**
 * What was kept of one of these exercises. It moves on when another phone adds one in its place, and takes its prescription
 * along; the same exercise done once more has one of its own.
 */
export function findKeptPrescription(
  snapshot: PrescribedItemsSnapshot | undefined,
  exercises: PlacedExercise[],
  exercise: PlacedExercise,
): KeptPrescription | undefined {
  const isAnothers = (place: number) =>
    exercises.some(
      ({ id, position }) => id === exercise.id && position === place && place !== exercise.position,
    );
  return snapshot?.items.findLast(
    ({ id, position }) => id === exercise.id && position <= exercise.position && !isAnothers(position),
  )?.prescribed;
}

/** A workout's rest timer, kept on the phone. */
export interface TimerData {
  startTime: Date;
  /** Null while the timer runs. */
  isPausedAtSeconds: number | null;
  /** In seconds. */
  duration: number;
}

/** Ids look alike: a value that is known to be of one kind does not compile in the place of another. */
type IdOf<Kind extends string, Value = string> = Value & { readonly kind?: Kind };

/** Of a session as the programme plans it; the workout that is started from it carries it along. */
export type PlannedSessionId = IdOf<'planned session'>;

/** Of a workout that was started, running or performed; it goes back as the platform gave it. */
export type IdCr = IdOf<'workout', string | number>;

/** An exercise that a contact performed, as the live hub reports it. */
export interface WorkoutNotification {
  userId: string;
  idCr: IdCr;
  position: number;
}
