import * as activityHistory from '@/services/training/activityHistory';
import * as bodyPartNames from '@/services/training/bodyPartNames';
import * as customGroups from '@/services/training/customGroups';
import * as exertion from '@/services/training/exertion';
import * as expertise from '@/services/training/expertise';
import * as itemsToDo from '@/services/training/itemsToDo';
import * as markAsDone from '@/services/training/markAsDone';
import * as performedResults from '@/services/training/performedResults';
import * as propertyTexts from '@/services/training/propertyTexts';
import * as propertyValues from '@/services/training/propertyValues';
import * as quickFilters from '@/services/training/quickFilters';
import * as rounds from '@/services/training/rounds';
import * as sessionNotes from '@/services/training/session/notes';
import * as timers from '@/services/training/timers';
import * as unitFormats from '@/services/training/unitFormats';
import * as workloadColumns from '@/services/training/workloadColumns';
import * as workloadsPreview from '@/services/training/workloadsPreview';
import * as workloadTotals from '@/services/training/workloadTotals';
import * as workoutItems from '@/services/training/workoutItems';

import { fetchUserWorkoutSession } from './askForWorkout';
import { getWorkoutItem } from './getWorkoutItem';
import * as performedWorkouts from './performedWorkouts';

/** Training as screens see it: the rules, and what they ask the platform for. Nothing here changes what it is given. */
export const TrainingUtils = {
  ...activityHistory,
  ...bodyPartNames,
  ...customGroups,
  ...exertion,
  ...expertise,
  ...itemsToDo,
  ...markAsDone,
  ...performedResults,
  ...propertyTexts,
  ...propertyValues,
  ...quickFilters,
  ...rounds,
  ...sessionNotes,
  ...timers,
  ...unitFormats,
  ...workloadColumns,
  ...workloadsPreview,
  ...workloadTotals,
  ...workoutItems,
  ...performedWorkouts,
  fetchUserWorkoutSession,
  getWorkoutItem,
};
