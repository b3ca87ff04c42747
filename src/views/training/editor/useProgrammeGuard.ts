import { askToSave } from '@/services/navigation/askToSave';
import { useSafeLeave } from '@/services/navigation/useSafeLeave';
import { useStore } from '@/services/Store';
import { dropChanges } from '@/services/workouts/open/changeWorkout';
import { findOpenWorkout } from '@/services/workouts/open/openWorkouts';
import type { PlannedWorkout } from '@/services/workouts/open/Workout';

/**
 * Before a screen closes over changes that the programme doesn't have, of one item or without its id of any, it asks; what
 * other screens have changed stands. Gives whether there is something to save, or being saved: it knows at the key that is
 * typed, and doesn't wait for the pages to be drawn.
 */
export function useProgrammeGuard(
  workout: PlannedWorkout,
  save: () => Promise<boolean>,
  itemId?: string,
): boolean {
  const record = findOpenWorkout(workout);
  const isAmong = (items: string[]) => (itemId === undefined ? items.length > 0 : items.includes(itemId));
  const isUnsaved = () => isAmong(record.getCurrent().unsavedItems);
  const hasChanges = useStore(record, ({ unsavedItems, saving }) => isAmong(unsavedItems) || !!saving);

  const leaveSafely = useSafeLeave(hasChanges, {
    isUnsaved,
    getSave: () => record.getCurrent().saving,
    ask: (leave) =>
      askToSave(
        async () => (await save()) && leave(),
        () => {
          dropChanges(workout, itemId === undefined ? undefined : [itemId]);
          // What was saved before goes on
          leaveSafely(leave);
        },
      ),
  });
  return hasChanges;
}
