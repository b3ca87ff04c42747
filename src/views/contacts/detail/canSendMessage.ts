/*
 * Decides at the moment of the call whether the logged-in staff member may write to a contact.
 * Being the contact's coach or having the permission for all conversations is not enough: the
 * general right to send must be there too.
 */
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import type { FacilityUserDetail } from '@/services/domain/contacts';
import { permissions } from '@/services/domain/staff';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Members write with their coach; some staff members may join every conversation. */
export function canSendMessage({ facilityData }: FacilityUserDetail): boolean {
  const coachId = facilityData?.coach?.userId;
  // Without the first check, a contact without a coach and a staff member without a user id would
  // match as undefined on both sides.
  const isCoach = !!coachId && coachId === RepositoryService.getLoggedStaff().user?.id;
  return (
    RepositoryService.loggedStaffCanSendContactCoachMessages() &&
    (isCoach || RepositoryService.loggedStaffHasPermission(permissions.manageAllConversations)) &&
    !isUsingOnlyOrvantaApp()
  );
}
