import type { StaffRole } from '@/services/domain/staff';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

export interface StaffRoles {
  /** The facility's, in the platform's order. */
  all: StaffRole[];
  /** Those that the staff member holds. */
  own: StaffRole[];
}

export async function loadStaffRoles(): Promise<StaffRoles> {
  const all = dataOf(await RepositoryService.getRoles()) ?? [];
  const held = RepositoryService.getLoggedStaff().staff?.roles ?? [];
  return { all, own: all.filter(({ id }) => held.includes(id)) };
}
