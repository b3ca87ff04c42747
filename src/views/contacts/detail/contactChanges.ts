import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { AssignedGroup, AssignedStaff, FacilityUserDetail } from '@/services/domain/contacts';
import type { StaffMember, StaffRole } from '@/services/domain/staff';
import type { CalendarItem } from '@/services/domain/tasks';
import type { Change } from '@/services/lists/OptimisticState';

export type ContactChange = Change<FacilityUserDetail>;

type Activity = Parameters<typeof TaskUtils.updateUsersTaskCounter>[1] & { wasDone: boolean };

/** Counts an activity by the rules of the lists, for which the contact has to look like one of their rows. */
const byRules =
  (activity: Activity, ...rules: (typeof TaskUtils.updateUsersTaskCounter)[]): ContactChange =>
  (contact) => {
    const { tasksToDo, lastInteractionDate } = contact;
    const row = { userId: contact.user.id, tasksToDo, lastInteractionDate };
    for (const rule of rules) rule([row], activity);
    return { ...contact, tasksToDo: row.tasksToDo, lastInteractionDate: row.lastInteractionDate };
  };

/** An activity has come or changed. One that is new counts as if it had been done: only now there may be more to do. */
export const withActivity = (activity: Activity): ContactChange =>
  byRules(activity, TaskUtils.updateUsersLastInteractionDate, TaskUtils.updateUsersTaskCounter);

export const withoutActivity = (activity: CalendarItem): ContactChange =>
  byRules({ ...activity, wasDone: !!activity.done, done: true }, TaskUtils.updateUsersTaskCounter);

type FacilityData = NonNullable<FacilityUserDetail['facilityData']>;

const withData = (contact: FacilityUserDetail, data: FacilityData): FacilityUserDetail => ({
  ...contact,
  facilityData: { ...contact.facilityData, ...data },
});

export const groupsOf = (contact: FacilityUserDetail): AssignedGroup[] => contact.facilityData?.groups ?? [];

export const withGroup =
  (group: AssignedGroup): ContactChange =>
  (contact) => {
    const groups = groupsOf(contact);
    return groups.some(({ id }) => id === group.id)
      ? contact
      : withData(contact, { groups: [...groups, group] });
  };

export const withoutGroup =
  (id: number): ContactChange =>
  (contact) =>
    withData(contact, { groups: groupsOf(contact).filter((group) => group.id !== id) });

export const staffsOf = (contact: FacilityUserDetail): AssignedStaff[] =>
  contact.facilityData?.assignedStaffs ?? [];

/** One staff member may look after a contact in two roles. */
const isSameAssignment = (a: AssignedStaff, b: AssignedStaff): boolean =>
  a.staffId === b.staffId && a.roleId === b.roleId;

export const withStaff =
  (staff: AssignedStaff): ContactChange =>
  (contact) => {
    const staffs = staffsOf(contact);
    return staffs.some((other) => isSameAssignment(staff, other))
      ? contact
      : withData(contact, { assignedStaffs: [...staffs, staff] });
  };

export const withoutStaff =
  (staff: AssignedStaff): ContactChange =>
  (contact) =>
    withData(contact, {
      assignedStaffs: staffsOf(contact).filter((other) => !isSameAssignment(staff, other)),
    });

/** The roles in which somebody can still be assigned: nobody has them for this contact, and some staff member does. */
export const getAssignableRoles = (
  roles: StaffRole[],
  staffs: StaffMember[],
  assigned: AssignedStaff[],
): StaffRole[] =>
  roles.filter(
    (role) =>
      role.isAssignable &&
      staffs.some((staff) => staff.roles?.some(({ id }) => id === role.id)) &&
      !assigned.some(({ roleId }) => roleId === role.id),
  );
