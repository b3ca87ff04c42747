/*
 * Opens the search list from which the operator of an activity is chosen, a staff member or a
 * role. The choices for the type come from `getOperatorChoices`; each is wrapped in an entry that
 * carries its operator along, so that the chosen row can hand it to `onChosen` unchanged.
 */
import { SearchListStaffMemberItem } from '@/components/searchlist/SearchListStaffMemberItem';
import { SearchListStaffRoleItem } from '@/components/searchlist/SearchListStaffRoleItem';
import { texts } from '@/i18n/texts';
import type { StaffMember } from '@/services/domain/staff';
import { t } from '@/services/I18nService';

import { type ActivityLists, type ActivityType, isService, type Operator } from '../form/ActivityForm';
import { getOperatorChoices, operatorOfRole, operatorOfStaff } from '../form/operators';
import type { OpenList } from './openSearchList';

interface Entry {
  id: string;
  text: string;
  operator: Operator;
  roleNames?: string[];
}

const toEntry = (operator: Operator): Entry => ({ id: operator.id, text: operator.text, operator });

const staffEntry = (staff: StaffMember): Entry => ({
  ...toEntry(operatorOfStaff(staff)),
  roleNames: staff.roles?.map(({ name }) => name),
});

/** Everybody who may do an activity of that type. */
export function chooseOperator(
  openList: OpenList,
  type: ActivityType,
  lists: ActivityLists,
  onChosen: (operator: Operator) => void,
): void {
  const { roles, staffs } = getOperatorChoices(type, lists);
  const ofStaff = { title: t(texts.staffMembers), data: staffs.map(staffEntry) };
  const ofRoles = { title: t(texts.roles), data: roles.map(operatorOfRole).map(toEntry) };
  // A service offers staff members and no roles. For other types the roles come first, in a
  // section of their own.
  openList<Entry>({
    sectionedMode: true,
    data: isService(type) ? [ofStaff] : [ofRoles, ofStaff],
    // Both sections share this renderer, so the type of the operator decides which row is drawn.
    // `roleNames` is set for staff entries alone.
    renderItem: ({ item: { operator, roleNames } }) =>
      operator.type === 'Role' ? (
        <SearchListStaffRoleItem name={operator.text} />
      ) : (
        <SearchListStaffMemberItem {...operator} roles={roleNames} />
      ),
    onItemSelected: ({ operator }) => onChosen(operator),
  });
}
