import { texts } from '@/i18n/texts';
import type { WorkloadType } from '@/services/domain/training';
import type { WorkloadsChoice } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { findPlace } from '@/services/training/session/exercises';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';
import { reduceSession, type SessionEvent } from '@/services/training/session/reduceSession';
import { changeProgramme, inSession } from '@/services/workouts/changeProgramme';
import { getWorkoutItem } from '@/services/workouts/getWorkoutItem';

import { findOpenWorkout } from './openWorkouts';
import type { OpenWorkout } from './OpenWorkout';
import type { AddedExercise, PlannedWorkout, RunningWorkout } from './Workout';

/** What can be edited. An exercise is found by its position; one of a group by that of any of its rounds. */
export type EditableWorkout = PlannedWorkout | RunningWorkout | AddedExercise;

const mayChange = PermissionsUtils.userCanManageContactTrainingProgram;

/** Shows a change of an exercise at once, on every screen. It keeps its stored position, whatever the change says. */
export function changeExercise(
  workout: EditableWorkout,
  position: number,
  change: (latest: PhysicalActivity) => PhysicalActivity,
): void {
  if (mayChange()) findOpenWorkout(workout).dispatch({ type: 'changed', position, change });
}

interface Prescription {
  workloadType?: WorkloadType;
  /** 1 to 3. */
  expertiseLevel?: number;
}

/**
 * Asks for the exercise with another target, strategy or mode, and puts it in its place, however late it comes. What has
 * been asked for is a change like any other: it is saved once it is there, or dropped. Gives false when it can't be had, of
 * which the user has been told.
 */
export function replaceExercise(
  workout: EditableWorkout,
  position: number,
  { workloadType, expertiseLevel, ...choice }: WorkloadsChoice & Prescription,
): Promise<boolean> {
  const record = findOpenWorkout(workout);
  const { session } = record.getCurrent();
  const place = session && findPlace(session, position);
  if (!place || !mayChange()) return Promise.resolve(false);
  const {
    exercise: physicalActivity,
    item: { group },
  } = place;
  const { target, executionMode, strategy } = physicalActivity.prescribed ?? {};

  const replace = async () => {
    const item = await getWorkoutItem({
      // What isn't chosen stays as it is
      ...{ newTarget: target, newExecutionMode: executionMode, newStrategy: strategy, ...choice },
      workloadType,
      expertiseLevel,
      userId: workout.userId,
      physicalActivityId: physicalActivity.id,
      physicalActivity,
      addInGroup: !!group,
      rounds: group?.rounds,
    });
    const before = record.getCurrent().session;
    record.dispatch({ type: 'replaced', position, choice, by: item?.physicalActivities[0] });
    // The user has chosen something else meanwhile: there is nothing to report
    if (item || record.getCurrent().session === before) return true;
    NotificationService.showError(t(texts.errorOccurredTryAgain));
    return false;
  };
  record.dispatch({ type: 'asked', position, choice });
  const replacement = replace();
  record.replacements.add(replacement);
  void replacement.finally(() => record.replacements.delete(replacement));
  return replacement;
}

/** Prescribes one more exercise of the library, after all others. Gives whether it came; if not, the user has been told. */
export async function addExercise(
  workout: PlannedWorkout,
  physicalActivityId: string,
  prescription: Prescription,
): Promise<boolean> {
  const record = findOpenWorkout(workout);
  const { session } = record.getCurrent();
  if (!session || !mayChange()) return false;
  const addAtPosition = getWorkoutSessionPhysicalActivityToAddPosition(session);
  const { userId } = workout;
  const item = await getWorkoutItem({ ...prescription, userId, physicalActivityId, addAtPosition });
  // It has not been added to what the member is doing
  if (item) record.dispatch({ type: 'added', item: { ...item, added: false } });
  else NotificationService.showError(t(texts.errorOccurredTryAgain));
  return !!item;
}

/** What the user was told of the last save that failed: it goes when they try again. */
let takeBackNotice = () => {};

/** Saves the session into the member's programme, and gives whether it is there; if not, the user has been told. */
export function saveToTrainingProgram(workout: PlannedWorkout): Promise<boolean> {
  const record = findOpenWorkout(workout);
  const saving = save(record, workout).finally(() => {
    if (record.getCurrent().saving === saving) record.show({ saving: undefined });
  });
  record.show({ saving });
  return saving;
}

async function save(record: OpenWorkout, { userId, planned }: PlannedWorkout): Promise<boolean> {
  const { saving } = record.getCurrent();
  if (saving) await saving;
  takeBackNotice();
  record.dispatch({ type: 'saving' });
  const replacements = await Promise.all(record.replacements);
  const { platform, coming } = record.getCurrent();
  let isTold = false;
  try {
    if (!platform || !coming || replacements.includes(false)) return false;
    const put = inSession(planned, (session) => {
      const found: SessionEvent = { type: 'loaded', session };
      const { shown, overruled } = reduceSession({ platform, shown: coming }, found);
      if (!overruled?.length) return shown;
      // The user hears of what would be overruled, and may save again
      record.dispatch(found);
      isTold = true;
      throw new PlatformError();
    });
    const { workoutSessions } = await changeProgramme(userId, put);
    record.dispatch({ type: 'saved', sent: workoutSessions.find(({ id }) => id === planned)! });
    return true;
  } catch (error) {
    if (!isTold) takeBackNotice = NotificationService.showFailure(error);
    // What stood in the way may be what a colleague has changed
    void record.readAgain();
    return false;
  } finally {
    if (record.getCurrent().coming) record.dispatch({ type: 'notSaved' });
  }
}

/** "Do not save": the items named, or all, are shown as the platform has them. */
export function dropChanges(workout: PlannedWorkout, itemIds?: string[]): void {
  findOpenWorkout(workout).dispatch({ type: 'dropped', itemIds });
}
