import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

async function isOn(setting: string): Promise<boolean> {
  const settings = requireData(await RepositoryService.getFacilitySettings('kvc', [setting]));
  return settings.extendedSettings?.[setting] === 'true';
}

/**
 * The facility's services are booked and unbooked through the older calls. Fails when the facility can't be asked: what
 * is booked through the wrong shop is lost.
 */
export const hasOldServicesBooking = (): Promise<boolean> => isOn('kvc_has_servicesbook_vold');

/** The platform checks whether a contact may book a service. Fails when the facility can't be asked. */
export const isFacilityEnabledForServicesBooking = (): Promise<boolean> =>
  isOn('kvc_services_booking_enabled');
