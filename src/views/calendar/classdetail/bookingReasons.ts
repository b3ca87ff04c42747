import { explainRefusals, lacksProduct } from '@/services/agenda/bookingRefusals';
import { getCalendarEventStatus } from '@/services/agenda/classBookingStatus';
import { mapBookingStatus } from '@/services/agenda/mapBookingStatus';
import { bookingRefusals, type CanBookClassResult } from '@/services/domain/calendar';

import type { ClassOccurrence } from './classOccurrence';

/** What speaks against booking a contact whom the platform has checked; nothing when there are no reasons. */
export function getBookingReasons(
  { statuses, ...rules }: CanBookClassResult,
  { date, startTime, endTime }: Pick<ClassOccurrence, 'date' | 'startTime' | 'endTime'>,
): { reasons: string[]; upselling: boolean } {
  const statusReasons = statuses.map((status) =>
    mapBookingStatus(
      getCalendarEventStatus({
        event: {
          partitionDate: date,
          startDate: startTime,
          endDate: endTime,
          availablePlaces: 1,
          bookingInfo: { ...rules, bookingUserStatus: status },
        },
      }),
    ),
  );
  // Closed bookings don't count once the class has begun: whoever comes then is let in
  const hasBegun = startTime.getTime() - Date.now() < 1000;
  const broken = statuses.filter((status) => !(hasBegun && status === bookingRefusals.bookingClosed));
  return {
    reasons: [...new Set([...statusReasons.filter(Boolean), ...explainRefusals(broken)])],
    upselling: lacksProduct(statuses),
  };
}
