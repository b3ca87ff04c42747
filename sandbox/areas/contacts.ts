import { dayOf, dayText, midnight, readDay, timeText, timeTextWithOffset, type Day } from '../days';
import type { Call } from '../http/Call';
import { saveTexts, type Fields } from '../http/Fields';
import { page } from '../http/page';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import type { Group } from '../world/groups';
import type { Member } from '../world/members';
import type { Gender } from '../world/names';
import { permissions } from '../world/permissions';
import { roles } from '../world/roles';
import type { World } from '../world/World';

const offsetText = (date: Date | undefined) => date && timeTextWithOffset(date);
const optionalDayText = (day: Day | undefined) => day && dayText(day);

export function findMember(call: Call, by: Partial<Pick<Member, 'userId' | 'facilityUserId'>>): Member {
  const member = call.world.members.find(
    (one) =>
      one.facilityId === call.facility.id &&
      (one.userId === by.userId || one.facilityUserId === by.facilityUserId),
  );
  if (!member) throw refuse.notFound('Contact');
  return member;
}

function countOpenTasks(world: World, { userId, facilityId }: Member): number {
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
  lastVisitDate: offsetText(member.lastVisit),
  lastInteractionDate: offsetText(member.lastInteraction),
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
  const { body, world, staff } = call;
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
      member.facilityId === call.facility.id &&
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

function assignedStaffs(world: World, member: Member) {
  return member.assignedStaffs.flatMap(({ staffId, roleId }) => {
    const staff = world.staff.find((one) => one.staffId === staffId);
    if (!staff) return [];
    const roleName = Object.values(roles).find((role) => role.id === roleId)?.name ?? '';
    const { firstName, lastName, email, pictureUrl } = staff;
    return [
      {
        staffId,
        roleId,
        roleName,
        firstName,
        lastName,
        email,
        pictureUrl,
        isCoach: roleId === roles.coach.id,
      },
    ];
  });
}

export function findCoach(world: World, member: Member) {
  const coach = member.assignedStaffs.find((one) => one.roleId === roles.coach.id);
  return coach && world.staff.find((one) => one.staffId === coach.staffId);
}

const groupOf = (group: Group, assignedOn: Day) => ({
  id: group.id,
  name: group.name,
  isChain: false,
  isAutomatic: group.isAutomatic,
  groupType: group.groupType,
  assignedOn,
});

function contactDetail(call: Call) {
  const { world, facility } = call;
  const member = findMember(call, { facilityUserId: call.params.facilityUserId });
  const coach = findCoach(world, member);
  const { membership, guestPass } = member;
  const isActive = member.status === 'Member';
  const visibleGroups = member.groups.flatMap(({ id, assignedOn }) => {
    const group = world.groups.find((one) => one.id === id);
    return group ? [groupOf(group, assignedOn)] : [];
  });
  return {
    id: member.facilityUserId,
    user: {
      id: member.userId,
      firstName: member.firstName,
      lastName: member.lastName,
      nickName: member.nickName,
      birthDate: optionalDayText(member.birthDay),
      inclusiveGender: member.gender,
      pictureUrl: member.pictureUrl,
      email: member.email,
      isEmailValid: member.isEmailValid,
      accountUsername: member.username,
      languageId: member.languageId,
      measurementSystem: member.measurementSystem,
      mobilePhoneNumber: member.mobilePhoneNumber,
      phoneNumber: member.phoneNumber,
      address1: member.address1,
      address2: member.address2,
      city: member.city,
      stateProvince: member.stateProvince,
      zipCode: member.zipCode,
      countryId: member.countryId,
      timeZoneId: member.timeZoneId,
    },
    accountDomain: member.username ? 'kelvora' : '',
    status: member.status,
    isNew: member.isNew,
    isInFacility: member.isInFacility,
    dorLevel: member.dorLevel,
    tasksToDo: countOpenTasks(world, member),
    facilityUserPictureUrl: member.facilityUserPictureUrl,
    externalId: '',
    lastInteractionDate: member.lastInteraction && timeText(member.lastInteraction),
    lastVisitDate: offsetText(member.lastVisit),
    lastUpdateDate: timeText(member.lastUpdate),
    createdOn: membership && timeText(midnight(membership.memberSince)),
    joinedOn: optionalDayText(membership?.memberSince),
    levelOfInterest: { levelOfInterest: member.levelOfInterest },
    source: { name: 'Front desk' },
    hasKelvoraAccount: member.username !== '',
    hasPrivateAccount: false,
    hasThidPartiesAccount: false,
    facilityData: {
      notes: member.notes,
      coach: coach ? { userId: coach.userId } : undefined,
      assignedStaffs: assignedStaffs(world, member),
      groups: visibleGroups,
      membership: membership && {
        boughtInFacilityId: facility.id,
        boughtInFacilityName: facility.name,
        description: membership.description,
        memberSince: dayText(membership.memberSince),
        startOn: dayText(membership.startOn),
        expiresOn: optionalDayText(membership.expiresOn),
        status: isActive ? 'Active' : 'Expired',
        statusDescription: isActive ? 'Active' : 'Expired',
      },
      guestPass: guestPass && { ...guestPass, assignedOn: dayText(guestPass.assignedOn) },
      privacySettings: {
        lastUpdateOnUtc: dayOf(member.lastUpdate),
        checks: Object.entries(member.privacyChecks).map(([key, { accepted, doneOn, doneBy }]) => ({
          key,
          accepted,
          doneOn,
          userIdWhoDidItDisplayName: doneBy,
        })),
      },
    },
  };
}

const plainFields = [
  'notes',
  'nickName',
  'address1',
  'address2',
  'zipCode',
  'city',
  'countryId',
  'phoneNumber',
  'mobilePhoneNumber',
  'stateProvince',
  'languageId',
  'measurementSystem',
] as const;

const isGender = (text: string): text is Gender => ['F', 'M', 'O'].includes(text);

/** Changes only what the request names. */
function updateContact(call: Call) {
  const { body } = call;
  call.requirePermission(permissions.manageMembers);
  const member = findMember(call, { facilityUserId: call.params.facilityUserId });
  if (body.has('groups')) updateGroups(call, member);
  if (body.has('assignedStaffs')) updateAssignedStaffs(call, member);
  updatePersonalData(body, member);
  member.lastUpdate = call.world.now();
}

function updateGroups({ body, world }: Call, member: Member) {
  const ids = body.texts('groups').map(Number);
  if (ids.length === 0 && !body.flag('deleteAllAssignedGroups')) throw refuse.required('groups');
  const today = dayOf(world.now());
  member.groups = ids.map(
    (id) => member.groups.find((group) => group.id === id) ?? { id, assignedOn: today },
  );
}

function updateAssignedStaffs(call: Call, member: Member) {
  call.requirePermission(permissions.manageAssignedStaff);
  const assigned = call.body.records('assignedStaffs');
  if (assigned.length === 0 && !call.body.flag('deleteAllAssignedStaffs'))
    throw refuse.required('assignedStaffs');
  member.assignedStaffs = assigned.map((one) => ({
    staffId: one.text('staffId'),
    roleId: one.text('roleId'),
  }));
}

function updatePersonalData(body: Fields, member: Member) {
  for (const name of ['firstName', 'lastName'] as const) {
    const value = body.optionalText(name);
    if (value === '') throw refuse.required(name);
    member[name] = value ?? member[name];
  }
  for (const name of plainFields) member[name] = body.optionalText(name) ?? member[name];
  member.timeZoneId = body.optionalText('timezoneId') ?? member.timeZoneId;
  const email = body.optionalText('email');
  if (email !== undefined) {
    if (email !== '' && !/^\S+@\S+\.\S+$/.test(email))
      throw refuse.invalid('The email is not valid.', 'email');
    member.email = email;
    member.isEmailValid = email !== '';
  }
  const gender = body.optionalText('gender');
  if (gender) {
    if (!isGender(gender)) throw refuse.invalid('Unknown gender.', 'gender');
    member.gender = gender;
  }
  const birthDate = body.optionalText('birthDate');
  if (birthDate !== undefined) member.birthDay = birthDate === '' ? undefined : readDay(birthDate);
}

const aspirationTypes = [
  ['Balance', '#7fb685'],
  ['Fun', '#f4a259'],
  ['Move', '#5b8e7d'],
  ['Power', '#bc4b51'],
  ['Shape', '#8cb0d9'],
  ['Sport', '#3d5a80'],
] as const;

function aspirationMap(call: Call) {
  const member = findMember(call, { userId: call.params.userId });
  // Shares that add up to 100, the same ones at every look.
  const shares = [30, 25, 20, 10, 10, 5];
  const turn = parseInt(member.userId.slice(0, 2), 16) % shares.length;
  const aspirations = aspirationTypes.map(([name, htmlColor], index) => ({
    aspirationType: name,
    name,
    value: shares[(index + turn) % shares.length],
    htmlColor,
    htmlFontColor: '#ffffff',
  }));
  const ordered = [...aspirations].sort((a, b) => b.value - a.value);
  return {
    aspirationMap: {
      aspirations,
      lastUpdateDate: timeTextWithOffset(member.lastUpdate),
      mainAspiration: ordered[0].aspirationType,
      secondaryAspiration: ordered[1].aspirationType,
      ...Object.fromEntries(aspirations.map(({ name, value }) => [name.toLowerCase(), value])),
    },
  };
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
  'POST general/{fu}/core/facilityuser/{facilityUserId}/Details': contactDetail,
  'POST general/{fu}/core/facilityuser/{facilityUserId}/Update': updateContact,
  'POST general/{fu}/aspirations/user/{userId}/GetAspirationMap': aspirationMap,
  'POST general/{fu}/Core/User/{userId}/PublicProfile': (call) => {
    const { userId, birthDay } = findMember(call, { userId: call.params.userId });
    const age = birthDay ? Math.floor((dayOf(call.world.now()) - birthDay) / 1e4) : 0;
    return { userId, fcMax: age ? 220 - age : 0 };
  },
  'POST general/{fu}/core/user/{userId}/MyCoach': (call) => {
    const coach = findCoach(call.world, findMember(call, { userId: call.params.userId }));
    return coach ? { userId: coach.userId, staffId: coach.staffId } : {};
  },
  'POST general/{fu}/core/user/{userId}/GetExtendedProfile': (call) => ({
    profile: findMember(call, { userId: call.params.userId }).profile,
  }),
  'POST general/{fu}/core/user/{userId}/SaveExtendedData': (call) => {
    call.requirePermission(permissions.manageMembers);
    saveTexts(findMember(call, { userId: call.params.userId }).profile, call.body.record('data'));
  },
  'POST core/{fu}/core/user/{userId}/SaveFacilityUserPrivacySettings': (call) => {
    call.requirePermission(permissions.manageMembers);
    const member = findMember(call, { userId: call.params.userId });
    const settings = call.body.record('settings');
    const { firstName, lastName } = call.staff;
    const doneOn = dayOf(call.world.now());
    for (const key of settings.names()) {
      member.privacyChecks[key] = {
        accepted: settings.flag(key),
        doneOn,
        doneBy: `${firstName} ${lastName}`,
      };
    }
  },
};
