import { RepositoryService } from '@/services/repository/RepositoryService';

/** Whatever goes wrong, the answer is no. */
async function isOn(setting: string): Promise<boolean> {
  try {
    const response = await RepositoryService.getFacilitySettings('kvc', [setting]);
    return response.data?.extendedSettings?.[setting] === 'true';
  } catch {
    return false;
  }
}

/** The facility's services are booked and unbooked through the older calls. */
export const hasOldServicesBooking = (): Promise<boolean> => isOn('kvc_has_servicesbook_vold');

/** The platform checks whether a contact may book a service. */
export const isFacilityEnabledForServicesBooking = (): Promise<boolean> =>
  isOn('kvc_services_booking_enabled');
