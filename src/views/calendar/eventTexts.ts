import { getTimes } from '@/components/tasklist/activityTexts';
import {
  type CalendarDisplayEvent,
  eventParticipationInformations,
} from '@/services/agenda/calendarDayEvents';
import { I18nService } from '@/services/I18nService';

export const isFull = ({ participationInformation }: CalendarDisplayEvent): boolean =>
  participationInformation === eventParticipationInformations.full;

/** All that is seen of an event, for those who hear it. */
export function getEventLabel(event: CalendarDisplayEvent): string {
  const { name, subtitle, participationInformation, done } = event;
  const places = isFull(event) ? I18nService.t('S52') : participationInformation;
  return [name, subtitle, getTimes(event), places, done && I18nService.t('S149')].filter(Boolean).join(', ');
}
