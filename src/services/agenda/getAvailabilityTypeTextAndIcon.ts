/*
 * Picks the label and icon for where a staff member can be booked: at the facility, by live
 * stream, or both.
 */
import IconAvailabilityInFacility from 'lucide-react-native/icons/building-2';
import IconAvailabilityInFacilityLive from 'lucide-react-native/icons/house-wifi';
import IconAvailabilityLive from 'lucide-react-native/icons/video';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { texts } from '@/i18n/texts';
import type { StaffAvailability } from '@/services/domain/calendar';
import { t } from '@/services/I18nService';

/** Where a staff member can be booked. */
export function getAvailabilityTypeTextAndIcon({
  live,
  inFacility,
}: Pick<StaffAvailability, 'live' | 'inFacility'>): { text: string; icon: IconDrawing } {
  // Without live the answer is the facility, whatever inFacility says. Somebody with neither mark
  // is therefore shown as at the facility too.
  if (!live) return { text: t(texts.atFacility), icon: IconAvailabilityInFacility };
  // Live is certain here, so inFacility only decides between both places and the stream alone.
  return inFacility
    ? { text: t(texts.atFacilityAndLiveStream), icon: IconAvailabilityInFacilityLive }
    : { text: t(texts.liveStream), icon: IconAvailabilityLive };
}
