/*
 * Builds the body of a contact update from the form's record, and sends a record to the platform
 * in three requests that run side by side. saveContactData queues each call under its contact id,
 * then sendContactData splits the fields by the request that carries them and waits until all
 * three have ended. Requests that fail don't make the promise reject: the result lists what was
 * saved next to what failed, so a caller has to look at the failures.
 */
import { ContactUtils } from '@/services/domain/ContactUtils';
import { type ContactUpdate, profilePrivacySettingKeys } from '@/services/domain/contacts';
import type { Country } from '@/services/domain/lists';
import { InfrastructureUtils, validationTypes } from '@/services/InfrastructureUtils';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { savesInTurn } from '@/services/repository/savesInTurn';

import type { ContactDataRecord, Switches } from './loadContactData';

/** Always complete: other readers of the platform may expect a full record. */
export const toContactUpdate = (fields: ContactDataRecord, phonePrefixes: Country[]): ContactUpdate => ({
  notes: fields.notes,
  firstName: fields.firstName,
  lastName: fields.lastName,
  nickName: fields.nickName,
  birthDate: fields.birthDate,
  gender: fields.gender ?? null,
  address1: fields.address1,
  address2: fields.address2,
  zipCode: fields.postcode,
  city: fields.city,
  countryId: fields.country ?? null,
  email: fields.email,
  phoneNumber: fields.phoneNumber,
  mobilePhoneNumber: ContactUtils.stringifyContactPhoneNumber(
    fields.mobilePhoneNumber,
    fields.mobilePhoneNumberPrefixId,
    phonePrefixes,
  ),
  stateProvince: fields.stateProvince,
  languageId: fields.language ?? null,
  timezoneId: fields.timezone ?? null,
  measurementSystem: fields.measurementSystem ?? null,
});

export type FieldName = keyof ContactDataRecord;

const validation = {
  firstName: { required: true },
  lastName: { required: true },
  nickName: { required: true },
  email: { type: validationTypes.email },
};

/** The fields that keep the record from being saved. */
export function findInvalidFields(fields: Partial<ContactDataRecord>): FieldName[] {
  const { mobilePhoneNumber, mobilePhoneNumberPrefixId } = fields;
  return [
    ...InfrastructureUtils.validateFields(validation, fields),
    ...(mobilePhoneNumber && !mobilePhoneNumberPrefixId ? ['mobilePhoneNumberPrefixId' as const] : []),
  ];
}

/**
 * Switches travel as the texts 'true' and 'false', so { a: true } becomes { a: 'true' }. For the
 * notification settings this is the form loadContactData compares with when it reads them back.
 */
const toTexts = (switches: Switches) =>
  Object.fromEntries(Object.entries(switches).map(([key, isOn]) => [key, String(isOn)]));

/**
 * Both parts can be filled at once. If only the privacy policies are refused, saved holds all
 * other fields and failures has one entry; if all three requests fail, saved is an empty object.
 */
interface SaveResult {
  /** What has reached the platform. */
  saved: Partial<ContactDataRecord>;
  /**
   * In the order of the requests below, not in the order in which they failed.
   */
  failures: PlatformError[];
}

/** Each save sends the whole record: an older one must not come last. */
const inTurn = savesInTurn();

/** Three saves, of which each can fail alone. */
export const saveContactData = (...save: Parameters<typeof sendContactData>): Promise<SaveResult> =>
  inTurn(save[0], () => sendContactData(...save));

async function sendContactData(
  contactId: string,
  userId: string,
  fields: ContactDataRecord,
  update: ContactUpdate,
): Promise<SaveResult> {
  // Whatever is not named here falls into personal and is reported as saved along with the contact
  // update. A new field of the record therefore needs a place in toContactUpdate, or a name and a
  // request of its own here.
  const {
    privacyPolicies,
    profilePrivacy,
    notificationSettingsPush,
    notificationSettingsEmail,
    ...personal
  } = fields;
  // Building this list already starts the requests; none waits for another. Each part names the
  // fields that count as saved once its answer is good. The third request merges both groups of
  // notification switches and the visibility into one flat object, so their keys must differ: a
  // later one would overwrite an earlier one.
  const saves = [
    { part: personal, answer: RepositoryService.updateContact(contactId, update) },
    {
      part: { privacyPolicies },
      answer: RepositoryService.saveContactPrivacySettings(userId, toTexts(privacyPolicies)),
    },
    {
      part: { profilePrivacy, notificationSettingsPush, notificationSettingsEmail },
      answer: RepositoryService.saveUserExtendedData(userId, {
        ...toTexts(notificationSettingsPush),
        ...toTexts(notificationSettingsEmail),
        [profilePrivacySettingKeys.kvcPrivacyVisibility]: profilePrivacy,
      }),
    },
  ];
  // dataOf runs inside each promise, so an answer it throws on counts as a failure like a rejected
  // request. allSettled waits for all of them and keeps their order, which the lookup by index
  // below relies on.
  const results = await Promise.allSettled(saves.map(({ answer }) => answer.then(dataOf)));
  return {
    saved: Object.assign(
      {},
      ...saves.filter((_, index) => results[index]?.status === 'fulfilled').map(({ part }) => part),
    ),
    failures: results.flatMap((result) => (result.status === 'rejected' ? [result.reason] : [])),
  };
}
