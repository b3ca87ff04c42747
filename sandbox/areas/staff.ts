/*
 * Finds the staff, roles and groups of a facility. Both staff lists go through findStaff, which
 * filters and sorts, and then through staffItem, which picks the fields to send; the search adds
 * reversing and paging in between.
 */
import type { Call } from '../http/Call';
import { page } from '../http/page';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { allRoles } from '../world/roles';
import type { StaffMember } from '../world/staff';

/**
 * Names its fields one by one, so a field added to StaffMember stays out of the replies until it
 * is added here.
 */
const staffItem = (staff: StaffMember) => ({
  staffId: staff.staffId,
  userId: staff.userId,
  firstName: staff.firstName,
  lastName: staff.lastName,
  email: staff.email,
  pictureUrl: staff.pictureUrl,
  roles: staff.roles.map(({ id, name }) => ({ id, name })),
  isServiceAccount: staff.isServiceAccount,
  enable: staff.enable,
});

/**
 * Someone who works at another facility is refused just like an unknown id.
 */
export function findStaffMember({ world, facility }: Call, staffId: string): StaffMember {
  const staff = world.staff.find((one) => one.staffId === staffId && one.facilityId === facility.id);
  if (!staff) throw refuse.notFound('Staff member');
  return staff;
}

function findStaff({ world, facility, body }: Call, onlyTheseRoles: string[]) {
  const accountStatus = body.optionalText('accountStatus') ?? 'All';
  const text = (body.optionalText('textFilter') ?? '').trim().toLowerCase();
  return world.staff
    .filter(
      (one) =>
        one.facilityId === facility.id &&
        (accountStatus === 'All' || one.enable === (accountStatus === 'Active')) &&
        (onlyTheseRoles.length === 0 || one.roles.some((role) => onlyTheseRoles.includes(role.id))) &&
        `${one.firstName} ${one.lastName} ${one.firstName} ${one.email}`.toLowerCase().includes(text),
    )
    .sort((a, b) => `${a.lastName} ${a.firstName}`.localeCompare(`${b.lastName} ${b.firstName}`));
}

function searchStaffs(call: Call) {
  const found = findStaff(call, call.body.texts('onlyTheseRoles'));
  // Reversed before paging, so that the first page starts from the other end. The array is
  // findStaff's own, so world.staff keeps its order.
  if (call.body.optionalText('sortOrder') === 'Desc') found.reverse();
  const { items, totalCount } = page(found, call.body);
  return { items: items.map(staffItem), totalCount };
}

export const staffArea: Area = {
  'POST general/{fu}/core/facility/{fid}/SearchStaffs': searchStaffs,
  'POST general/{fu}/core/facility/{fid}/Staffs': (call) =>
    findStaff(call, call.body.texts('role')).map(staffItem),
  'POST general/{fu}/core/facility/{fid}/Roles': () => allRoles,
  'GET core/v2/pro/Group/FacilityGroups': ({ world, facility, query }) =>
    world.groups
      .filter(
        (group) => group.facilityId === facility.id && (group.isAvailable || !query.flag('onlyAvailable')),
      )
      .map(({ facilityId, holds, ...group }) => group),
};
