/*
 * Builds what the buttons of a member's workout do: start, continue, open or add an exercise,
 * close and delete. Each request runs under a flag of its own, which the view uses to show
 * progress and block buttons. Starting and closing wait for the answer and then navigate only if
 * this screen is still on top. An exercise picked elsewhere comes back as a route parameter and is
 * handed on to the editor.
 */
import { useEffect, useEffectEvent } from 'react';

import { type IdCr, type PlannedSessionId, WorkoutSessionType } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { dateFormats, I18nService } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { useRunning, useTrying } from '@/services/records/useRunning';
import { getNextWorkoutItemToDo } from '@/services/training/itemsToDo';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';
import { changeProgramme, withoutSession } from '@/services/workouts/changeProgramme';
import { findOpenWorkout } from '@/services/workouts/open/openWorkouts';
import { closeWorkout } from '@/services/workouts/running/closeWorkout';
import { startWorkout } from '@/services/workouts/running/startWorkout';
import { untilKnown } from '@/services/workouts/untilKnown';

type Route = ScreenProps<MainRoutes, 'contactWorkoutSession'>['route'];

/** What a staff member can do with the workout on screen. */
export interface WorkoutActions {
  start: () => void;
  goOn: () => void;
  openItem: (itemId: string) => void;
  addExercise: () => void;
  close: () => void;
  /** Only of a session of the programme. */
  remove?: () => void;
  isStarting: boolean;
  isClosing: boolean;
  isRemoving: boolean;
}

/** `shown` is named by the id that the programme has for it; a free workout has none there. */
export function useWorkoutActions(
  { key, params }: Route,
  shown: WorkoutSession | undefined,
  planned: PlannedSessionId | undefined,
): WorkoutActions {
  // A route that doesn't say whether there is a programme counts as having one.
  const { userId, contactId, workloadType, expertiseLevel, hasTrainingProgram = true } = params;
  const { physicalActivityToAdd } = params;
  const [isStarting, whileStarting] = useRunning();
  const [isClosing, whileClosing] = useRunning();
  const [isRemoving, tryToRemove] = useTrying();
  /** Late answers open and close nothing over another screen. */
  const isOnTop = () => NavigationService.isOnTop(key);

  const openEditor = (
    session: WorkoutSession,
    initialIndex: number,
    toAdd?: Route['params']['physicalActivityToAdd'],
  ) =>
    NavigationService.goToEditWorkoutItems({
      userId,
      inProgress: session.inProgress,
      workoutSessionId: session.id,
      idCr: session.idCr,
      title: session.name,
      workloadType,
      expertiseLevel,
      initialIndex,
      physicalActivityToAdd: toAdd,
    });

  // The parameter is cleared before the editor opens; left in place, it could add the same
  // exercise again. The editor opens at the last item, index 3 of 4, or at 0 when there are none.
  const addPicked = useEffectEvent(() => {
    if (!physicalActivityToAdd || !shown) return;
    NavigationService.setParams({ physicalActivityToAdd: undefined });
    openEditor(shown, Math.max(0, shown.workoutItems.length - 1), physicalActivityToAdd);
  });
  const isLoaded = !!shown;
  // The pick and the workout may arrive in either order, so both trigger it. A later refresh of
  // the workout doesn't, as isLoaded stays true.
  useEffect(() => addPicked(), [physicalActivityToAdd, isLoaded]);

  async function start(session: WorkoutSession) {
    const running = await startWorkout({ userId, contactId, expertiseLevel, hasTrainingProgram, session });
    // A start that brings no workout opens nothing, and a free workout stays on this page, where
    // its exercises are added.
    if (running && running.type !== WorkoutSessionType.Free && isOnTop())
      openEditor(running, getNextWorkoutItemToDo(running.workoutItems, 0));
  }

  async function close(idCr: IdCr) {
    const closed = await closeWorkout(userId, idCr);
    if (!closed || !isOnTop()) return;
    const { type, workoutItems } = closed;
    // A planned workout with items keeps this page under the summary. A free one leaves the page
    // first and then shows the summary, and one without items leaves without a summary.
    if (type === WorkoutSessionType.Free || !workoutItems.length) NavigationService.goBack();
    if (!workoutItems.length) return;
    NavigationService.goToPerformedWorkoutSessionSummaryModal({
      userId,
      idCr,
      partitionDate: I18nService.formatDate(new Date(), dateFormats.apiPartitionDate),
      closeInProgress: true,
      contactId,
      hasTp: hasTrainingProgram,
    });
  }

  async function remove(id: PlannedSessionId) {
    try {
      await untilKnown(changeProgramme(userId, withoutSession(id)));
    } catch (error) {
      // Somebody may have started it: then the page shows that it runs
      void findOpenWorkout({ userId, running: true }).reload();
      // Thrown on so that tryToRemove learns of the failure. It also skips the lines below: a
      // session that still exists is neither reported as deleted nor left.
      throw error;
    }
    EventAggregatorService.publishUserWorkoutSessionDeleted(id);
    NavigationService.goBack(key);
  }

  return {
    isStarting,
    isClosing,
    isRemoving,
    // Like the other actions except remove, this does nothing while no workout is shown.
    start: () => shown && void whileStarting(() => start(shown)),
    goOn: () => shown && openEditor(shown, getNextWorkoutItemToDo(shown.workoutItems, 0)),
    // An id that is no longer among the items gives -1, which becomes 0, so the editor opens at
    // the first exercise.
    openItem: (itemId) =>
      shown &&
      openEditor(
        shown,
        Math.max(
          0,
          shown.workoutItems.findIndex(({ id }) => id === itemId),
        ),
      ),
    addExercise: () =>
      shown &&
      NavigationService.goToAddExerciseModal({
        userId,
        position: getWorkoutSessionPhysicalActivityToAddPosition(shown),
        addToInProgressWorkout: shown.inProgress,
        idCr: shown.idCr,
        workloadType,
        expertiseLevel,
      }),
    // Compared with undefined, so that an idCr of 0 would still count as one.
    close: () => shown?.idCr !== undefined && void whileClosing(() => close(shown.idCr!)),
    remove: planned && (() => void tryToRemove(() => remove(planned))),
  };
}
