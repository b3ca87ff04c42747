import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/**
 * When a staff member can be booked, from the first to the last day. Where the one who is signed in plans their time, what
 * is not planned counts as unavailable.
 */
export async function loadStaffAvailability(staffId: string, from: Date, to: Date) {
  const [periods, scheduling] = await Promise.all([
    RepositoryService.getStaffAvailabilities(staffId, from, to).then(dataOf),
    RepositoryService.getStaffAvailabilityScheduling(RepositoryService.getLoggedStaffId(), true).then(dataOf),
  ]);
  return { periods: periods?.staffAvailabilityItems ?? [], isPlanned: !!scheduling?.availabilities?.length };
}
