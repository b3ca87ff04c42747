/*
 * Gathers the data of the contact page and hands it to ContactDetail together with the actions.
 * The contact is loaded first, and its user id then lets the aspirations and the training load,
 * while staffing needs no id. Each of them keeps its own failure, so one can be missing while the
 * rest of the page works. Changes of groups and staff go through the open contact, and their
 * failures end in a notification.
 */
import { WhenLoaded } from '@/components/status/WhenLoaded';
import type { AssignedStaff } from '@/services/domain/contacts';
import { permissions } from '@/services/domain/staff';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import type { RecordView } from '@/services/records/OpenRecord';
import { useOpenRecord } from '@/services/records/useRecord';
import { useUserRecord } from '@/services/records/useUserRecord';
import { dataOf } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useStore } from '@/services/Store';

import type { AssignedStaffsProps } from './AssignedStaffs';
import { getAssignableRoles, groupsOf, staffsOf } from './contactChanges';
import { ContactDetail } from './ContactDetail';
import { nameOf, OpenContact } from './OpenContact';
import { openGroupSearch } from './openGroupSearch';
import { useContactNews } from './useContactNews';
import { type Staffing, useStaffing, withFaces } from './useStaffing';
import { useTraining } from './useTraining';

const may = (permission: string) => RepositoryService.loggedStaffHasPermission(permission);
/**
 * Handed to catch as a bare function, so it has to work without being called on
 * NotificationService.
 */
const { showFailure } = NotificationService;

export function ContactDetailContainer({ route }: ScreenProps<MainRoutes, 'contactDetail'>) {
  const { contactId } = route.params;
  // OpenContact passes the same nameOf result to its base class, so the two names agree: id '7'
  // gives 'contact 7' in both places.
  const openContact = useOpenRecord(nameOf(contactId), () => new OpenContact(contactId));
  const record = useStore(openContact);
  const { data: contact, failure, isLoading } = record;
  const userId = contact?.user.id;
  const canViewTraining = may(permissions.ViewFacilityUserTraningProgram);
  const canManageStaff = may(permissions.manageStaff);

  const staffing = useStaffing();
  const aspirations = useUserRecord('aspirations of', userId, async (id) => {
    // An empty object means loaded with nothing to show. Undefined would read as still loading,
    // and the row would keep its placeholder.
    return dataOf(await RepositoryService.getUserAspirations(id)) ?? {};
  });
  // Hooks must run in the same order on each render, so a missing permission is passed on as a
  // missing id and the call itself stays.
  const training = useTraining(canViewTraining ? userId : undefined);
  useContactNews(contactId, openContact);

  // Stands after the last hook, as an early return before one would change their order. A failed
  // refresh does not end up here: the contact loaded before stays on the page.
  if (!contact && failure !== undefined) return <WhenLoaded record={record}>{() => null}</WhenLoaded>;

  // Undefined while the contact is loading, which is different from an empty list of staff.
  const assigned = contact && staffsOf(contact);

  return (
    <ContactDetail
      contactId={contactId}
      contact={contact}
      aspirations={aspirations}
      training={canViewTraining ? training : undefined}
      canManageTraining={PermissionsUtils.userCanManageContactTrainingProgram()}
      refreshing={isLoading && !!contact}
      onRefresh={() => {
        // The four reloads start together and none waits for another.
        for (const part of [record, staffing, aspirations, training]) void part.reload();
      }}
      staffs={{
        staffs: assigned && withFaces(assigned, staffing.data?.staffs),
        adding: canManageStaff ? staffAdding(contactId, assigned, staffing) : undefined,
        onRemove: canManageStaff
          ? (staff) => void openContact.removeStaff(staff).catch(showFailure)
          : undefined,
      }}
      onAddGroup={() =>
        contact &&
        openGroupSearch(groupsOf(contact), (group) => void openContact.addGroup(group).catch(showFailure))
      }
      onRemoveGroup={(id) => void openContact.removeGroup(id).catch(showFailure)}
    />
  );
}

/** Nobody can be added where every role is taken; a contact without staff is told so on the next screen. */
function staffAdding(
  contactId: string,
  assigned: AssignedStaff[] = [],
  { data, failure, reload }: RecordView<Staffing>,
): AssignedStaffsProps['adding'] {
  // While staffing loads there is no button at all; after a failure the button takes the role of a
  // retry.
  if (!data) return failure === undefined ? undefined : { hasFailed: true, onPress: () => void reload() };
  const roles = getAssignableRoles(data.roles, data.staffs, assigned);
  // With two members and no role left, the button goes. With no members it stays, so the next
  // screen can be opened with an empty list of roles only when nobody is assigned.
  if (assigned.length > 0 && roles.length === 0) return undefined;
  return { hasFailed: false, onPress: () => NavigationService.goToSelectRole(contactId, roles) };
}
