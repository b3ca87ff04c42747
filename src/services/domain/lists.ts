/** A country with the prefix of its phone numbers, such as "+44". */
export interface Country {
  countryId: string;
  name: string;
  dialCode?: string;
  phonePrefix?: string;
}

/** The choices of a contact's personal data. */
export interface ApplicationLists {
  languages?: { id: string; name: string }[];
  timezones?: { timeZoneId: string; name: string }[];
  countries?: Country[];
  measurementSystems?: { measurement: string; name: string }[];
}

/** The privacy checks that the facility asks its members for. */
export interface PrivacyPolicy {
  privacySettingsConfiguration?: {
    key: string;
    title: string;
    isDefaultPlatformSetting?: boolean;
  }[];
}
