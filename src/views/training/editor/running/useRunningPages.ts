import { useEffect } from 'react';

import type { WorkoutSession } from '@/services/domain/workouts';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { getMoreWorkoutItemsToDoAfterCurrent, getNextWorkoutItemToDo } from '@/services/training/itemsToDo';
import { useEvents } from '@/services/useEvents';
import { useLatest } from '@/services/useLatest';
import { seeResults } from '@/services/workouts/open/trackWorkout';
import type { RunningWorkout } from '@/services/workouts/open/Workout';

import { getPages } from '../pages';
import { useWorkoutPages } from '../useWorkoutPages';

/** The pages of a running workout, or of one of its groups, and the ways from one to another. */
export function useRunningPages(
  workout: RunningWorkout,
  session: WorkoutSession | undefined,
  params: MainRoutes['editWorkoutItemsGroup'],
  routeKey: string,
) {
  const { userId } = workout;
  const { groupWorkoutItemIndex: groupIndex, goToIndex } = params;
  const shown = useWorkoutPages(session, params, true);
  const { page, setPage } = shown;
  const getPage = useLatest(page);

  // A group that is done sends the workout on
  useEffect(() => {
    if (goToIndex === undefined) return;
    setPage(goToIndex);
    NavigationService.setParams({ goToIndex: undefined });
  }, [goToIndex, setPage]);
  // An exercise that was added comes last
  useEvents({
    userWorkoutSessionUpdated({ userId: about, workoutSession, navigateToLastExercise }) {
      const isThisOne = about === userId && workoutSession.idCr === session?.idCr;
      if (navigateToLastExercise && isThisOne && groupIndex === undefined)
        setPage(workoutSession.workoutItems.length - 1);
    },
  });

  /** To the next exercise that is to do: on these pages, among the workout's, or out of it where there is none. */
  function goOn(latest: WorkoutSession): void {
    const pages = getPages(latest, groupIndex, true);
    const from = getPage();
    if (getMoreWorkoutItemsToDoAfterCurrent(pages, from)) return setPage(getNextWorkoutItemToDo(pages, from));
    // The staff member may have moved on meanwhile
    if (!NavigationService.isOnTop(routeKey)) return;
    const { workoutItems } = latest;
    if (groupIndex !== undefined && getMoreWorkoutItemsToDoAfterCurrent(workoutItems, groupIndex)) {
      const next = getNextWorkoutItemToDo(workoutItems, groupIndex);
      return NavigationService.goToEditWorkoutItemsIndex({ userId, inProgress: true, goToIndex: next });
    }
    NavigationService.goBack();
    if (groupIndex !== undefined) NavigationService.goBack();
  }

  return {
    shown,
    goOn,
    /** After a marking: its results decide what is still to do. */
    async goOnWithResults() {
      const latest = await seeResults(workout);
      if (latest) goOn(latest);
    },
  };
}
