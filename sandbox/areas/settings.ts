/*
 * Answers what the app asks about settings: those of the facility, and fixed lists that are the
 * same for every facility. Nothing is stored by these handlers. The constants are handed out as
 * they are, not copied, so code that gets them must not change them.
 */
import type { Call } from '../http/Call';
import type { Area } from '../http/Router';

/** All settings as texts, whichever kind they are. */
function extendedSettings({ facility, body }: Call) {
  // An empty list means no restriction, so the reply then holds all settings. A key that does not
  // exist is simply missing from the reply and causes no refusal.
  const onlyThese = body.texts('onlyThese');
  // The newer settings are spread last, so they win where both groups have the same key. String
  // turns their values into text, such as true into 'true' and 15 into '15'; the old ones are
  // passed on unchanged.
  const all = {
    ...facility.oldExtendedSettings,
    ...Object.fromEntries(
      Object.entries(facility.extendedSettings).map(([key, value]) => [key, String(value)]),
    ),
  };
  const wanted = Object.entries(all).filter(([key]) => onlyThese.length === 0 || onlyThese.includes(key));
  return { extendedSettings: Object.fromEntries(wanted) };
}

const privacySettingsConfiguration = [
  { key: 'terms', title: 'Terms of use', isDefaultPlatformSetting: true },
  { key: 'marketing', title: 'News and offers by email', isDefaultPlatformSetting: false },
  { key: 'health', title: 'Use of health data for training advice', isDefaultPlatformSetting: false },
];

/**
 * The offsets in the time zone names are plain text for winter time and do not follow the change
 * to summer time. Calculations should go by timeZoneId.
 */
const lists = {
  languages: [
    { id: 'en-GB', name: 'English (United Kingdom)' },
    { id: 'de-DE', name: 'German' },
    { id: 'fr-FR', name: 'French' },
    { id: 'it-IT', name: 'Italian' },
    { id: 'es-ES', name: 'Spanish' },
    { id: 'pl-PL', name: 'Polish' },
  ],
  timezones: [
    { timeZoneId: 'Europe/London', name: '(UTC+00:00) London' },
    { timeZoneId: 'Europe/Paris', name: '(UTC+01:00) Paris, Berlin, Rome' },
    { timeZoneId: 'Europe/Helsinki', name: '(UTC+02:00) Helsinki' },
    { timeZoneId: 'America/New_York', name: '(UTC-05:00) New York' },
  ],
  countries: [
    { countryId: 'GB', name: 'United Kingdom', dialCode: '+44' },
    { countryId: 'IE', name: 'Ireland', dialCode: '+353' },
    { countryId: 'DE', name: 'Germany', dialCode: '+49' },
    { countryId: 'FR', name: 'France', dialCode: '+33' },
    { countryId: 'IT', name: 'Italy', dialCode: '+39' },
    { countryId: 'ES', name: 'Spain', dialCode: '+34' },
    { countryId: 'PL', name: 'Poland', dialCode: '+48' },
    { countryId: 'US', name: 'United States', dialCode: '+1' },
  ],
  measurementSystems: [
    { measurement: 'Metric', name: 'Metric' },
    { measurement: 'Imperial', name: 'Imperial' },
  ],
};

export const settingsArea: Area = {
  'POST general/{fu}/core/facility/{fid}/GetExtendedSettings': extendedSettings,
  'POST general/application/{app}/Lists': () => lists,
  'POST general/{fu}/core/facility/{fid}/GetPrivacyPolicy': () => ({ privacySettingsConfiguration }),
  // Mail goes nowhere from here.
  'POST general/{fu}/core/user/{userId}/SendNotifyEmail': ({ body }) => ({
    subject: body.text('mailSubject'),
  }),
};
