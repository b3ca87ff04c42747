import { texts } from '@/i18n/texts';
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { AnalyticsService } from '@/services/AnalyticsService';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findExercise, findPlace } from '@/services/training/session/exercises';
import { findAgain } from '@/services/training/session/findAgain';
import { getRpe } from '@/services/training/session/results';

import { getAdded } from './addedExercise';
import { showAddedExercise } from './additions';
import { sendToNamed, WorkoutOver } from './line';
import { markAddedExercise } from './markAddedExercise';
import { markPositions } from './markPositions';
import { getUnsentNotes, hasResultsAt, sendNotes } from './notes';
import { findOpenWorkout } from './openWorkouts';
import type { OpenWorkout } from './OpenWorkout';
import { seeHowItEnded } from './runningWorkout';
import { saveForExercise } from './saveForExercise';
import type { AddedExercise, RunningWorkout } from './Workout';

type TrackedWorkout = RunningWorkout | AddedExercise;

const mayTrack = PermissionsUtils.userCanManageContactTrainingProgram;

/** What is tracked, and the workout that it belongs to. Found at the tap: an added exercise is forgotten with its screen. */
function findRecords(workout: TrackedWorkout): [record: OpenWorkout, running: OpenWorkout] {
  const record = findOpenWorkout(workout);
  return [
    record,
    'adding' in workout ? findOpenWorkout({ userId: workout.userId, running: workout.to }) : record,
  ];
}

const isDone = ({ done, added, physicalActivities }: WorkoutItem) =>
  done || (added && !!physicalActivities[0]?.performed);

const countDone = (session: WorkoutSession | undefined) => session?.workoutItems.filter(isDone).length ?? 0;

/** An exercise that is being marked, for who ends the workout meanwhile. */
interface Marking {
  userId: string;
  name?: string;
  answer: Promise<void>;
}

const markings = new Set<Marking>();

/**
 * Reports exercises as done, of a group those rounds whose positions are named. What is done already is not sent. Gives
 * whether the platform has them; if not, the user has been told. `seeResults` waits for what came of it.
 */
export async function markAsDone(workout: TrackedWorkout, positions: number[]): Promise<boolean> {
  const [record, running] = findRecords(workout);
  const { session, marking, hasEnded } = record.getCurrent();
  const open = positions.filter((position) => !marking.includes(position));
  if (!mayTrack() || !session || hasEnded || !open.length) return false;

  const isFirst = !countDone(running.getCurrent().session);
  const answers = record === running ? markPositions(record, open) : [markAddedExercise(record, running)];
  const begun = answers.map((answer, index): Marking => {
    const position = open[index]!;
    const { name } = findExercise(session, position) ?? {};
    return { userId: workout.userId, name, answer: record.whileMarking(position, answer) };
  });
  begun.forEach((one) => markings.add(one));
  const failed = await findFailed(begun);
  begun.forEach((one) => markings.delete(one));
  void record.readAgain().then(() => seeHowItEnded(running));
  if (failed.length < begun.length) EventAggregatorService.publishUserPhysicalActivityMarked(workout.userId);
  if (!failed.length) {
    if (isFirst) AnalyticsService.trackMarkExerciseCompleted();
    return true;
  }
  const errors = failed.map(({ error }) => error);
  if (errors.some((error) => error instanceof WorkoutOver)) tellOfUnmarked(failed);
  else NotificationService.showGeneralFailure(errors[0]);
  return false;
}

interface FailedMarking extends Pick<Marking, 'name'> {
  error: unknown;
}

async function findFailed(begun: Marking[]): Promise<FailedMarking[]> {
  const answers = await Promise.allSettled(begun.map(({ answer }) => answer));
  return answers.flatMap((answer, index) =>
    answer.status === 'rejected' ? { name: begun[index]!.name, error: answer.reason as unknown } : [],
  );
}

/** Waits for the markings that are under way now, and gives the exercises of those that fail. */
export const findFailedMarkings = (userId: string): Promise<Pick<Marking, 'name'>[]> =>
  findFailed([...markings].filter((marking) => marking.userId === userId));

export function tellOfUnmarked(exercises: Pick<Marking, 'name'>[]): void {
  const names = new Set(exercises.map(({ name }) => name));
  NotificationService.showError(t(texts.exercisesNotMarked, [...names].join(', ')));
}

/** Waits until what has been marked is seen with its results. Where these were refused, they are asked for once more. */
const whenSeen = (record: OpenWorkout): Promise<void> =>
  record
    .whenLoaded()
    .catch(record.load)
    .catch(() => {});

/** The workout with the results of what has just been marked, as far as they can be had. None when it has ended. */
export async function seeResults(workout: TrackedWorkout): Promise<WorkoutSession | undefined> {
  const record = findOpenWorkout(workout);
  await whenSeen(record);
  const { session, hasEnded } = record.getCurrent();
  return hasEnded ? undefined : session;
}

/**
 * Notes on an exercise, or on one of its rounds. They reach the platform as soon as it has results. Gives false when
 * they were refused: the user has been told, and they stay to be saved again.
 */
export const writeNotes = (workout: TrackedWorkout, position: number, notes: string): Promise<boolean> =>
  writeNotesIn(...findRecords(workout), position, notes);

async function writeNotesIn(record: OpenWorkout, running: OpenWorkout, position: number, notes: string) {
  const { session } = record.getCurrent();
  if (!mayTrack() || !session) return false;
  // The running workout takes notes on an added exercise once it has been seen there
  const holder = hasResultsAt(session, position) ? running : record;
  const place = findAgain(holder.getCurrent().session!, session, position) ?? position;
  holder.dispatch({ type: 'noted', position: place, notes });
  await sendNotes(holder);
  if (holder !== record) showAddedExercise(record, running, place);
  return !getUnsentNotes(holder).some((note) => note.position === place);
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
  const [record, running] = findRecords(workout);
  const { idCr } = running.getCurrent().session ?? {};
  if (!mayTrack() || idCr === undefined) return false;
  // Only then is it known where an added exercise stands
  if (record !== running) await whenSeen(record);
  const positions = record === running ? positionsAtTap : [getAdded(record).position];
  const [first] = positions;
  if (first === undefined) return true;
  const session = record.getCurrent().session!;
  const isNoted = notes === undefined || writeNotesIn(record, running, first, notes);
  try {
    await Promise.all(positions.map((position) => saveEffort(running, session, position, rpe)));
  } catch (error) {
    if (await isNoted) NotificationService.showGeneralFailure(error);
    return false;
  }
  running.outdate();
  if (countDone(running.getCurrent().session) <= 1) AnalyticsService.trackSetWorkoutRPE();
  return isNoted;
}

/** `seen` is the workout in which the exercise stands at that position: another phone may have moved it on since. */
function saveEffort(
  running: OpenWorkout,
  seen: WorkoutSession,
  position: number,
  rpe: number,
): Promise<void> {
  const { userId } = running.workout;
  return sendToNamed(userId, `effort ${seen.idCr} ${position}`, async () => {
    await saveForExercise(
      userId,
      seen,
      position,
      (...place) => RepositoryService.updatePerformedPhysicalActivityRPE(userId, ...place, rpe),
      (now, place) => getRpeAt(now, place) === rpe,
    );
    const place = findAgain(running.getCurrent().session!, seen, position);
    if (place !== undefined) running.dispatch({ type: 'effortSaved', position: place, rpe });
  });
}

function getRpeAt(session: WorkoutSession, position: number): number | undefined {
  const place = findPlace(session, position);
  return place && getRpe(place.exercise, place.round);
}
