/**
 * Pairs the names the code uses for staff rights with the strings the platform knows. The type and
 * the list of all rights derive from this object, so a new entry reaches both.
 */
export const permissions = {
  viewAllMembers: 'ViewAllFacilityUser',
  manageMembers: 'ManageMembers',
  manageAssignedStaff: 'ManageAssignedStaff',
  manageTrainingProgramme: 'ManageMemberTrainingProgram',
  manageCoach: 'ManageCoach',
  manageMemberCoach: 'ManageMemberCoach',
  manageAllConversations: 'ManageAllConversations',
  manageOwnAvailabilities: 'ManageOwnAvailabilities',
  manageStaffMembers: 'ManageStaffMembers',
  manageStaffPlanner: 'ManageStaffPlanner',
  // The platform spells it so.
  viewTrainingProgramme: 'ViewFacilityUserTraningProgram',
  viewVisits: 'ViewFacilityUserVisits',
  viewAssignedStaff: 'ViewFacilityUserAssignedStaff',
  viewResults: 'ViewFacilityUserResults',
  viewPrivacySettings: 'ViewFacilityUserPrivacySettings',
} as const;

/**
 * Without `as const` above, this would widen to plain string.
 */
export type Permission = (typeof permissions)[keyof typeof permissions];

export const allPermissions: Permission[] = Object.values(permissions);
