import { askToSave } from '@/services/navigation/askToSave';
import { useLeaveGuard } from '@/services/navigation/useLeaveGuard';
import { dropChanges } from '@/services/workouts/open/changeWorkout';
import type { ShownWorkout } from '@/services/workouts/open/useWorkout';
import type { PlannedWorkout } from '@/services/workouts/open/Workout';

/**
 * Whether a screen has changes that are not in the programme yet: of one item, or without its id of any. Before it
 * closes over them it asks; what other screens have changed stands.
 */
export function useProgrammeGuard(
  workout: PlannedWorkout,
  { unsavedItems }: ShownWorkout,
  save: () => Promise<boolean>,
  itemId?: string,
): boolean {
  const isDirty = itemId === undefined ? unsavedItems.length > 0 : unsavedItems.includes(itemId);
  useLeaveGuard(isDirty, (leave) =>
    askToSave(
      async () => (await save()) && leave(),
      () => {
        dropChanges(workout, itemId === undefined ? undefined : [itemId]);
        leave();
      },
    ),
  );
  return isDirty;
}
