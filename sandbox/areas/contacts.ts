/*
 * Searches the contacts of one facility and holds the lookups for members, groups and coaches that
 * other areas use as well. A search first settles whether the staff member may see everybody, then
 * filters, sorts and cuts out a page. Only the rows of that page are turned into items, because
 * counting open tasks for each contact goes through all tasks. Members and groups of another
 * facility are treated as if they did not exist.
 */
import { dayOf, dayText, timeTextWithOffset, type Day } from '../days';
import type { Call } from '../http/Call';
import type { Fields } from '../http/Fields';
import { page } from '../http/page';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { isInGroup, type Group } from '../world/groups';
import type { Member } from '../world/members';
import { permissions } from '../world/permissions';
import { roles } from '../world/roles';
import { isDone } from '../world/tasks';
import type { World } from '../world/World';

/**
 * A missing date stays undefined instead of being formatted, and the same goes for days below.
 */
export const optionalTimeText = (date: Date | undefined) => date && timeTextWithOffset(date);
export const optionalDayText = (day: Day | undefined) => day && dayText(day);

/**
 * Expects one of the two ids. When both are given, userId wins and facilityUserId is ignored.
 */
export function findMember(call: Call, by: Partial<Pick<Member, 'userId' | 'facilityUserId'>>): Member {
  const { world, facility } = call;
  const member =
    by.userId === undefined
      ? world.members.find((one) => one.facilityUserId === by.facilityUserId)
      : world.memberByUserId.get(by.userId);
  // Covers an unknown member and one of another facility with the same answer, so the caller
  // cannot learn that the contact exists elsewhere.
  if (member?.facilityId !== facility.id) throw refuse.notFound('Contact');
  return member;
}

