/*
 * Maps what the platform tells of people to the app's types: the summary of a contact, its detail,
 * the groups of a facility and the public profile. Contact detail and group list share
 * withoutQuickFilters, so a quick filter shows up in neither.
 */
import { mapGroupType } from '@/services/domain/ContactUtils';
import {
  groupTypes,
  type ContactSummary,
  type FacilityGroup,
  type FacilityUserDetail,
  type FacilityUserItem,
  type UserPublicProfile,
} from '@/services/domain/contacts';
import { dateFormats } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';

/**
 * Some fields change their names, such as dorLevel to dropOutRisk and status to type. Birthday and
 * guest pass are read as plain days, the last visit and interaction with their time. The picture
 * is chosen with ||, so an empty facility picture also gives way to that of the account.
 */
export const mapGetContactSummaryResponse = (contact: FacilityUserItem): ContactSummary => ({
  id: contact.facilityUserId,
  userId: contact.userId,
  lastName: contact.lastName,
  firstName: contact.firstName,
  nickName: contact.nickName,
  birthDate: readApiDate(contact.birthDate, dateFormats.apiDate),
  gender: contact.inclusiveGender,
  pictureUrl: contact.facilityUserPictureUrl || contact.pictureUrl,
  email: contact.email,
  type: contact.status,
  lastInteractionDate: readApiDate(contact.lastInteractionDate, dateFormats.apiDateTime),
  lastVisitDate: readApiDate(contact.lastVisitDate, dateFormats.apiDateTime),
  isNew: contact.isNew,
  isInFacility: contact.isInFacility,
  dropOutRisk: contact.dorLevel,
  tasksToDo: contact.tasksToDo,
  guestPassEndDay: readApiDate(contact.guestPassEndDay, dateFormats.apiDate),
  levelOfInterest: contact.levelOfInterest?.levelOfInterest,
  accountUsername: contact.username,
  isEmailValid: contact.isEmailValid,
});

/** Quick filters are searches that the platform keeps as groups: no contact is ever put into one. */
const withoutQuickFilters = <Group extends { groupType?: string }>(groups: Group[]) =>
  groups.filter((group) => group.groupType !== groupTypes.quickFilter);

/**
 * Without groups the very same object is returned; otherwise the contact and its facilityData are
 * copied, and the argument keeps its full list.
 */
export function mapGetContactDetailResponse(contact: FacilityUserDetail): FacilityUserDetail {
  const groups = contact.facilityData?.groups;
  if (!groups) return contact;
  return {
    ...contact,
    facilityData: { ...contact.facilityData, groups: withoutQuickFilters(groups) },
  };
}

/**
 * Filters on groupType before the type is worked out, so mapGroupType gets no quick filters from
 * here.
 */
export const mapGetGroups = (groups: Omit<FacilityGroup, 'type'>[]): FacilityGroup[] =>
  withoutQuickFilters(groups).map((group) => ({ ...group, type: mapGroupType(group) }));

/**
 * A maximum heart rate of 0 counts as not known: fcMax 0 gives undefined, 188 stays 188. Nothing
 * but these two fields is passed on.
 */
export const mapGetUserPublicProfileResponse = (profile: {
  userId: string;
  fcMax?: number;
}): UserPublicProfile => ({ userId: profile.userId, maxHr: profile.fcMax || undefined });
