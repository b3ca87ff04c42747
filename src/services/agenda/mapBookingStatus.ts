import { I18nService } from '@/services/I18nService';

import type { CalendarStatusResult } from './classBookingStatus';

/** Why a contact should not be booked; the empty text when nothing stands against it. */
export function mapBookingStatus(result: CalendarStatusResult): string {
  switch (result.status) {
    case 'Penalty':
      return I18nService.t('S550');
    case 'Exclusive':
      return I18nService.t('S459');
    case 'Early':
      return I18nService.t('S551');
    case 'Bookable':
      return result.bookingOpenDate > new Date() ? I18nService.t('S551') : '';
    default:
      return '';
  }
}
