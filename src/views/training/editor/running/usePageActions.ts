/*
 * Turns what a page reports into changes of the open workout, markings, effort questions or
 * navigation. Reports name an exercise by its position and a group by its id; ids are looked up in
 * the session, and the round reports do nothing when no item is found. Marking and asking are left
 * to the callbacks of the caller, which decide what follows.
 */
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { getPositions } from '@/services/training/workoutItems';
import { changeExercise, replaceExercise } from '@/services/workouts/open/changeWorkout';
import { writeNotes } from '@/services/workouts/open/trackWorkout';
import type { RunningWorkout } from '@/services/workouts/open/Workout';
import { useSteadyActions } from '@/services/useSteadyActions';

import type { PageActions } from '../page/PageActions';
import { getDonePositions } from '../pages';
import type { EffortRequest } from './EffortSheet';

interface PageOwner {
  workout: RunningWorkout;
  session: WorkoutSession | undefined;
  params: MainRoutes['editWorkoutItemsGroup'];
  pages: WorkoutItem[];
  markPage: (page: WorkoutItem) => void;
  markRound: (item: WorkoutItem, round: number) => void;
  askForEffort: (request: EffortRequest) => void;
}

/** What comes of whatever the pages of a running workout report. */
export function usePageActions({
  workout,
  session,
  params,
  pages,
  markPage,
  markRound,
  askForEffort,
}: PageOwner): PageActions {
  const { workloadType, expertiseLevel } = params;
  const findItem = (itemId: string) => session?.workoutItems.find(({ id }) => id === itemId);
  return useSteadyActions<PageActions>({
    onChange(position, change, lastStepToggled) {
      changeExercise(workout, position, change);
      // markPage on a group's page asks about the whole group, so such pages are passed over: just
      // the exercise whose last step was toggled is marked.
      const changed = pages.find((one) => !one.group && getPositions(one).includes(position));
      if (lastStepToggled && changed) markPage(changed);
    },
    // Type and level come after the spread, so those of the screen win over any in the choice.
    onSubstitutePhysicalActivity: (position, choice) =>
      replaceExercise(workout, position, { ...choice, workloadType, expertiseLevel }),
    onNotesChange: (position, notes) => void writeNotes(workout, position, notes),
    onWorkoutItemGroupPhysicalActivitySelected: (groupId, pageIndex) =>
      NavigationService.goToEditWorkoutItemsGroup({
        ...params,
        title: findItem(groupId)?.title,
        initialIndex: pageIndex,
        groupWorkoutItemIndex: pages.findIndex(({ id }) => id === groupId),
      }),
    onWorkoutItemRoundDoneSelected(groupId, round) {
      const item = findItem(groupId);
      if (item) markRound(item, round);
    },
    onWorkoutItemRoundRPESelected(groupId, round) {
      const item = findItem(groupId);
      // Only what is done of the round is rated, and without goesOn the end of the question leaves
      // the page where it is.
      if (item) askForEffort({ positions: getDonePositions(item, [round]) });
    },
    onViewHistorySelected: (physicalActivityId) =>
      NavigationService.goToContactPhysicalActivityHistory({ userId: workout.userId, physicalActivityId }),
  });
}
