import { assignStaffSettingKey, getClubCoach } from '@/services/domain/clubCoach';
import { appFilter } from '@/services/domain/platform';
import type { StaffMember } from '@/services/domain/staff';

import { RepositoryService } from './RepositoryService';

/** Who coaches in the club's name; nobody where the platform can't say. */
export async function findClubCoach(): Promise<StaffMember | undefined> {
  const [staffs, settings] = await Promise.all([
    RepositoryService.getStaffs(),
    RepositoryService.getFacilitySettings(appFilter.kvc, [assignStaffSettingKey]),
  ]);
  if (staffs.hasErrors() || settings.hasErrors()) return undefined;
  return getClubCoach(staffs.data ?? [], settings.data);
}
