/*
 * Gives a component the same answer as canSendMessage, but takes the setting about the app from a
 * hook. Of the three conditions only that one comes through a hook; the rights are read from the
 * repository at each render.
 */
import { useIsUsingOnlyOrvantaApp } from '@/services/contexts/useFacilitySettings';
import type { FacilityUserDetail } from '@/services/domain/contacts';
import { permissions } from '@/services/domain/staff';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Members write with their coach; some staff members may join every conversation. */
export function useCanSendMessage({ facilityData }: FacilityUserDetail): boolean {
  // Stands before the conditions because React needs its hooks called on every render: inside the
  // && chain it could be skipped.
  const isUsingOnlyOrvantaApp = useIsUsingOnlyOrvantaApp();
  const coachId = facilityData?.coach?.userId;
  // A missing coach must not equal a missing user id.
  const isCoach = !!coachId && coachId === RepositoryService.getLoggedStaff().user?.id;
  return (
    RepositoryService.loggedStaffCanSendContactCoachMessages() &&
    (isCoach || RepositoryService.loggedStaffHasPermission(permissions.manageAllConversations)) &&
    !isUsingOnlyOrvantaApp
  );
}
