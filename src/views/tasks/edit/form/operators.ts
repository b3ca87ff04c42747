import { toPerson } from '@/services/domain/person';
import type { StaffMember, StaffRole } from '@/services/domain/staff';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { type ActivityLists, type ActivityType, isService, type Operator } from './ActivityForm';

/** Who may do what: the staff members and roles that an activity is assigned to. */

type StaffRecord = Pick<StaffMember, 'staffId' | 'firstName' | 'lastName' | 'email' | 'pictureUrl'>;

const rolePrefix = 'role_';
const roleIdsOf = ({ roles = [] }: StaffMember) => roles.map(({ id }) => id);

export function getOperator(staff: StaffRecord, roles: string[]): Operator {
  const person = toPerson(staff);
  return { type: 'Staff', id: staff.staffId, text: person.name, roles, person };
}

export const operatorOfStaff = (staff: StaffMember): Operator => getOperator(staff, roleIdsOf(staff));
export const operatorOfRole = ({ id, name }: StaffRole): Operator => ({ type: 'Role', id, text: name });

export function getSignedInOperator(): Operator | undefined {
  const { user, staff } = RepositoryService.getLoggedStaff();
  return staff && getOperator({ ...user, staffId: staff.staffId }, staff.roles);
}

/** As the platform names an assignee. */
export const toAssignee = ({ type, id }: Operator): string => (type === 'Role' ? rolePrefix + id : id);

/** Somebody who has left the lists keeps the id and the name that the activity has. */
export function readAssignee(
  assignee: string,
  name: string,
  { staffs, roles }: Pick<ActivityLists, 'staffs' | 'roles'>,
): Operator {
  if (assignee.startsWith(rolePrefix)) {
    const id = assignee.slice(rolePrefix.length);
    return operatorOfRole(roles.find((role) => role.id === id) ?? { id, name });
  }
  const staff = staffs.find(({ staffId }) => staffId === assignee);
  if (staff) return operatorOfStaff(staff);
  return { type: 'Staff', id: assignee, text: name, roles: [], person: toPerson({ fullName: name }) };
}

export function canBeDoneBy(type: ActivityType | undefined, operator: Operator | undefined): boolean {
  if (!type) return true;
  if (!operator) return false;
  if (type.staffIds?.length) return operator.type === 'Staff' && type.staffIds.includes(operator.id);
  if (type.allRoles) return true;
  const held = operator.type === 'Role' ? [operator.id] : operator.roles;
  return !!type.roles?.some(({ id }) => held.includes(id));
}

/** Whom the staff member can choose from. A service takes no role. */
export function getOperatorChoices(type: ActivityType, { roles, staffs }: ActivityLists) {
  const isListed = ({ id }: { id: string }) => type.allRoles || !!type.roles?.some((role) => role.id === id);
  const mayDoIt = (staff: StaffMember) =>
    type.allRoles ||
    (type.staffIds?.length ? type.staffIds.includes(staff.staffId) : !!staff.roles?.some(isListed));
  return {
    roles: isService(type) ? [] : roles.filter(isListed),
    staffs: staffs.filter((staff) => staff.enable && mayDoIt(staff)),
  };
}

/** A service is booked with a person: whoever may give it takes the place of a role. */
export function replaceRole(
  type: ActivityType,
  operator: Operator | undefined,
  lists: ActivityLists,
): Operator | undefined {
  if (!isService(type) || operator?.type !== 'Role') return operator;
  const [first] = getOperatorChoices(type, lists).staffs;
  return first ? operatorOfStaff(first) : getSignedInOperator();
}
