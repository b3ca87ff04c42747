/*
 * Shows the staff assigned to a contact as tiles with picture, name and role. What the user may do
 * follows from the optional props: without adding there is no add button, and without onRemove the
 * tiles carry no remove mark. AssignedTiles handles loading and the empty list, and a removal is
 * confirmed in a prompt before the parent hears of it.
 */
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { texts } from '@/i18n/texts';
import type { AssignedStaff } from '@/services/domain/contacts';
import { toPerson } from '@/services/domain/person';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

import { AddTile, AssignedTile, AssignedTiles } from './AssignedTiles';
import { Section } from './Section';

export interface AssignedStaffsProps {
  /** None while the contact is being loaded. */
  staffs?: AssignedStaff[];
  /** None where nobody can be added. */
  adding?: { hasFailed: boolean; onPress: () => void };
  /** Without it nobody can be removed. */
  onRemove?: (staff: AssignedStaff) => void;
}

/** Who looks after the contact, and in which role. */
export function AssignedStaffs({ staffs, adding, onRemove }: AssignedStaffsProps) {
  const title = t(texts.assignedStaff);
  // The key joins staff and role, because one person can be listed in two roles: staff 7 with
  // roles 1 and 2 gives "7 1" and "7 2".
  return (
    <Section title={title}>
      <AssignedTiles
        emptyText={t(texts.noStaffMembers)}
        addTile={adding && <AddTile label={title} {...adding} />}
        tiles={staffs?.map((staff) => (
          <StaffTile key={`${staff.staffId} ${staff.roleId}`} staff={staff} onRemove={onRemove} />
        ))}
      />
    </Section>
  );
}

function StaffTile({ staff, onRemove }: { staff: AssignedStaff; onRemove?: (staff: AssignedStaff) => void }) {
  const person = toPerson(staff);
  // The prompt names the person, but onRemove gets the whole assignment, so the parent can tell
  // which role is meant.
  const askToRemove = () =>
    NotificationService.showAlertPrompt(
      t(texts.deleteStaff),
      t(texts.confirmDeleteStaff, person.name),
      t(texts.delete),
      () => onRemove?.(staff),
    );
  return (
    <AssignedTile
      picture={<UserAvatar person={person} size={45} showDropOutRisk={false} />}
      name={person.name}
      secondLine={staff.roleName}
      onRemove={onRemove && askToRemove}
    />
  );
}
