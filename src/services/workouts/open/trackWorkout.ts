import { texts } from '@/i18n/texts';
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { AnalyticsService } from '@/services/AnalyticsService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOutcomeUnknown } from '@/services/PlatformError';
import { requireData } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findExercise } from '@/services/training/session/exercises';

import { getAdded } from './addedExercise';
import { sendToNamed, WorkoutOver } from './line';
import { markAddedExercise, showAddedExercise } from './markAddedExercise';
import { markPositions } from './markPositions';
import { getUnsentNotes, hasResultsAt, sendNotes } from './notes';
import { openWorkout } from './openWorkouts';
import type { AddedExercise, RunningWorkout } from './Workout';

type TrackedWorkout = RunningWorkout | AddedExercise;

const mayTrack = PermissionsUtils.userCanManageContactTrainingProgram;

const runningRecord = (workout: TrackedWorkout) =>
  'adding' in workout ? openWorkout({ userId: workout.userId, running: workout.to }) : openWorkout(workout);

const isDone = ({ done, added, physicalActivities }: WorkoutItem) =>
  done || (added && !!physicalActivities[0]?.performed);

const countDone = (session: WorkoutSession | undefined) => session?.workoutItems.filter(isDone).length ?? 0;

/** What is being marked, for who closes the workout meanwhile. */
interface Marking {
  userId: string;
  exercises: MarkedExercise[];
  answer: Promise<boolean>;
}

interface MarkedExercise {
  position: number;
  name?: string;
}

const markings = new Set<Marking>();

/**
 * Reports exercises as done, of a group those rounds whose positions are named. What is done already is not sent. Gives
 * whether the platform has them; if not, the user has been told. `seeResults` waits for what came of it.
 */
export async function markAsDone(workout: TrackedWorkout, positions: number[]): Promise<boolean> {
  const record = openWorkout(workout);
  const { session, marking, hasEnded } = record.getCurrent();
  const open = positions.filter((position) => !marking.includes(position));
  if (!mayTrack() || !session || hasEnded || !open.length) return false;

  const exercises = open.map((position) => ({ position, name: findExercise(session, position)?.name }));
  const running = runningRecord(workout);
  const isFirst = !countDone(running.getCurrent().session);
  const send = () => ('adding' in workout ? markAddedExercise(record, running) : markPositions(record, open));
  const answer = record.whileMarking(open, send).then(
    () => {
      if (isFirst) AnalyticsService.trackMarkExerciseCompleted();
      void record.readAgain();
      return true;
    },
    (error) => {
      if (error instanceof WorkoutOver) tellOfUnmarked(exercises);
      else NotificationService.showGeneralFailure(error);
      if (isOutcomeUnknown(error) && record !== running) void record.readAgain();
      return false;
    },
  );
  const one = { userId: workout.userId, exercises, answer };
  markings.add(one);
  void answer.finally(() => markings.delete(one));
  return answer;
}

/** Waits for the markings that are under way now, and gives the exercises of those that fail. */
export async function findFailedMarkings(userId: string): Promise<MarkedExercise[]> {
  const begun = [...markings].filter((marking) => marking.userId === userId);
  const answers = await Promise.all(begun.map(({ answer }) => answer));
  return begun.flatMap(({ exercises }, index) => (answers[index] ? [] : exercises));
}

export function tellOfUnmarked(exercises: MarkedExercise[]): void {
  const names = new Set(exercises.map(({ name }) => name));
  NotificationService.showError(t(texts.exercisesNotMarked, [...names].join(', ')));
}

/** The workout with the results of what has just been marked, as far as they can be had. None when it has ended. */
export async function seeResults(workout: RunningWorkout): Promise<WorkoutSession | undefined> {
  const record = openWorkout(workout);
  await record.whenLoaded().catch(() => {});
  const { session, hasEnded } = record.getCurrent();
  return hasEnded ? undefined : session;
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
  positionsAtTap: number[],
  rpe: number,
  notes?: string,
): Promise<boolean> {
  const running = runningRecord(workout);
  const { idCr } = running.getCurrent().session ?? {};
  if (!mayTrack() || idCr === undefined) return false;
  // The running workout takes notes on an added exercise once it has been seen there
  if ('adding' in workout)
    await openWorkout(workout)
      .whenLoaded()
      .catch(() => {});
  const positions = 'adding' in workout ? [getAdded(openWorkout(workout)).position] : positionsAtTap;
  const [first] = positions;
  if (first === undefined) return true;
  const { userId } = workout;
  const { updatePerformedPhysicalActivityRPE: update } = RepositoryService;
  const isNoted = notes === undefined || writeNotes(workout, first, notes);
  try {
    await Promise.all(
      positions.map((position) =>
        sendToNamed(userId, `effort ${idCr} ${position}`, async () => {
          requireData(await update(userId, idCr, position, rpe));
        }),
      ),
    );
  } catch (error) {
    if (isOutcomeUnknown(error)) void running.readAgain();
    if (await isNoted) NotificationService.showGeneralFailure(error);
    return false;
  }
  running.dispatch({ type: 'effortSaved', positions, rpe });
  running.outdate();
  if ('adding' in workout) showAddedExercise(openWorkout(workout), running, first);
  if (countDone(running.getCurrent().session) <= 1) AnalyticsService.trackSetWorkoutRPE();
  return isNoted;
}
