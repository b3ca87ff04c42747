/*
 * Completes the membership from the route with the facility name of the logged-in staff member,
 * which stays undefined if any link on the way is missing.
 */
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ContactMembership } from './ContactMembership';

export function ContactMembershipContainer({ route }: ScreenProps<MainRoutes, 'contactMembership'>) {
  const facilityName = RepositoryService.getLoggedStaff().staff?.facilityData?.name;
  return <ContactMembership {...route.params.membership} facilityName={facilityName} />;
}
