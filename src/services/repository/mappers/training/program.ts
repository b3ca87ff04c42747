/*
 * Turns the platform's answers about training programmes into domain records: a whole programme
 * with its sessions, a short summary, and the sessions that were started last. Dates pass through
 * readApiDate with the format that their field is sent in, and types with a name pass through
 * typeWithName. A user without a programme yields an empty object, so callers have to test whether
 * the record is there.
 */
import type {
  TrainingProgram,
  TrainingProgramCurrentProgress,
  TrainingProgramSummary,
  TypeWithName,
} from '@/services/domain/trainingPrograms';
import type { ValueOf } from '@/services/domain/tables';
import { type TrainingExpertiseLevel, trainingPropgramEditModeTypes } from '@/services/domain/training';
import { dateFormats } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';

import { mapTrainingProgramWorkoutSession, type PlatformSession } from './session';

interface PlatformGoal {
  specificGoalType: string;
  name?: string;
}

interface PlatformExpertise {
  expertiseLevelType: TrainingExpertiseLevel;
  name?: string;
}

/**
 * Picked fields have the same name and type on both sides; those declared below are renamed,
 * converted or given a default when they are mapped.
 */
export interface PlatformProgram extends Pick<
  TrainingProgram,
  'id' | 'name' | 'pictureUrl' | 'targetWorkouts' | 'planAuthor' | 'extData'
> {
  /**
   * Only whether this is the read-only mode survives the mapping, as the flag readOnly.
   */
  editMode?: ValueOf<typeof trainingPropgramEditModeTypes>;
  description?: string;
  nutritionalTips?: string;
  lifestyleTips?: string;
  progressionsEnabled?: boolean;
  specificGoal?: PlatformGoal;
  expertiseLevel?: PlatformExpertise;
  workoutRotationMode?: { workoutRotationModeType: string; name?: string };
  validityPeriod?: {
    /**
     * Tied to the domain type, so that a new mode has to be added in one place only.
     */
    expirationMode: NonNullable<TrainingProgram['validityPeriod']>['type'];
    expirationValue: number;
    validityDescription?: string;
  };
  assignedOn?: string;
  expiresOn?: string;
  lastUpdateDate?: string;
  lastUpdateBy?: string;
  workoutSessions?: PlatformSession[];
}

/**
 * The summary has its own names for facts that the whole programme holds as well: expirationDate
 * for expiresOn, lastUpdatedOn for lastUpdateDate and lastUpdatedBy for lastUpdateBy.
 */
interface PlatformSummary extends Pick<
  TrainingProgramSummary,
  'pictureUrl' | 'lastUpdatedBy' | 'targetWorkouts' | 'weeklyCompliance'
> {
  name?: string;
  expirationDate?: string | number;
  assignedOn?: string;
  lastUpdatedOn?: string;
  avgRating?: number;
  specificGoal?: PlatformGoal;
  expertiseLevel?: PlatformExpertise;
}

/**
 * The type decides: without one, or with an empty one, the result is undefined and a name that
 * came alone is dropped. A type without a name is kept, with the name undefined.
 */
const typeWithName = <Type extends string>(
  type: Type | undefined,
  name: string | undefined,
): TypeWithName<Type> | undefined => (type ? { type, name } : undefined);

const mapGoal = (goal: PlatformGoal | undefined) => typeWithName(goal?.specificGoalType, goal?.name);

const mapExpertise = (level: PlatformExpertise | undefined) =>
  typeWithName(level?.expertiseLevelType, level?.name);

/**
 * Missing texts become empty strings, a missing progressions flag becomes false and missing
 * sessions an empty list. Goal, level, rotation and validity stay undefined when they are absent,
 * so they need a check before use.
 */
export function mapTrainingProgram(program: PlatformProgram): TrainingProgram {
  const { workoutRotationMode: rotation, validityPeriod: validity } = program;
  const expiresOn = readApiDate(program.expiresOn, dateFormats.apiDateTime);
  return {
    id: program.id,
    name: program.name,
    description: program.description ?? '',
    nutritionalTips: program.nutritionalTips ?? '',
    lifestyleTips: program.lifestyleTips ?? '',
    pictureUrl: program.pictureUrl,
    readOnly: program.editMode === trainingPropgramEditModeTypes.readOnly,
    progressionsEnabled: !!program.progressionsEnabled,
    specificGoal: mapGoal(program.specificGoal),
    expertiseLevel: mapExpertise(program.expertiseLevel),
    workoutRotationMode: typeWithName(rotation?.workoutRotationModeType, rotation?.name),
    validityPeriod: validity && {
      type: validity.expirationMode,
      value: validity.expirationValue,
      name: validity.validityDescription,
    },
    targetWorkouts: program.targetWorkouts,
    planAuthor: program.planAuthor,
    assignedOn: readApiDate(program.assignedOn, dateFormats.apiDateTime),
    expiresOn,
    lastUpdatedOn: readApiDate(program.lastUpdateDate, dateFormats.apiDateTime),
    lastUpdatedBy: program.lastUpdateBy,
    extData: program.extData,
    workoutSessions: (program.workoutSessions ?? []).map(mapTrainingProgramWorkoutSession),
  };
}

/** Whoever has no programme gets an empty record. */
export function mapGetUserTrainingProgramResponse(answer: {
  userTrainingProgramDetails?: Partial<PlatformProgram>;
}): { trainingProgram?: TrainingProgram } {
  const program = answer.userTrainingProgramDetails;
  // An empty object is truthy, hence the count of its keys. The cast takes any answer with at
  // least one key for a whole programme, so id and name are expected to be there.
  return program && Object.keys(program).length
    ? { trainingProgram: mapTrainingProgram(program as PlatformProgram) }
    : {};
}

export function mapGetUserTrainingProgramSummaryResponse(summary: PlatformSummary): {
  trainingProgramSummary?: TrainingProgramSummary;
} {
  // The name tells whether there is a programme at all; without it, the other fields are ignored.
  if (!summary.name) return {};
  // The date may come as a number, but it is read as text. Its format also differs from that of
  // the other dates of the summary.
  const expiresOn = readApiDate(summary.expirationDate?.toString(), dateFormats.apiPartitionDate);
  // An average rating of 0 becomes undefined, the same as no rating.
  return {
    trainingProgramSummary: {
      name: summary.name,
      pictureUrl: summary.pictureUrl,
      expiresOn,
      assignedOn: readApiDate(summary.assignedOn, dateFormats.apiDateTime),
      lastUpdatedOn: readApiDate(summary.lastUpdatedOn, dateFormats.apiDateTime),
      lastUpdatedBy: summary.lastUpdatedBy,
      targetWorkouts: summary.targetWorkouts,
      averageRating: summary.avgRating || undefined,
      weeklyCompliance: summary.weeklyCompliance,
      specificGoal: mapGoal(summary.specificGoal),
      expertiseLevel: mapExpertise(summary.expertiseLevel),
    },
  };
}

/**
 * A missing list gives an empty one, so progress itself is there even for a user who has started
 * nothing.
 */
export const mapGetUserTrainingProgramCurrentProgressResponse = (answer: {
  tPLastStartedWorkouts?: { sessionId: string; startedOn?: string }[];
}): TrainingProgramCurrentProgress => ({
  workoutSessions: (answer.tPLastStartedWorkouts ?? []).map(({ sessionId, startedOn }) => ({
    id: sessionId,
    startDate: readApiDate(startedOn, dateFormats.apiDateTime),
  })),
});
