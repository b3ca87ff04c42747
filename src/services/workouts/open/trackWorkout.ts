import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { AnalyticsService } from '@/services/AnalyticsService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { requireData } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { markAddedExercise, showAddedExercise } from './markAddedExercise';
import { markPositions } from './markPositions';
import { getUnsentNotes, hasResultsAt, sendNotes } from './notes';
import { openWorkout } from './openWorkouts';
import type { AddedExercise, RunningWorkout } from './Workout';

type TrackedWorkout = RunningWorkout | AddedExercise;

const mayTrack = PermissionsUtils.userCanManageContactTrainingProgram;

const runningRecord = ({ userId }: TrackedWorkout) => openWorkout({ userId, running: true });

const isDone = ({ done, added, physicalActivities }: WorkoutItem) =>
  done || (added && !!physicalActivities[0]?.performed);

const countDone = (session: WorkoutSession | undefined) => session?.workoutItems.filter(isDone).length ?? 0;

/**
 * Reports exercises as done, of a group those rounds whose positions are named, and loads the workout again. What is
 * done already is not sent. Gives the workout as it then is; none when something failed, of which the user has been
 * told, or while another marking is under way.
 */
export async function markAsDone(
  workout: TrackedWorkout,
  positions: number[],
): Promise<WorkoutSession | undefined> {
  const record = openWorkout(workout);
  if (!mayTrack() || record.getCurrent().isMarking) return undefined;
  record.show({ isMarking: true });
  const running = runningRecord(workout);
  const isFirst = !countDone(running.getCurrent().session);
  try {
    const marked =
      'adding' in workout ? await markAddedExercise(record, running) : await markPositions(record, positions);
    if (marked && isFirst) AnalyticsService.trackMarkExerciseCompleted();
    return marked;
  } catch (error) {
    NotificationService.showGeneralFailure(error);
    return undefined;
  } finally {
    record.show({ isMarking: false });
  }
}

/**
 * Notes on an exercise, or on one of its rounds. They reach the platform as soon as it has results. Gives false when
 * they were refused: the user has been told, and they stay to be saved again.
 */
export async function writeNotes(workout: TrackedWorkout, position: number, notes: string): Promise<boolean> {
  const record = openWorkout(workout);
  const { session } = record.getCurrent();
  if (!mayTrack() || !session) return false;
  const running = runningRecord(workout);
  const holder = hasResultsAt(session, position) ? running : record;
  holder.dispatch({ type: 'noted', position, notes });
  await sendNotes(holder);
  if ('adding' in workout && holder === running) showAddedExercise(record, running, position);
  return !getUnsentNotes(holder).some((note) => note.position === position);
}

/**
 * How hard exercises were that are done, 1 to 10, with notes on the first one if there are any. Gives whether all of it
 * was saved; if not, the user has been told.
 */
export async function rateEffort(
  workout: TrackedWorkout,
  positions: number[],
  rpe: number,
  notes?: string,
): Promise<boolean> {
  const running = runningRecord(workout);
  const { session } = running.getCurrent();
  if (!mayTrack() || session?.idCr === undefined) return false;
  const { userId } = workout;
  const { idCr } = session;
  const { updatePerformedPhysicalActivityRPE: update } = RepositoryService;
  const isNoted = notes === undefined || writeNotes(workout, positions[0], notes);
  try {
    await Promise.all(
      positions.map(async (position) => {
        requireData(await update(userId, idCr, position, rpe));
      }),
    );
  } catch (error) {
    if (await isNoted) NotificationService.showGeneralFailure(error);
    return false;
  }
  running.dispatch({ type: 'effortSaved', positions, rpe });
  running.outdate();
  if ('adding' in workout) showAddedExercise(openWorkout(workout), running, positions[0]);
  if (countDone(running.getCurrent().session) <= 1) AnalyticsService.trackSetWorkoutRPE();
  return isNoted;
}
