import { permissions } from '@/services/domain/staff';

import { RepositoryService } from './RepositoryService';

const may = (permission: string) => RepositoryService.loggedStaffHasPermission(permission);

/** Rights that several screens ask about, by what they allow. */
export const PermissionsUtils = {
  userCanManageContactTrainingProgram: (): boolean => may(permissions.manageContactTrainingProgram),
  userCanManageAppointments: (): boolean => may(permissions.ManageStaffPlanner),
  userCanAccessAvailabilities: (): boolean => may(permissions.ManageStaffPlanner),
  userCanViewResults: (): boolean => may(permissions.ViewFacilityUserResults),
  userCanViewContactPrivacySettings: (): boolean => may(permissions.ViewFacilityUserPrivacySettings),
  userCanManageOwnAvailability: (): boolean =>
    may(permissions.ManageStaffMembers) || may(permissions.manageOwnAvailabilities),
  /** Exercises are added to running workouts only, never to prescribed ones. */
  enableAddExerciseOnPrescribed: (): boolean => false,
};
