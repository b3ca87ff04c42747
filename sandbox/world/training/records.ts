/** Training as the app sends it. The platform keeps it so, and answers in a richer form made from it. */
export interface Value {
  name: string;
  um: string;
  value: unknown;
  additionalWeight?: unknown;
}

export interface Step {
  /** Its place among the exercise's steps, from 0. */
  position: number;
  stepData: Value[];
  extData?: unknown;
  target?: string;
  userInstructions?: string;
}

/** A named run of steps, the first and the last of them counted from 1. */
export interface StepGroup {
  name: string;
  position: number;
  stepStart: number;
  stepEnd: number;
  pictureUrl: string;
  videoUrl: string;
  libraryId: string;
  rounds: number;
}

export interface Load {
  target: string;
  strategy: string;
  executionMode: string;
  /** What holds for the exercise as a whole. */
  data: Value[];
  steps: Step[];
  stepGroups: StepGroup[];
  analitics?: unknown;
}

export interface PrescribedExercise {
  physicalActivityId: string;
  notes: string;
  /** Its place in the session, from 1. */
  position: number;
  physicalActivityData: Load;
  extData?: unknown;
}

/** Exercises done in turn. Each has a position of its own in every round. */
export interface ExerciseGroup {
  groupType: string;
  name: string;
  /** Its place among the session's items, from 1. */
  position: number;
  restTime: number;
  roundRestTime: number;
  transitionTime: number;
  /** Seconds for each exercise, the same in every round; 0 where these take as long as they take. */
  workTime: number;
  targetTime: number;
  roundTimes: number;
  rounds: number[][];
}

export interface Session {
  id: string;
  name: string;
  sessionType: string;
  exercises: PrescribedExercise[];
  groups: ExerciseGroup[];
}

export interface Programme {
  id: string;
  name: string;
  description: string;
  nutritionalTips: string;
  lifestyleTips: string;
  pictureUrl: string;
  editMode: string;
  progressionsEnabled: boolean;
  specificGoalType?: string;
  workoutRotationModeType?: string;
  expertiseLevelType?: string;
  expirationMode: string;
  expirationValue: number;
  targetWorkouts: number;
  sessions: Session[];
}

/** A programme that somebody trains by. */
export interface MemberProgramme extends Programme {
  userId: string;
  planAuthor: string;
  assignedOn: Date;
  /** The day from which its weeks count, where it was endless before; else they count from its assignment. */
  limitedOn?: Date;
  lastUpdate: Date;
  lastUpdateBy: string;
}

/** What came of one exercise of a workout. Notes and effort may arrive before it is done. */
export interface Result {
  /** What was done, in the form of what was prescribed; none as long as it is to do. */
  load?: Load;
  doneOn?: Date;
  /** Was not part of the workout when it began. */
  isAdded: boolean;
  notes: string;
  rpe?: number;
}

/** A session while it is trained, and afterwards. */
export interface Workout {
  idCr: number;
  userId: string;
  facilityId: string;
  /** As it was when the workout began: later changes of the programme leave it alone. */
  session: Session;
  /** Stands before the session's name in the member's history. */
  programmeName: string;
  startedOn: Date;
  closedOn?: Date;
  /** What the member thought of it, from 1 to 5. */
  rating?: number;
  /** By the position of the exercise. */
  results: Map<number, Result>;
}
