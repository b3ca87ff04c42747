import type { AssignedGroup, AssignedStaff, FacilityUserDetail } from '@/services/domain/contacts';
import type { Change } from '@/services/lists/OptimisticState';
import { PlatformError } from '@/services/PlatformError';
import { attemptOn, OpenRecord } from '@/services/records/OpenRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { groupsOf, isSameAssignment, staffsOf, withGroups, withStaffs } from './contactChanges';
import { sendContactUpdate } from './sendContactUpdate';

async function loadContact(contactId: string): Promise<FacilityUserDetail> {
  const contact = dataOf(await RepositoryService.getContactDetail(contactId));
  if (!contact?.user) throw new PlatformError();
  return contact;
}

export const nameOf = (contactId: string): string => `contact ${contactId}`;

const idsOf = (staffs: AssignedStaff[]) => staffs.map(({ staffId, roleId }) => ({ staffId, roleId }));

/** For the screen on which somebody is chosen, with the contact's page below it. */
export const assignStaffs = (contactId: string, staffs: AssignedStaff[]): Promise<void> =>
  attemptOn<FacilityUserDetail>(
    nameOf(contactId),
    (contact) => withStaffs(contact, staffs),
    () =>
      sendContactUpdate(contactId, () => ({ assignedStaffs: idsOf(staffs), deleteAllAssignedStaffs: false })),
  );

/** One contact while its page is open. A change of groups or staff shows at once, and goes back alone when refused. */
export class OpenContact extends OpenRecord<FacilityUserDetail> {
  constructor(private readonly contactId: string) {
    super(nameOf(contactId), () => loadContact(contactId));
  }

  addGroup(group: AssignedGroup): Promise<void> {
    return this.changeGroups((groups) => [...groups.filter(({ id }) => id !== group.id), group]);
  }

  removeGroup(id: number): Promise<void> {
    return this.changeGroups((groups) => groups.filter((group) => group.id !== id));
  }

  /** The staff member chosen in one role; the same person may stay in another. */
  removeStaff(staff: AssignedStaff): Promise<void> {
    return this.changeStaffs((staffs) => staffs.filter((other) => !isSameAssignment(staff, other)));
  }

  /** What was sent is what the platform has afterwards, whatever became of the changes before it. */
  private changeGroups(change: Change<AssignedGroup[]>): Promise<void> {
    let sent: AssignedGroup[] | undefined;
    return this.attempt(
      (contact) => withGroups(contact, sent ?? change(groupsOf(contact))),
      () =>
        sendContactUpdate(this.contactId, () => {
          sent = groupsOf(this.shown);
          return { groups: sent.map(({ id }) => id), deleteAllAssignedGroups: sent.length === 0 };
        }),
    );
  }

  private changeStaffs(change: Change<AssignedStaff[]>): Promise<void> {
    let sent: AssignedStaff[] | undefined;
    return this.attempt(
      (contact) => withStaffs(contact, sent ?? change(staffsOf(contact))),
      () =>
        sendContactUpdate(this.contactId, () => {
          sent = staffsOf(this.shown);
          return { assignedStaffs: idsOf(sent), deleteAllAssignedStaffs: sent.length === 0 };
        }),
    );
  }

  private get shown(): FacilityUserDetail {
    const { data } = this.getCurrent();
    if (!data) throw new Error('The contact has not been loaded');
    return data;
  }
}
