import type { PerformedWorkoutItemsParams } from '@/services/navigation/routes';
import { PerformedWorkoutItems } from '@/views/training/editor/PerformedWorkoutItems';

/** What was done in each exercise of a workout, or of one of its groups. */
export const PerformedWorkoutSessionWorkoutItemsModal = ({
  route,
}: {
  route: { params: PerformedWorkoutItemsParams };
}) => <PerformedWorkoutItems {...route.params} />;
