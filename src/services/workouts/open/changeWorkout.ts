import { texts } from '@/i18n/texts';
import type { WorkloadType } from '@/services/domain/training';
import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findPlace } from '@/services/training/session/exercises';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';
import { canMerge, mergeSessions } from '@/services/training/session/mergeSessions';
import { changeProgramme, inSession } from '@/services/workouts/changeProgramme';
import { getWorkoutItem } from '@/services/workouts/getWorkoutItem';

import { openWorkout } from './openWorkouts';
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
  if (mayChange()) openWorkout(workout).dispatch({ type: 'changed', position, change });
}

export interface Replacement {
  newTarget?: string;
  newExecutionMode?: string;
  newStrategy?: string;
  workloadType?: WorkloadType;
  /** 1 to 3. */
  expertiseLevel?: number;
}

/**
 * Asks for the exercise with another target, strategy or mode, and puts it in its place, however late it comes. Gives
 * whether it came; if not, the user has been told.
 */
export async function replaceExercise(
  workout: EditableWorkout,
  position: number,
  replacement: Replacement,
): Promise<boolean> {
  const record = openWorkout(workout);
  const { session } = record.getCurrent();
  const place = session && findPlace(session, position);
  if (!place || !mayChange()) return false;
  const { group, physicalActivities } = place.item;
  const physicalActivity = physicalActivities[place.index];
  const found = await getWorkoutItem({
    ...replacement,
    userId: workout.userId,
    physicalActivityId: physicalActivity.id,
    physicalActivity,
    addInGroup: !!group,
    rounds: group?.rounds,
  });
  if (found) record.dispatch({ type: 'replaced', position, by: found.physicalActivities[0] });
  else NotificationService.showError(t(texts.errorOccurredTryAgain));
  return !!found;
}

/** Prescribes one more exercise of the library, after all others. Gives whether it came; if not, the user has been told. */
export async function addExercise(
  workout: PlannedWorkout,
  physicalActivityId: string,
  prescription: Pick<Replacement, 'workloadType' | 'expertiseLevel'>,
): Promise<boolean> {
  const record = openWorkout(workout);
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

/** Saves the session into the member's programme, and gives whether it is there; if not, the user has been told. */
export async function saveToTrainingProgram(workout: PlannedWorkout): Promise<boolean> {
  const { userId, planned } = workout;
  const record = openWorkout(workout);
  const { session: shown, platform } = record.getCurrent();
  if (!shown || !platform) return false;
  record.show({ isSaving: true });
  try {
    const add = inSession(planned, (found) => {
      if (!canMerge(platform, shown, found)) throw new PlatformError();
      return mergeSessions(platform, shown, found);
    });
    const { workoutSessions } = await changeProgramme(userId, add);
    const sent = workoutSessions.find(({ id }) => id === planned)!;
    record.dispatch({ type: 'saved', begun: shown, sent: { ...sent, ...(await loadTotals(workout)) } });
    record.outdate();
    return true;
  } catch (error) {
    NotificationService.showFailure(error);
    return false;
  } finally {
    record.show({ isSaving: false });
  }
}

/** What the exercises come to, as the platform works it out. */
async function loadTotals({ userId, planned }: PlannedWorkout): Promise<Partial<WorkoutSession>> {
  const answer = dataOf(await RepositoryService.getUserTrainingProgramMapped(userId, false, false, false));
  const session = answer?.trainingProgram?.workoutSessions.find(({ id }) => id === planned);
  if (!session) throw new PlatformError();
  const { duration, calories, glims } = session;
  return Object.fromEntries(Object.entries({ duration, calories, glims }).filter(([, total]) => total));
}

/** "Do not save": the items named, or all, are shown as the platform has them. */
export function dropChanges(workout: PlannedWorkout, itemIds?: string[]): void {
  openWorkout(workout).dispatch({ type: 'dropped', itemIds });
}
