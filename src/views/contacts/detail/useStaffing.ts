import type { AssignedStaff } from '@/services/domain/contacts';
import type { StaffMember, StaffRole } from '@/services/domain/staff';
import type { RecordView } from '@/services/records/OpenRecord';
import { useRecord } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

export interface Staffing {
  staffs: StaffMember[];
  roles: StaffRole[];
}

async function loadStaffing(): Promise<Staffing> {
  const [staffs, roles] = await Promise.all([RepositoryService.getStaffs(), RepositoryService.getRoles()]);
  return { staffs: dataOf(staffs) ?? [], roles: dataOf(roles) ?? [] };
}

/** The people of the facility, and the roles that they can have. */
export const useStaffing = (): RecordView<Staffing> => useRecord('staffing', loadStaffing);

/** The facility's own record of its people knows how to reach them and what they look like. */
export const withFaces = (assigned: AssignedStaff[], staffs: StaffMember[] = []): AssignedStaff[] =>
  assigned.map((one) => {
    const member = staffs.find(({ staffId }) => staffId === one.staffId);
    return member ? { ...one, email: member.email, pictureUrl: member.pictureUrl } : one;
  });