export function countOpenTasks(world: World, { userId, facilityId }: Member): number {
  return world.tasks.filter(
    (task) =>
      task.facilityId === facilityId && !isDone(task) && task.members.some((one) => one.userId === userId),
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

/**
 * Needed as numbers because the alphabet would give High, Low, Medium.
 */
const riskOrder = { Low: 0, Medium: 1, High: 2 };

/**
 * Without first and last name the trimmed text is empty and the email takes its place. Folding
 * puts "Bergström" where "bergstrom" would stand.
 */
const nameOf = ({ lastName, firstName, email }: Member) => fold(`${lastName} ${firstName}`.trim() || email);

/**
 * The keys are the sort fields a request may name. Each function must return one kind of value for
 * all members, as compare does not convert between numbers and texts.
 */
const sortValues: Record<string, (member: Member) => number | string> = {
  FullName: nameOf,
  // Somebody without a visit counts as 0 and so comes first in ascending order and last in
  // descending order.
  VisitTime: ({ lastVisit }) => lastVisit?.getTime() ?? 0,
  LastInteractionDate: ({ lastInteraction }) => lastInteraction?.getTime() ?? 0,
  DropOutRisk: ({ dorLevel }) => riskOrder[dorLevel],
};

/** Small letters without their marks, and one kind of apostrophe: "zolkiewska" finds "Żółkiewska". */
export function fold(text: string): string {
  // Lower case comes first, so the replacements below need to know only the small letters.
  const small = text.toLowerCase();
  // Most names have none, and thousands are folded for one search.
  if (/^[ -~]*$/.test(small)) return small;
  // NFD splits "ó" into "o" and a mark, which is then removed. The letters "ł" and "ı" do not
  // split that way and are replaced by hand.
  return small
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replaceAll('ł', 'l')
    .replaceAll('ı', 'i')
    .replaceAll('’', "'");
}

const searchAllRoles: string[] = [roles.director.id, roles.fitnessDirector.id, roles.classInstructor.id];

function requireRightToSearch(call: Call, onlyMine: boolean) {
  if (onlyMine || call.may(permissions.viewAllMembers)) return;
  // Who runs classes may look for anybody to book; the app only says that it wants to.
  const mayBookAnybody = call.staff.roles.some((role) => searchAllRoles.includes(role.id));
  // Both are needed: the flag from the app and a role that allows it. Either one alone is refused.
  if (!call.body.flag('doNotCheckPermission') || !mayBookAnybody) throw refuse.permission();
}

function searchContacts(call: Call) {
  const { body, world, staff, facility } = call;
  const onlyMine = body.text('membersKind') === 'My';
  requireRightToSearch(call, onlyMine);
  const text = body.optionalText('textFilter') ?? '';
  const onlyAtRisk = text.includes('#atrisk');
  const onlyWhosIn = body.flag('onlyWhosIn');
  // Splitting leaves empty texts at the edges: " #atrisk" becomes a single space and then two
  // empty parts. Without the filter they would count as words.
  const words = fold(text.replace('#atrisk', '')).split(/\s+/).filter(Boolean);
  const today = dayOf(world.now());
  // Resolved before the search starts, so an unknown group is refused instead of just finding
  // nobody.
  const groups = body.texts('groups').map((id) => findGroup(call, Number(id)));
  const belongs = (member: Member) => (group: Group) => isInGroup(member, group, today);
  // Anything other than OR, even a missing value, means that a member must be in all the groups.
  const anyGroup = body.optionalText('groupsLogic') === 'OR';

  // Each condition steps aside when its part was not asked for. The group check needs that
  // explicitly: some is false for an empty list, so OR without groups would find nobody. The text
  // and group checks come last, after the cheap comparisons.
  const found = world.members.filter(
    (member) =>
      member.facilityId === facility.id &&
      (!onlyMine || member.assignedStaffs.some((one) => one.staffId === staff.staffId)) &&
      (!onlyWhosIn || member.isInFacility) &&
      (!onlyAtRisk || member.dorLevel === 'High') &&
      (words.length === 0 || hasWords(member, words)) &&
      (groups.length === 0 || (anyGroup ? groups.some(belongs(member)) : groups.every(belongs(member)))),
  );
  const { items, totalCount } = page(sortContacts(found, body), body);
  return { items: items.map((member) => contactItem(world, member)), totalCount };
}

function hasWords({ firstName, lastName, nickName, email }: Member, words: string[]): boolean {
  // Each word may stand anywhere in names or email, also inside a longer word, so "berg ann" finds
  // Anna Bergström.
  const text = fold(`${firstName} ${lastName} ${nickName} ${email}`);
  return words.every((word) => text.includes(word));
}

/** Whom the chosen field does not tell apart, the name does. */
function sortContacts(members: Member[], request: Fields): Member[] {
  const valueOf = sortValues[request.text('sortField')];
  if (!valueOf) throw refuse.invalid('Unknown sort field.', 'sortField');
  const direction = request.text('sortOrder') === 'Desc' ? -1 : 1;
  // Values and folded names are worked out once per member, since the comparison runs many times.
  // The direction applies only to the chosen field: members with equal values follow by name from
  // A to Z even in descending order.
  return members
    .map((member) => ({ member, value: valueOf(member), name: nameOf(member) }))
    .sort((a, b) => direction * compare(a.value, b.value) || compare(a.name, b.name))
    .map(({ member }) => member);
}

const compare = (a: number | string, b: number | string) => (a < b ? -1 : a > b ? 1 : 0);

export function findGroup({ world, facility }: Call, id: number): Group {
  const group = world.groups.find((one) => one.id === id && one.facilityId === facility.id);
  if (!group) throw refuse.notFound('Group');
  return group;
}

/**
 * Keeps the order of the requested ids and silently leaves out those that are unknown or belong to
 * another facility, where findMember would throw.
 */
const contactsOfUsers = ({ world, facility, body }: Call) =>
  body.texts('userIds').flatMap((userId) => {
    const member = world.memberByUserId.get(userId);
    return member?.facilityId === facility.id ? [contactItem(world, member)] : [];
  });

/**
 * Takes the first assignment with the coach role. The result is undefined without such an
 * assignment, and also when the assigned person is not among the staff.
 */
export function findCoach(world: World, member: Member) {
  const coach = member.assignedStaffs.find((one) => one.roleId === roles.coach.id);
  return coach && world.staff.find((one) => one.staffId === coach.staffId);
}

export const contactsArea: Area = {
  'POST general/{fu}/core/facility/{fid}/SearchFacilityUsers': searchContacts,
  'POST general/{fu}/core/facility/{fid}/SearchFacilityUsersByUserIds': contactsOfUsers,
  'POST general/{fu}/core/facilityuser/{facilityUserId}/StatusDetails': (call) => {
    // The two StatusDetails routes differ in the id they take, and only this one adds whether the
    // email is valid.
    const member = findMember(call, { facilityUserId: call.params.facilityUserId });
    return { ...contactItem(call.world, member), isEmailValid: member.isEmailValid };
  },
  'POST general/{fu}/core/user/{userId}/StatusDetails': (call) =>
    contactItem(call.world, findMember(call, { userId: call.params.userId })),
};
