import type { StaffRole } from '@/services/domain/staff';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { answerOf } from './answerOf';

export interface StaffRoles {
  /** The facility's, in the platform's order. */
  all: StaffRole[];
  /** Those that the staff member holds. */
  own: StaffRole[];
}

export async function loadStaffRoles(): Promise<StaffRoles> {
  const all = answerOf(await RepositoryService.getRoles()) ?? [];
  const held = RepositoryService.getLoggedStaff().staff?.roles ?? [];
  return { all, own: all.filter(({ id }) => held.includes(id)) };
}
