/*
 * Loads the staff and the one setting about the coach side by side, and lets getClubCoach choose
 * from both.
 */
import { assignStaffSettingKey, getClubCoach } from '@/services/domain/clubCoach';
import { appFilter } from '@/services/domain/platform';
import type { StaffMember } from '@/services/domain/staff';

import { dataOf } from './dataOf';
import { RepositoryService } from './RepositoryService';

/** Who coaches in the club's name, if anybody does. */
export async function findClubCoach(): Promise<StaffMember | undefined> {
  const [staffs, settings] = await Promise.all([
    RepositoryService.getStaffs(),
    RepositoryService.getFacilitySettings(appFilter.kvc, [assignStaffSettingKey]),
  ]);
  // dataOf throws where a request was refused, so a failure is not mistaken for a club without a
  // coach.
  return getClubCoach(dataOf(staffs) ?? [], dataOf(settings));
}
