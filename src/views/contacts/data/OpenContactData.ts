/*
 * Holds one contact's personal data as an open record and saves changes to it. A save lays what
 * was typed over the current data, turns the result into three requests and sends them side by
 * side. As these can succeed separately, a failed save reads the data again to find out what is
 * still missing before it reports an error.
 */
import { ContactUtils } from '@/services/domain/ContactUtils';
import { type ContactUpdate, profilePrivacySettingKeys } from '@/services/domain/contacts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { isEqual } from '@/services/isEqual';
import { isOutcomeUnknown } from '@/services/PlatformError';
import { rebase } from '@/services/rebase';
import { OpenRecord } from '@/services/records/OpenRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { whenSaved } from '@/services/repository/whenSaved';

import {
  type ContactDataRecord,
  loadContactData,
  type LoadedContactData,
  type Switches,
} from './loadContactData';

/** Always complete: other readers of the platform may expect a full record. */
const toContactUpdate = ({ fields, phonePrefixes }: LoadedContactData): ContactUpdate => ({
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
    fields.mobilePhone[1],
    fields.mobilePhone[0],
    phonePrefixes,
  ),
  stateProvince: fields.stateProvince,
  languageId: fields.language ?? null,
  timezoneId: fields.timezone ?? null,
  measurementSystem: fields.measurementSystem ?? null,
});

/**
 * The requests take switches as words: { news: true } becomes { news: 'true' }.
 */
const toTexts = (switches: Switches) =>
  Object.fromEntries(Object.entries(switches).map(([key, isOn]) => [key, String(isOn)]));

/** What the three requests carry that save a contact's data. */
const toRequests = (data: LoadedContactData) => ({
  update: toContactUpdate(data),
  consents: toTexts(data.fields.privacyPolicies),
  profile: {
    ...toTexts(data.fields.notificationSettingsPush),
    ...toTexts(data.fields.notificationSettingsEmail),
    [profilePrivacySettingKeys.kvcPrivacyVisibility]: data.fields.profilePrivacy,
  },
});

type Requests = ReturnType<typeof toRequests>;

/**
 * Used by the screen to look the record up and by the constructor to name it, so both must go
 * through this function.
 */
export const nameOf = (contactId: string): string => `personal data ${contactId}`;

/** The personal data of a contact while its form is open. */
export class OpenContactData extends OpenRecord<LoadedContactData> {
  constructor(
    private readonly contactId: string,
    private readonly userId: string,
  ) {
    super(nameOf(contactId), () => loadContactData(contactId, userId));
  }

  /** Saves what was typed over the data as it was `before`. */
  async save(typed: ContactDataRecord, before: ContactDataRecord): Promise<void> {
    // Works on whatever data it is given, so the same change can be laid over the old data and
    // over data read again later.
    const change = (data: LoadedContactData) => ({ ...data, fields: rebase(typed, before, data.fields) });
    /** Other screens show who the contact is, and how to reach them. */
    const tell = () => EventAggregatorService.publishContactDataUpdated(this.contactId);
    try {
      const send = (requests: Requests) => this.send(requests);
      await whenSaved(this.changeWhole(change, { write: toRequests, send }), tell);
    } catch (error) {
      // Passed on before anything is read or told, since here nobody knows whether the platform
      // has saved.
      if (isOutcomeUnknown(error)) throw error;
      // Each of the requests can fail alone
      await this.readAgain();
      // Told even after a failure, because one of the other requests may have changed the contact.
      tell();
      const { data } = this.getCurrent();
      // If laying the change over the fresh data alters nothing, all that was typed is there and
      // the error is dropped. With a saved consent but a refused nickname the two still differ, so
      // the error is thrown.
      if (!data || !isEqual(change(data), data)) throw error;
    }
  }

  private async send({ update, consents, profile }: Requests): Promise<void> {
    // Waits for all three even when one fails; Promise.all would reject at the first failure, and
    // the data would be read again while others are still being saved.
    const answers = await Promise.allSettled([
      RepositoryService.updateContact(this.contactId, update).then(dataOf),
      RepositoryService.saveContactPrivacySettings(this.userId, consents).then(dataOf),
      RepositoryService.saveUserExtendedData(this.userId, profile).then(dataOf),
    ]);
    const failures = answers.flatMap((answer) => (answer.status === 'rejected' ? [answer.reason] : []));
    // An unknown outcome goes first, because save treats it differently. Next comes the first
    // failure that has a message to show, and only then the first of all.
    if (failures.length)
      throw failures.find(isOutcomeUnknown) ?? failures.find(({ message }) => message) ?? failures[0];
  }
}
