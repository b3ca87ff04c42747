/*
 * Gives the full record of one contact and takes changes to it. Reading gathers the member, their
 * staff, groups and membership into one nested answer. Changing works on a shallow copy: each
 * helper checks and sets its part there or throws, and the copy is written back only at the end.
 * For that reason the helpers must assign new arrays and never alter those already in the member,
 * which the copy shares.
 */
import { dayOf, dayText, midnight, timeText } from '../days';
import type { Call } from '../http/Call';
import type { Fields } from '../http/Fields';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { isInGroup } from '../world/groups';
import type { Member } from '../world/members';
import type { Gender } from '../world/names';
import { permissions } from '../world/permissions';
import { roles } from '../world/roles';
import type { World } from '../world/World';
import {
  countOpenTasks,
  findCoach,
  findGroup,
  findMember,
  optionalDayText,
  optionalTimeText,
} from './contacts';

/**
 * Joins the stored pairs of staff and role with names and pictures. An assignment whose staff
 * member is not found is left out, while an unknown role only leaves its name empty.
 */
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

/**
 * Goes through the facility's groups and not through member.groups, because isInGroup may also
 * count a member in without a stored entry.
 */
function groupsOf({ world, facility }: Call, member: Member) {
  const today = dayOf(world.now());
  // Only stored groups have a date of their own. Membership without a stored entry is shown as
  // assigned today.
  const assignedOn = (id: number) => member.groups.find((one) => one.id === id)?.assignedOn ?? today;
  return world.groups
    .filter((group) => group.facilityId === facility.id && isInGroup(member, group, today))
    .map(({ id, name, isAutomatic, groupType }) => ({
      id,
      name,
      isChain: false,
      isAutomatic,
      groupType,
      assignedOn: assignedOn(id),
    }));
}

function contactDetail(call: Call) {
  const { world, facility } = call;
  const member = findMember(call, { facilityUserId: call.params.facilityUserId });
  // Undefined when nobody is assigned as coach. The coach is then left undefined in the answer as
  // well.
  const coach = findCoach(world, member);
  const { membership, guestPass } = member;
  // The member's status alone decides whether the membership is called Active or Expired. The date
  // in expiresOn is passed on but not consulted.
  const isActive = member.status === 'Member';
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
    lastVisitDate: optionalTimeText(member.lastVisit),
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
      groups: groupsOf(call, member),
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

/**
 * Texts taken over without any check of their content. The const assertion keeps the names as
 * literal types, so that they can index a Member. The time zone is handled apart, because the
 * request spells it timezoneId and the member timeZoneId.
 */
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

/**
 * Narrows the text to Gender, so that the value can be assigned without a cast.
 */
const isGender = (text: string): text is Gender => ['F', 'M', 'O'].includes(text);

/** Changes what the request names, and nothing at all when a part of it is refused. */
function updateContact(call: Call) {
  const { body } = call;
  // Comes before the lookup, so somebody without the right learns nothing about whether the
  // contact exists.
  call.requirePermission(permissions.manageMembers);
  const member = findMember(call, { facilityUserId: call.params.facilityUserId });
  // Everything below writes to this copy. If the groups are fine but firstName is empty, the throw
  // leaves the stored member with its old groups and its old lastUpdate.
  const changed = { ...member, lastUpdate: call.world.now() };
  // Asks whether the field was sent at all: a missing list leaves the groups alone, while an empty
  // one is a request to clear them.
  if (body.has('groups')) updateGroups(call, changed);
  if (body.has('assignedStaffs')) updateAssignedStaffs(call, changed);
  updatePersonalData(body, changed);
  // Copies into the object that findMember returned instead of replacing it, so whoever else holds
  // that member sees the change.
  Object.assign(member, changed);
}

/** The app sends all groups that it shows; those that fill themselves stay as they are. */
function updateGroups(call: Call, member: Member) {
  const { body, world } = call;
  // An id that is unknown, belongs to another facility or is not a number is refused by findGroup
  // before anything is set.
  const groups = body.texts('groups').map((id) => findGroup(call, Number(id)));
  // An empty list could also be a mistake, so it needs the flag that confirms it.
  if (groups.length === 0 && !body.flag('deleteAllAssignedGroups')) throw refuse.required('groups');
  const today = dayOf(world.now());
  // Groups with a holds rule are not stored. A group the member already had keeps its entry and
  // date: with 101 stored since 1 March, a request for 101 and 102 keeps that date for 101 and
  // gives 102 today's.
  member.groups = groups
    .filter((group) => !group.holds)
    .map(({ id }) => member.groups.find((one) => one.id === id) ?? { id, assignedOn: today });
}

function updateAssignedStaffs(call: Call, member: Member) {
  // A further right on top of the one for members, needed only when the request names assigned
  // staff. Refusing it also drops the group changes made on the copy before.
  call.requirePermission(permissions.manageAssignedStaff);
  const assigned = call.body.records('assignedStaffs');
  if (assigned.length === 0 && !call.body.flag('deleteAllAssignedStaffs')) {
    throw refuse.required('assignedStaffs');
  }
  // Replaces the whole list in the order sent. That order matters when two entries have the coach
  // role, as findCoach takes the first.
  member.assignedStaffs = assigned.map((one) => ({
    staffId: one.text('staffId'),
    roleId: one.text('roleId'),
  }));
}

function updatePersonalData(body: Fields, member: Member) {
  for (const name of ['firstName', 'lastName'] as const) {
    const value = body.optionalText(name);
    // An empty name is refused, whereas a name that was not sent keeps its old value.
    if (value === '') throw refuse.required(name);
    member[name] = value ?? member[name];
  }
  // The ?? operator falls back only when the field was not sent, so an empty text gets through and
  // clears the old one.
  for (const name of plainFields) member[name] = body.optionalText(name) ?? member[name];
  member.timeZoneId = body.optionalText('timezoneId') ?? member.timeZoneId;
  const email = body.optionalText('email');
  if (email !== undefined) {
    if (email !== '' && !/^\S+@\S+\.\S+$/.test(email)) {
      throw refuse.invalid('The email is not valid.', 'email');
    }
    member.email = email;
    member.isEmailValid = email !== '';
  }
  const gender = body.optionalText('gender');
  // Unlike the texts above, an empty gender is treated as not sent and changes nothing.
  if (gender) {
    if (!isGender(gender)) throw refuse.invalid('Unknown gender.', 'gender');
    member.gender = gender;
  }
  // An empty text takes the date away.
  if (body.has('birthDate')) member.birthDay = body.optionalDay('birthDate');
}

export const contactDetailArea: Area = {
  'POST general/{fu}/core/facilityuser/{facilityUserId}/Details': contactDetail,
  'POST general/{fu}/core/facilityuser/{facilityUserId}/Update': updateContact,
};
