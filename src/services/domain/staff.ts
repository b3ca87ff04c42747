import type { AccountNames } from './person';
import type { ValueOf } from './tables';

export const permissions = {
  viewAllContacts: 'ViewAllFacilityUser',
  /** Without it nobody signs in to a facility. */
  manageContacts: 'ManageMembers',
  manageStaff: 'ManageAssignedStaff',
  manageContactTrainingProgram: 'ManageMemberTrainingProgram',
  manageCoach: 'ManageCoach',
  manageMemberCoach: 'ManageMemberCoach',
  manageAllConversations: 'ManageAllConversations',
  manageOwnAvailabilities: 'ManageOwnAvailabilities',
  ManageStaffMembers: 'ManageStaffMembers',
  ManageStaffPlanner: 'ManageStaffPlanner',
  ManageMemberTrainingProgram: 'ManageMemberTrainingProgram',
  ViewFacilityUserTraningProgram: 'ViewFacilityUserTraningProgram',
  ViewFacilityUserVisits: 'ViewFacilityUserVisits',
  ViewFacilityUserAssignedStaff: 'ViewFacilityUserAssignedStaff',
  ViewFacilityUserResults: 'ViewFacilityUserResults',
  ViewFacilityUserPrivacySettings: 'ViewFacilityUserPrivacySettings',
} as const;
export type Permission = ValueOf<typeof permissions>;

/** The platform's fixed roles; a facility may have more. */
export const roles = {
  director: '4ab0d30c-305f-401a-b94f-ac9ada01fed4',
  fitnessDirector: '5839a4f8-2c43-43e2-8152-493c745987ee',
  classInstructor: '6816f858-a2e1-46dd-802e-6f64737b56c5',
  coach: 'b67a874c-b9b4-4a75-b11c-a15f75af76a5',
  fitnessInstructor: 'a4e71fa1-dbd3-415e-a95d-368b52750f49',
  /** The maker's own staff: staff lists leave its holders out. */
  orvantaStaff: 'db861299-e18d-4d29-be64-02d675c98a25',
} as const;

export const accountStatus = { all: 'All', active: 'Active', inactive: 'Inactive' } as const;
export type AccountStatus = ValueOf<typeof accountStatus>;

export const searchStaffsSortFields = { fullName: 'FullName' } as const;
export type SearchStaffsSortField = ValueOf<typeof searchStaffsSortFields>;

export interface StaffMember extends AccountNames {
  staffId: string;
  userId?: string;
  roles?: { id: string; name: string }[];
  isServiceAccount?: boolean;
  /** Only enabled staff members are offered for a task. */
  enable?: boolean;
}

export interface StaffRole {
  id: string;
  name: string;
  /** The role can be assigned to a contact. */
  isAssignable?: boolean;
}
