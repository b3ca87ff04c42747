import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { StaffAvailability } from '@/services/domain/calendar';
import { dataOf } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { loadStaffRoles, type StaffRoles } from '../staffRoles';
import { type AvailabilityTimes, readTimes } from './availabilityTimes';

/** One availability in the list of one's own. */
export interface StaffAvailabilityRow extends AvailabilityTimes {
  id: string;
  /** The names of the roles in which the staff member can be booked. */
  roles: string[];
  inFacility: boolean;
  live: boolean;
}

export interface OwnAvailabilities {
  rows: StaffAvailabilityRow[];
  /** The facility books services: only then an availability shows where the staff member can be booked. */
  booksServices: boolean;
}

/** Without a role of its own an availability is for all that the staff member holds. */
export function mapStaffAvailability(
  { id, roleId, recurrence, inFacility = true, live = false }: StaffAvailability,
  { all, own }: StaffRoles,
): StaffAvailabilityRow {
  const roles = roleId ? all.filter((role) => role.id === roleId) : own;
  return { id: id ?? '', ...readTimes(recurrence), roles: roles.map(({ name }) => name), inFacility, live };
}

/** Those that have not expired; none where the staff member may not see the planner. */
export async function loadOwnAvailabilities(): Promise<OwnAvailabilities> {
  if (!PermissionsUtils.userCanAccessAvailabilities()) return { rows: [], booksServices: false };
  const [scheduling, roles, booksServices] = await Promise.all([
    RepositoryService.getStaffAvailabilityScheduling(RepositoryService.getLoggedStaffId(), true),
    loadStaffRoles(),
    TaskUtils.isFacilityEnabledForServicesBooking(),
  ]);
  const availabilities = dataOf(scheduling)?.availabilities ?? [];
  return { rows: availabilities.map((one) => mapStaffAvailability(one, roles)), booksServices };
}
