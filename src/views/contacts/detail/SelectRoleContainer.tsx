/*
 * Offers the roles from the route, opens a staff search for the one that is pressed, and adds the
 * chosen person to the contact in that role. The screen closes after a successful save and stays
 * open after a refusal, so that somebody else can be chosen, unless the contact itself lacks
 * mandatory data.
 */
import { useState } from 'react';

import { WhenLoaded } from '@/components/status/WhenLoaded';
import type { AssignedStaff } from '@/services/domain/contacts';
import { accountStatus, type StaffRole } from '@/services/domain/staff';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { useRecord } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { MissingData, OpenContact } from './OpenContact';
import { openStaffSearch } from './openStaffSearch';
import { SelectRole } from './SelectRole';

/** Gives a contact one more staff member: first the role, then who has it. */
export function SelectRoleContainer({ route: { key, params } }: ScreenProps<MainRoutes, 'selectrole'>) {
  const { contactId, roles } = params;
  // The initialiser runs once, so the same OpenContact serves every render of this screen.
  const [contact] = useState(() => new OpenContact(contactId));
  const [isSaving, setIsSaving] = useState(false);
  const activeStaff = useRecord('active staff', async () => {
    return dataOf(await RepositoryService.getStaffs(accountStatus.active)) ?? [];
  });

  async function assign(staff: AssignedStaff) {
    setIsSaving(true);
    try {
      // Must be awaited inside the try: only then does a refusal reach the catch before the screen
      // closes.
      await contact.addStaff(staff);
      NavigationService.goBack(key);
    } catch (error) {
      NotificationService.showFailure(error);
      // The contact's own data is what is refused: another staff member would be refused too
      if (error instanceof MissingData) NavigationService.goBack(key);
    }
    // Reached after success and failure alike, since the catch does not throw again. Without it
    // the loader would stay and no other choice could be made.
    setIsSaving(false);
  }

  const chooseStaff = (role: StaffRole) =>
    openStaffSearch(role, ({ staffId, firstName, lastName, email, pictureUrl }) => {
      // The assignment joins the person's fields with the id and name of the role that was
      // pressed, not with the roles that the person has.
      const { id: roleId, name: roleName } = role;
      void assign({ staffId, roleId, roleName, firstName, lastName, email, pictureUrl });
    });

  return (
    <WhenLoaded record={activeStaff}>
      {(active) => (
        <SelectRole
          roles={roles.filter((role) =>
            active.some((staff) => staff.roles?.some(({ id }) => id === role.id)),
          )}
          isSaving={isSaving}
          onSelectRole={chooseStaff}
        />
      )}
    </WhenLoaded>
  );
}
