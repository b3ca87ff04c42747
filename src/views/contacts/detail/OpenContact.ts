import { texts } from '@/i18n/texts';
import type {
  AssignedGroup,
  AssignedStaff,
  ContactUpdate,
  FacilityUserDetail,
} from '@/services/domain/contacts';
import { apiErrorTypes } from '@/services/domain/platform';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { OpenRecord } from '@/services/records/OpenRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { whenSaved } from '@/services/repository/whenSaved';

import {
  type ContactChange,
  groupsOf,
  staffsOf,
  withGroup,
  withoutGroup,
  withoutStaff,
  withStaff,
} from './contactChanges';

async function loadContact(contactId: string): Promise<FacilityUserDetail> {
  const contact = dataOf(await RepositoryService.getContactDetail(contactId));
  if (!contact?.user) throw new PlatformError();
  return contact;
}

/** The contact lacks what the platform asks of every contact: no change of it is taken until that is filled in. */
export class MissingData extends PlatformError {
  constructor() {
    super(t(texts.mandatoryDataMissing));
  }
}

// The platform takes each list as a whole, and wants to be told apart that it was emptied

function writeGroups(contact: FacilityUserDetail): ContactUpdate {
  const groups = groupsOf(contact).map(({ id }) => id);
  return { groups, deleteAllAssignedGroups: groups.length === 0 };
}

function writeStaffs(contact: FacilityUserDetail): ContactUpdate {
  const assignedStaffs = staffsOf(contact).map(({ staffId, roleId }) => ({ staffId, roleId }));
  return { assignedStaffs, deleteAllAssignedStaffs: assignedStaffs.length === 0 };
}

export const nameOf = (contactId: string): string => `contact ${contactId}`;

/**
 * One contact while a page shows it. A change of groups or staff shows at once, also on the page below the one that makes
 * it, and goes back alone when refused.
 */
export class OpenContact extends OpenRecord<FacilityUserDetail> {
  constructor(private readonly contactId: string) {
    super(nameOf(contactId), () => loadContact(contactId));
  }

  readonly addGroup = (group: AssignedGroup) => this.save(withGroup(group), writeGroups);

  readonly removeGroup = (id: number) => this.save(withoutGroup(id), writeGroups);

  readonly addStaff = (staff: AssignedStaff) => this.save(withStaff(staff), writeStaffs);

  /** The staff member chosen in one role; the same person may stay in another. */
  readonly removeStaff = (staff: AssignedStaff) => this.save(withoutStaff(staff), writeStaffs);

  private async save(
    change: ContactChange,
    write: (contact: FacilityUserDetail) => ContactUpdate,
  ): Promise<void> {
    const saved = this.changeWhole(change, { write, send: (update) => this.send(update) });
    await whenSaved(saved, () => EventAggregatorService.publishContactDataUpdated(this.contactId));
  }

  private async send(update: ContactUpdate): Promise<void> {
    const response = await RepositoryService.updateContact(this.contactId, update);
    if (response.errors?.some(({ type }) => type === apiErrorTypes.required)) throw new MissingData();
    dataOf(response);
  }
}
