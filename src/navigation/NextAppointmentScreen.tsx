import type { PerformedWorkoutSessionRoutes, ScreenProps } from '@/services/navigation/routes';
import { EditActivityContainer } from '@/views/tasks/edit/EditActivityContainer';

/** The editor of activities, over the summary of the workout that a member has just done. */
export const NextAppointmentScreen = ({
  route,
}: ScreenProps<PerformedWorkoutSessionRoutes, 'performedWorkoutSessionScheduleAppointment'>) => (
  <EditActivityContainer {...route.params} modalType="performedWorkoutSession" />
);
