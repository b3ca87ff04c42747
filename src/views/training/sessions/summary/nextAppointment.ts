import { atTimeOf } from '@/services/activityTimes';
import { I18nService, timeIntervals } from '@/services/I18nService';

/** When most people have time. */
const USUAL_HOUR = 18;

/** Tomorrow, at the hour at which the member has trained today. */
export function getNextAppointmentTime(startedOn: Date | undefined): Date {
  const tomorrow = I18nService.dateAdd(new Date(), timeIntervals.days, 1);
  return startedOn ? atTimeOf(tomorrow, startedOn) : I18nService.getDateTime(tomorrow, USUAL_HOUR);
}
