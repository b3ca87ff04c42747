import { ContactGroupType, groupTypes } from './contacts';
import type { Country } from './lists';

type PhonePrefix = Pick<Country, 'countryId' | 'phonePrefix'>;

const startsWithPrefix = (phoneNumber: string, { phonePrefix }: PhonePrefix) =>
  !!phonePrefix && phoneNumber.toLowerCase().startsWith(phonePrefix.toLowerCase());

export const ContactUtils = {
  /** Splits a number into its country and the rest; of several fitting prefixes the first in the list wins. */
  getContactParsedPhoneNumber(
    phoneNumber: string | undefined,
    countries: readonly PhonePrefix[],
    countryId?: string,
  ): { phoneNumber?: string; prefixCountryId?: string } {
    if (!phoneNumber) {
      const country = countries.find((one) => one.countryId === countryId);
      return { phoneNumber, prefixCountryId: country?.countryId };
    }
    const country = countries.find((one) => startsWithPrefix(phoneNumber, one));
    return {
      phoneNumber: phoneNumber.slice(country?.phonePrefix?.length ?? 0),
      prefixCountryId: country?.countryId,
    };
  },

  /** The number as it is saved: with the country's prefix directly before it. */
  stringifyContactPhoneNumber(
    phoneNumber: string | undefined,
    countryId: string | undefined,
    countries: readonly PhonePrefix[],
  ): string | undefined {
    if (!phoneNumber) return phoneNumber;
    const country = countries.find((one) => one.countryId === countryId);
    return (country?.phonePrefix ?? '') + phoneNumber;
  },
};

/** What kind of group the app shows a contact group as. */
export function mapGroupType(group: { isAutomatic?: boolean; groupType?: string }): ContactGroupType {
  if (group.groupType === groupTypes.aiBased) return ContactGroupType.AI;
  if (group.isAutomatic) return ContactGroupType.Automatic;
  return group.groupType === groupTypes.pay ? ContactGroupType.Pay : ContactGroupType.Manual;
}
