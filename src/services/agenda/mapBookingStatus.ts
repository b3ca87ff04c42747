import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import type { CalendarStatusResult } from './classBookingStatus';

/** Why a contact should not be booked; the empty text when nothing stands against it. */
export function mapBookingStatus(result: CalendarStatusResult): string {
  switch (result.status) {
    case 'Penalty':
      return t(texts.contactInPenalty);
    case 'Exclusive':
      return t(texts.refusedNotInGroup);
    case 'Early':
      return t(texts.bookingsNotOpen);
    case 'Bookable':
      return result.bookingOpenDate > new Date() ? t(texts.bookingsNotOpen) : '';
    default:
      return '';
  }
}
