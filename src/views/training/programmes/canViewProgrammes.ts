import { permissions } from '@/services/domain/staff';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Without the right a member's programme is hidden, and so is every way into it. */
export const canViewProgrammes = (): boolean =>
  RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserTraningProgram);
