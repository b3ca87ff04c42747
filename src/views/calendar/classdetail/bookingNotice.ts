import { type ClassBookingResult, classBookingResults } from '@/services/domain/calendar';
import { I18nService } from '@/services/I18nService';

export interface Notice {
  text: string;
  isError?: boolean;
}

/** What the staff member hears about a booking that the platform has answered. */
export function getBookingNotice(
  result: ClassBookingResult | undefined,
  { name, station, maxParticipants }: { name: string; station?: string; maxParticipants?: number },
): Notice | undefined {
  switch (result) {
    case classBookingResults.booked:
      return { text: I18nService.t('S86') };
    case classBookingResults.userAddedToWaitingList:
      return { text: I18nService.t('S85', name) };
    case classBookingResults.tooManyParticipants:
      return { text: I18nService.t('S88', maxParticipants), isError: true };
    case classBookingResults.placeNotAvailable:
      // Without a station the sentence closes over its place
      return { text: I18nService.t('S87', station).replace(/ {2,}/g, ' '), isError: true };
    case classBookingResults.failed:
      return { text: I18nService.t('S30'), isError: true };
    default:
      return undefined;
  }
}
