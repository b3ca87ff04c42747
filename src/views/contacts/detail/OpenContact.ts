import type {
  AssignedGroup,
  AssignedStaff,
  ContactUpdate,
  FacilityUserDetail,
} from '@/services/domain/contacts';
import type { Change } from '@/services/lists/OptimisticState';
import { PlatformError } from '@/services/PlatformError';
import { attemptOn, OpenRecord } from '@/services/records/OpenRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { groupsOf, isSameAssignment, staffsOf, withGroups, withStaff, withStaffs } from './contactChanges';
import { sendContactUpdate } from './sendContactUpdate';

async function loadContact(contactId: string): Promise<FacilityUserDetail> {
  const contact = dataOf(await RepositoryService.getContactDetail(contactId));
  if (!contact?.user) throw new PlatformError();
  return contact;
}

export const nameOf = (contactId: string): string => `contact ${contactId}`;

/** A list of the contact that is saved as a whole. The platform wants to be told apart that it was emptied. */
interface SavedList<Item> {
  read: (contact: FacilityUserDetail) => Item[];
  write: (contact: FacilityUserDetail, items: Item[]) => FacilityUserDetail;
  toUpdate: (items: Item[]) => ContactUpdate;
}

const groupList: SavedList<AssignedGroup> = {
  read: groupsOf,
  write: withGroups,
  toUpdate: (groups) => ({
    groups: groups.map(({ id }) => id),
    deleteAllAssignedGroups: groups.length === 0,
  }),
};

const staffList: SavedList<AssignedStaff> = {
  read: staffsOf,
  write: withStaffs,
  toUpdate: (staffs) => ({
    assignedStaffs: staffs.map(({ staffId, roleId }) => ({ staffId, roleId })),
    deleteAllAssignedStaffs: staffs.length === 0,
  }),
};

/** Saves a staff member who was chosen on another screen; the contact's page, which lies below it, shows them at once. */
export const assignStaff = (
  contactId: string,
  assigned: AssignedStaff[],
  staff: AssignedStaff,
): Promise<void> =>
  attemptOn<FacilityUserDetail>(nameOf(contactId), withStaff(staff), () =>
    sendContactUpdate(contactId, () => staffList.toUpdate([...assigned, staff])),
  );

/** One contact while its page is open. A change of groups or staff shows at once, and goes back alone when refused. */
export class OpenContact extends OpenRecord<FacilityUserDetail> {
  constructor(private readonly contactId: string) {
    super(nameOf(contactId), () => loadContact(contactId));
  }

  addGroup(group: AssignedGroup): Promise<void> {
    const isListed = (groups: AssignedGroup[]) => groups.some(({ id }) => id === group.id);
    return this.change(groupList, (groups) => (isListed(groups) ? groups : [...groups, group]));
  }

  removeGroup(id: number): Promise<void> {
    return this.change(groupList, (groups) => groups.filter((group) => group.id !== id));
  }

  /** The staff member chosen in one role; the same person may stay in another. */
  removeStaff(staff: AssignedStaff): Promise<void> {
    return this.change(staffList, (staffs) => staffs.filter((other) => !isSameAssignment(staff, other)));
  }

  private change<Item>({ read, write, toUpdate }: SavedList<Item>, change: Change<Item[]>): Promise<void> {
    return this.attempt(
      (contact) => write(contact, change(read(contact))),
      () => sendContactUpdate(this.contactId, () => toUpdate(change(read(this.accepted)))),
    );
  }

  private get accepted(): FacilityUserDetail {
    const contact = this.state.getAccepted();
    if (!contact) throw new Error('The contact has not been loaded');
    return contact;
  }
}
