import type { StaffMember } from './staff';

/** The facility setting that says who answers for the club: {"StaffId": …, "RoleId": …}. */
export const assignStaffSettingKey = 'kvc_assign_staff';

/** The staff member who coaches in the club's name, if the facility has one. */
export function getClubCoach(
  staffs: StaffMember[],
  settings: { extendedSettings?: Record<string, string> } | undefined,
): StaffMember | undefined {
  const { StaffId, RoleId } = readSetting(settings?.extendedSettings?.[assignStaffSettingKey]);
  return staffs.find(({ staffId, roles }) => staffId === StaffId && roles?.some(({ id }) => id === RoleId));
}

function readSetting(text = ''): { StaffId?: string; RoleId?: string } {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}
