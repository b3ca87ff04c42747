import { ContactUtils } from '@/services/domain/ContactUtils';
import {
  type FacilityUserDetail,
  privacySettings,
  profileEmailNotificationSettingKeys,
  profilePrivacySettingKeys,
  profilePushNotificationSettingKeys,
} from '@/services/domain/contacts';
import type { ApplicationLists, Country } from '@/services/domain/lists';
import { appFilter } from '@/services/domain/platform';
import { dateFormats } from '@/services/I18nService';
import { PictureUtils } from '@/services/PictureUtils';
import { PlatformError } from '@/services/PlatformError';
import { readApiDate } from '@/services/repository/apiDates';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Switches by their keys. */
export type Switches = Record<string, boolean>;

/** What the form edits. Where nothing is known a text is empty, and a choice is missing. */
export interface ContactDataRecord {
  notes: string;
  firstName: string;
  lastName: string;
  nickName: string;
  /** "YYYY-MM-DD" */
  birthDate: string;
  gender?: string;
  email: string;
  /** The country whose prefix it begins with, and the rest. One value: neither says anything without the other. */
  mobilePhone: [countryId: string | undefined, number: string];
  phoneNumber: string;
  address1: string;
  address2: string;
  postcode: string;
  city: string;
  stateProvince: string;
  country?: string;
  language?: string;
  timezone?: string;
  measurementSystem?: string;
  profilePrivacy: string;
  privacyPolicies: Switches;
  notificationSettingsPush: Switches;
  notificationSettingsEmail: Switches;
}

/** What the facility asks the contact to agree to, and who noted the answer. */
export interface PrivacyPolicyItem {
  key: string;
  name: string;
  /** The platform's own: sent with every save, but not shown. */
  isDefault: boolean;
  updatedOn?: Date;
  updatedBy?: string;
}

export interface LoadedContactData {
  fields: ContactDataRecord;
  pictureUrl?: string;
  accountUsername?: string;
  policies: PrivacyPolicyItem[];
  lists: ApplicationLists;
  /** The countries whose phone numbers begin with a prefix of their own. */
  phonePrefixes: Country[];
}

export async function loadContactData(contactId: string, userId: string): Promise<LoadedContactData> {
  const [detail, ...others] = await Promise.all([
    RepositoryService.getContactDetail(contactId),
    RepositoryService.getPrivacyPolicy(),
    RepositoryService.getUserExtendedProfile(userId, appFilter.kvc),
    RepositoryService.getLists(),
  ]);
  const contact = dataOf(detail);
  // The user knows nothing of these three requests: the general text has to do
  if (others.some((response) => response.hasErrors())) throw new PlatformError();
  const [{ data: policy }, { data: { profile = {} } = {} }, { data: lists = {} }] = others;

  // Every save sends all consents: those that are not known would be taken away
  if (!contact?.facilityData?.privacySettings) throw new PlatformError();
  const { checks = [] } = contact.facilityData.privacySettings;
  const asked = (policy?.privacySettingsConfiguration ?? []).map(
    ({ key, title, isDefaultPlatformSetting }) => ({
      key,
      name: title,
      isDefault: !!isDefaultPlatformSetting,
      check: checks.find((one) => one.key === key),
    }),
  );

  const phonePrefixes = (lists.countries ?? []).filter(({ phonePrefix }) => phonePrefix);
  return {
    fields: {
      ...readPersonalData(contact, phonePrefixes),
      profilePrivacy: profile[profilePrivacySettingKeys.kvcPrivacyVisibility] || privacySettings.visible,
      privacyPolicies: Object.fromEntries(asked.map(({ key, check }) => [key, !!check?.accepted])),
      notificationSettingsPush: readSwitches(profilePushNotificationSettingKeys, profile, false),
      notificationSettingsEmail: readSwitches(profileEmailNotificationSettingKeys, profile, true),
    },
    pictureUrl: PictureUtils.getUserPictureUrl(contact.facilityUserPictureUrl, contact.user.pictureUrl),
    accountUsername: contact.user.accountUsername,
    policies: asked.map(({ check, ...item }) => ({
      ...item,
      // The platform writes this day with hyphens or without
      updatedOn: readApiDate(check?.doneOn?.toString().replaceAll('-', ''), dateFormats.apiPartitionDate),
      updatedBy: check?.userIdWhoDidItDisplayName,
    })),
    lists,
    phonePrefixes,
  };
}

/** All of it as the platform has it, so that what nobody has touched goes back as it came. */
function readPersonalData({ user, facilityData }: FacilityUserDetail, phonePrefixes: Country[]) {
  const { phoneNumber = '', prefixCountryId } = ContactUtils.getContactParsedPhoneNumber(
    user.mobilePhoneNumber,
    phonePrefixes,
    user.countryId,
  );
  return {
    notes: facilityData?.notes ?? '',
    firstName: user.firstName ?? '',
    lastName: user.lastName ?? '',
    nickName: user.nickName ?? '',
    birthDate: user.birthDate?.slice(0, dateFormats.apiDate.length) ?? '',
    gender: user.inclusiveGender,
    email: user.email ?? '',
    mobilePhone: [prefixCountryId, phoneNumber] satisfies ContactDataRecord['mobilePhone'],
    phoneNumber: user.phoneNumber ?? '',
    address1: user.address1 ?? '',
    address2: user.address2 ?? '',
    postcode: user.zipCode ?? '',
    city: user.city ?? '',
    stateProvince: user.stateProvince ?? '',
    country: user.countryId,
    language: user.languageId,
    timezone: user.timeZoneId,
    measurementSystem: user.measurementSystem,
  };
}

const readSwitches = (
  keys: Record<string, string>,
  profile: Record<string, string>,
  isOnByDefault: boolean,
): Switches =>
  Object.fromEntries(
    Object.values(keys).map((key) => [key, key in profile ? profile[key] === 'true' : isOnByDefault]),
  );
