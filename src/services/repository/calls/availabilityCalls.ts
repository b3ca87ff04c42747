/*
 * Reads, saves and deletes the times at which staff members are available. A range of days is
 * asked for under the facility, the scheduling under the staff member, and a single availability
 * under its own id.
 */
import type { StaffAvailability, StaffAvailabilityItem } from '@/services/domain/calendar';
import { getApiPartitionDate } from '@/services/repository/apiDates';
import { platform, signedIn, url } from '@/services/repository/platform';

export const availabilityCalls = {
  // Both ends go out as whole local days, their time of day dropped: 5 March 2026, 18:00 becomes
  // 20260305.
  getStaffAvailabilities: (staffId: string, from: Date, to: Date) =>
    platform.request<{ staffAvailabilityItems?: StaffAvailabilityItem[] }>({
      url: url.facility`/core/facility/${signedIn.facilityId}/GetStaffAvailabilities`,
      body: {
        staffId,
        startDate: getApiPartitionDate(from),
        endDate: getApiPartitionDate(to),
      },
    }),

  getStaffAvailabilityScheduling: (staffId: string, onlyNotExpired = false) =>
    platform.request<{ availabilities?: StaffAvailability[] }>({
      url: url.facility`/core/staff/${staffId}/GetAvailabilityScheduling`,
      body: { onlyNotExpired },
    }),

  getStaffAvailabilityDetails: (availabilityId: string) =>
    platform.request<StaffAvailability>({
      url: url.facility`/core/staffavailability/${availabilityId}/Details`,
    }),

  // The address names only the facility, so which availability is meant can only be told by the
  // body.
  saveStaffAvailability: (availability: StaffAvailability) =>
    platform.request({
      url: url.facility`/core/facility/${signedIn.facilityId}/SaveStaffAvailability`,
      body: availability,
    }),

  deleteStaffAvailability: (availabilityId: string) =>
    platform.request({ url: url.facility`/core/staffavailability/${availabilityId}/Delete` }),
};
