import { I18nService, timeIntervals } from '@/services/I18nService';
import type { PerformedWorkoutSessionRoutes, ScreenProps } from '@/services/navigation/routes';
import { EditActivityContainer } from '@/views/tasks/edit/EditActivityContainer';

/** Activities of a kind that has no length of its own would last no time, and could not be saved as proposed. */
const PROPOSED_MINUTES = 30;

/** The editor of activities, over the summary of the workout that a member has just done. */
export function NextAppointmentScreen({
  route: { params },
}: ScreenProps<PerformedWorkoutSessionRoutes, 'performedWorkoutSessionScheduleAppointment'>) {
  const { startTime } = params;
  const endTime = startTime && I18nService.dateAdd(startTime, timeIntervals.minutes, PROPOSED_MINUTES);
  return <EditActivityContainer {...params} endTime={endTime} modalType="performedWorkoutSession" />;
}
