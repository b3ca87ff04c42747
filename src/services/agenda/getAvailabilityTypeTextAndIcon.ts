import IconAvailabilityInFacility from 'lucide-react-native/icons/building-2';
import IconAvailabilityInFacilityLive from 'lucide-react-native/icons/house-wifi';
import IconAvailabilityLive from 'lucide-react-native/icons/video';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import type { StaffAvailability } from '@/services/domain/calendar';
import { I18nService } from '@/services/I18nService';

/** Where a staff member can be booked. */
export function getAvailabilityTypeTextAndIcon({
  live,
  inFacility,
}: Pick<StaffAvailability, 'live' | 'inFacility'>): { text: string; icon: IconDrawing } {
  if (!live) return { text: I18nService.t('S421'), icon: IconAvailabilityInFacility };
  return inFacility
    ? { text: I18nService.t('S419'), icon: IconAvailabilityInFacilityLive }
    : { text: I18nService.t('S417'), icon: IconAvailabilityLive };
}
