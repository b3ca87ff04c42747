import { dayText, timeTextWithOffset, type Day } from '../days';
import type { Call } from '../http/Call';
import { page } from '../http/page';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import type { Member } from '../world/members';
import { permissions } from '../world/permissions';
import { roles } from '../world/roles';
import type { World } from '../world/World';

export const optionalTimeText = (date: Date | undefined) => date && timeTextWithOffset(date);
export const optionalDayText = (day: Day | undefined) => day && dayText(day);

export function findMember(call: Call, by: Partial<Pick<Member, 'userId' | 'facilityUserId'>>): Member {
  const { id } = call.facility;
  const member = call.world.members.find(
    (one) => one.facilityId === id && (one.userId === by.userId || one.facilityUserId === by.facilityUserId),
  );
  if (!member) throw refuse.notFound('Contact');
  return member;
}

export function countOpenTasks(world: World, { userId, facilityId }: Member): number {
  return world.tasks.filter(
    (task) =>
      task.facilityId === facilityId && task.members.some((one) => one.userId === userId && !one.done),
  ).length;
}

/** A contact as the searches give it. */
const contactItem = (world: World, member: Member) => ({
  facilityUserId: member.facilityUserId,
  userId: member.userId,
  firstName: member.firstName,
  lastName: member.lastName,
  nickName: member.nickName,
  email: member.email,
  username: member.username,
  pictureUrl: member.pictureUrl,
  facilityUserPictureUrl: member.facilityUserPictureUrl,
  birthDate: optionalDayText(member.birthDay),
  inclusiveGender: member.gender,
  gender: member.gender,
  status: member.status,
  dorLevel: member.dorLevel,
  isNew: member.isNew,
  isInFacility: member.isInFacility,
  lastVisitDate: optionalTimeText(member.lastVisit),
  lastInteractionDate: optionalTimeText(member.lastInteraction),
  tasksToDo: countOpenTasks(world, member),
  guestPassEndDay: optionalDayText(member.guestPass?.endDay),
  levelOfInterest: { levelOfInterest: member.levelOfInterest },
  mobilePhoneNumber: member.mobilePhoneNumber,
  phoneNumber: member.phoneNumber,
});

const riskOrder = { Low: 0, Medium: 1, High: 2 };

const sortValues: Record<string, (member: Member) => number | string> = {
  FullName: ({ lastName, firstName, email }) => fold(`${lastName} ${firstName}`.trim() || email),
  VisitTime: ({ lastVisit }) => lastVisit?.getTime() ?? 0,
  LastInteractionDate: ({ lastInteraction }) => lastInteraction?.getTime() ?? 0,
  DropOutRisk: ({ dorLevel }) => riskOrder[dorLevel],
};

/** Small letters without their marks: "zolkiewska" finds "Żółkiewska". */
const fold = (text: string) =>
  text.normalize('NFD').replace(/\p{M}/gu, '').replaceAll('ł', 'l').replaceAll('Ł', 'l').toLowerCase();

const searchAllRoles: string[] = [roles.director.id, roles.fitnessDirector.id, roles.classInstructor.id];

function requireRightToSearch(call: Call, onlyMine: boolean) {
  if (onlyMine || call.may(permissions.viewAllMembers)) return;
  // Who runs classes may look for anybody to book; the app only says that it wants to.
  const mayBookAnybody = call.staff.roles.some((role) => searchAllRoles.includes(role.id));
  if (!call.body.flag('doNotCheckPermission') || !mayBookAnybody) throw refuse.permission();
}

function searchContacts(call: Call) {
  const { body, world, staff, facility } = call;
  const onlyMine = body.text('membersKind') === 'My';
  requireRightToSearch(call, onlyMine);
  const text = body.optionalText('textFilter') ?? '';
  const onlyAtRisk = text.includes('#atrisk');
  const words = fold(text.replace('#atrisk', '')).split(/\s+/).filter(Boolean);
  const groups = body.texts('groups').map(Number);
  const anyGroup = body.optionalText('groupsLogic') === 'OR';

  const found = world.members.filter((member) => {
    const name = fold(`${member.firstName} ${member.lastName} ${member.nickName} ${member.email}`);
    const isInGroup = (id: number) => member.groups.some((group) => group.id === id);
    return (
      member.facilityId === facility.id &&
      (!onlyMine || member.assignedStaffs.some((one) => one.staffId === staff.staffId)) &&
      (!body.flag('onlyWhosIn') || member.isInFacility) &&
      (!onlyAtRisk || member.dorLevel === 'High') &&
      words.every((word) => name.includes(word)) &&
      (groups.length === 0 || (anyGroup ? groups.some(isInGroup) : groups.every(isInGroup)))
    );
  });

  const valueOf = sortValues[body.text('sortField')];
  if (!valueOf) throw refuse.invalid('Unknown sort field.', 'sortField');
  const direction = body.text('sortOrder') === 'Desc' ? -1 : 1;
  const byName = sortValues.FullName;
  found.sort((a, b) => direction * compare(valueOf(a), valueOf(b)) || compare(byName(a), byName(b)));
  const { items, totalCount } = page(found, body);
  return { items: items.map((member) => contactItem(world, member)), totalCount };
}

const compare = (a: number | string, b: number | string) => (a < b ? -1 : a > b ? 1 : 0);

function contactsOfUsers({ world, facility, body }: Call) {
  const wanted = new Set(body.texts('userIds'));
  return world.members
    .filter((member) => member.facilityId === facility.id && wanted.has(member.userId))
    .map((member) => contactItem(world, member));
}

export function findCoach(world: World, member: Member) {
  const coach = member.assignedStaffs.find((one) => one.roleId === roles.coach.id);
  return coach && world.staff.find((one) => one.staffId === coach.staffId);
}

export const contactsArea: Area = {
  'POST general/{fu}/core/facility/{fid}/SearchFacilityUsers': searchContacts,
  'POST general/{fu}/core/facility/{fid}/SearchFacilityUsersByUserIds': contactsOfUsers,
  'POST general/{fu}/core/facilityuser/{facilityUserId}/StatusDetails': (call) => {
    const member = findMember(call, { facilityUserId: call.params.facilityUserId });
    return { ...contactItem(call.world, member), isEmailValid: member.isEmailValid };
  },
  'POST general/{fu}/core/user/{userId}/StatusDetails': (call) =>
    contactItem(call.world, findMember(call, { userId: call.params.userId })),
};
