/*
 * Shows a performed workout page by page. `useWorkout` gives the session for a member, a workout
 * id and a day, `useWorkoutPages` makes pages of it, and `WorkoutItemsFrame` draws them with the
 * actions passed to each page. Choosing an exercise of a group opens the group modal with the same
 * parameters and a narrower place.
 */
import { NavigationService } from '@/services/navigation/NavigationService';
import type { PerformedWorkoutItemsParams } from '@/services/navigation/routes';
import { useWorkout } from '@/services/workouts/open/useWorkout';

import { EditWorkoutItem } from './page/EditWorkoutItem';
import type { PageActions } from './page/PageActions';
import { useSteadyActions } from './useSteadyActions';
import { useWorkoutPages } from './useWorkoutPages';
import { WorkoutItemsFrame } from './WorkoutItemsFrame';

/** What was done in a closed workout, or in one group of it: a page for every exercise. */
export function PerformedWorkoutItems(params: PerformedWorkoutItemsParams) {
  const { userId, idCr, partitionDate, title, initialIndex, groupWorkoutItemIndex } = params;
  const view = useWorkout({ userId, performed: idCr, day: partitionDate });
  const { pages, page, setPage, group } = useWorkoutPages(
    view.session,
    false,
    initialIndex,
    groupWorkoutItemIndex,
  );
  const actions = useSteadyActions<Partial<PageActions>>({
    // The spread comes first, so that the two indexes after it replace those this screen was
    // opened with. The group's id is turned into its page index: a group on the third page gives
    // 2.
    onWorkoutItemGroupPhysicalActivitySelected: (groupId, pageIndex) =>
      NavigationService.goToPerformedWorkoutSessionWorkoutItemsGroupModal({
        ...params,
        initialIndex: pageIndex,
        groupWorkoutItemIndex: pages.findIndex(({ id }) => id === groupId),
      }),
    onViewHistorySelected: (physicalActivityId) =>
      NavigationService.goToPerformedWorkoutSessionPhysicalActivityHistoryModal({
        userId,
        physicalActivityId,
        modal: true,
      }),
  });

  // Until the session is there, the title from the route stands in for its name.
  return (
    <WorkoutItemsFrame
      view={view}
      title={view.session?.name ?? title}
      modal
      pages={pages}
      page={page}
      onPageSelected={setPage}
      renderPage={(workoutItem, focused) => (
        <EditWorkoutItem
          workoutItem={workoutItem}
          rounds={group?.group?.rounds}
          focused={focused}
          showPerformed
          actions={actions}
        />
      )}
    />
  );
}
