/*
 * Loads a performed workout from the route's parameters, turns it into pages and hands both to
 * `WorkoutPages`, with actions that open a group or the history of an exercise. Each action goes
 * through `NavigationService`, so this screen keeps no state for what opens on top of it.
 */
import { NavigationService } from '@/services/navigation/NavigationService';
import type { PerformedWorkoutItemsParams } from '@/services/navigation/routes';
import { useWorkout } from '@/services/workouts/open/useWorkout';
import { useSteadyActions } from '@/services/useSteadyActions';

import type { PageActions } from './page/PageActions';
import { useWorkoutPages } from './useWorkoutPages';
import { WorkoutPages } from './WorkoutPages';

interface PerformedWorkoutItemsProps {
  route: { params: PerformedWorkoutItemsParams };
}

/** What was done in a closed workout, or in one group of it: a page for every exercise. */
export function PerformedWorkoutSessionWorkoutItemsModal({ route }: PerformedWorkoutItemsProps) {
  const { params } = route;
  const { userId, idCr, partitionDate, title } = params;
  const view = useWorkout({ userId, performed: idCr, day: partitionDate });
  const shown = useWorkoutPages(view.session, params);
  const actions = useSteadyActions<Partial<PageActions>>({
    // The new indexes must follow the spread, or the old ones would win. `groupWorkoutItemIndex`
    // is the group's place among the pages shown here, so a group on the second page gives 1.
    onWorkoutItemGroupPhysicalActivitySelected: (groupId, pageIndex) =>
      NavigationService.goToPerformedWorkoutSessionWorkoutItemsGroupModal({
        ...params,
        initialIndex: pageIndex,
        groupWorkoutItemIndex: shown.pages.findIndex(({ id }) => id === groupId),
      }),
    onViewHistorySelected: (physicalActivityId) =>
      NavigationService.goToPerformedWorkoutSessionPhysicalActivityHistoryModal({
        userId,
        physicalActivityId,
        modal: true,
      }),
  });

  return (
    <WorkoutPages
      shown={shown}
      userId={userId}
      view={view}
      title={view.session?.name ?? title}
      modal
      showPerformed
      actions={actions}
    />
  );
}
