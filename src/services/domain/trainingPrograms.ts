import type { ValueOf } from './tables';
import type {
  libraryTrainingPlanTypes,
  TrainingExpertiseLevel,
  trainingProgramExpirationModeTypes,
} from './training';
import type { WorkoutSession } from './workouts';

export interface TypeWithName<Type extends string = string> {
  type: Type;
  name?: string;
}

/** A member's programme. */
export interface TrainingProgram {
  id: string;
  name: string;
  description: string;
  nutritionalTips: string;
  lifestyleTips: string;
  pictureUrl?: string;
  /** The member may not edit it. */
  readOnly: boolean;
  progressionsEnabled: boolean;
  specificGoal?: TypeWithName;
  expertiseLevel?: TypeWithName<TrainingExpertiseLevel>;
  /** How the sessions follow each other. */
  workoutRotationMode?: TypeWithName;
  validityPeriod?: {
    type: ValueOf<typeof trainingProgramExpirationModeTypes>;
    value: number;
    name?: string;
  };
  /** Per week. */
  targetWorkouts?: number;
  planAuthor?: string;
  assignedOn?: Date;
  expiresOn?: Date;
  lastUpdatedOn?: Date;
  lastUpdatedBy?: string;
  extData?: Record<string, string>;
  workoutSessions: WorkoutSession[];
}

/** A programme in short. */
export interface TrainingProgramSummary
  extends
    Pick<TrainingProgram, 'name' | 'pictureUrl' | 'targetWorkouts' | 'specificGoal' | 'expertiseLevel'>,
    Pick<TrainingProgram, 'assignedOn' | 'expiresOn' | 'lastUpdatedOn' | 'lastUpdatedBy'> {
  averageRating?: number;
  /** Workouts done this week, beside `targetWorkouts`. */
  weeklyCompliance?: number;
}

/** When each session of the programme was last started. */
export interface TrainingProgramCurrentProgress {
  workoutSessions: { id: string; startDate?: Date }[];
}

export interface ProgramRenewal {
  userId: string;
  name: string;
  readOnly: boolean;
  progressionsEnabled: boolean;
  expirationMode: ValueOf<typeof trainingProgramExpirationModeTypes>;
  expirationValue: number;
}

interface Named {
  name: string;
}

/** A plan of the library, as a search finds it. */
export interface FoundTrainingPlan {
  id: string;
  displayName: string;
  specificGoal?: Named;
  maxDuration?: string;
  pictureUrl?: string;
  isFavorite?: boolean;
}

/** A plan of the library with its programmes. */
export interface LibraryTrainingPlan extends FoundTrainingPlan {
  author?: string;
  description?: string;
  planType?: ValueOf<typeof libraryTrainingPlanTypes>;
  whoCanUseIt?: Named;
  trainingPlanFormat?: Named;
  targetGender?: Named;
  trainingPlanWorkoutLocations?: Named[];
  aspirations?: Named[];
  trainingPrograms: LibraryTrainingProgram[];
}

export interface LibraryTrainingProgram {
  id: string;
  expertise?: { expertiseLevelType: TrainingExpertiseLevel; name: string };
  level?: string | number;
  workoutSessions: WorkoutSession[];
}

/** What the library's plans can be searched by. */
export interface TrainingPlansSearchFilters {
  mainGoals?: {
    mainGoalType: string;
    name: string;
    specificGoals?: { specificGoalType: string; name: string }[];
  }[];
  aspirations?: { aspirationType: string; name: string }[];
}
