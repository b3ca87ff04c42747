/*
 * Builds the text that stands for an event when it is read aloud, and tells whether its places are
 * all taken.
 */
import { getTimes } from '@/components/tasklist/activityTexts';
import { texts } from '@/i18n/texts';
import {
  type CalendarDisplayEvent,
  eventParticipationInformations,
} from '@/services/agenda/calendarDayEvents';
import { t } from '@/services/I18nService';

export const isFull = ({ participationInformation }: CalendarDisplayEvent): boolean =>
  participationInformation === eventParticipationInformations.full;

/** All that is seen of an event, for those who hear it. */
export function getEventLabel(event: CalendarDisplayEvent): string {
  const { name, subtitle, participationInformation, done } = event;
  // A full event says so in the user's language instead of giving its participation value.
  const places = isFull(event) ? t(texts.full) : participationInformation;
  // An event that is not done yields false here, which the filter drops with missing parts.
  return [name, subtitle, getTimes(event), places, done && t(texts.doneActivities)]
    .filter(Boolean)
    .join(', ');
}
