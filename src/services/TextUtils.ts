import { deviceInfo } from '@/device/deviceInfo';

import { capitalizeLetterI } from './capitalizeLetterI';
import { getDisplayName } from './domain/person';

type Text = string | null | undefined;

const toUpperCase = (text: Text): string => capitalizeLetterI(text ?? '').toUpperCase();

/** Callers give the last name first. */
export const TextUtils = {
  getUserDisplayName: getDisplayName,

  getFullAddress(address: Text, zipCode: Text, city: Text, stateProvince: Text): string {
    if (!address) return '';
    const province = stateProvince ? ` (${stateProvince})` : '';
    return [address, zipCode, city && `${city}${province}`].filter(Boolean).join(', ');
  },

  toLowerCase: (text: Text): string => text?.toLowerCase() ?? '',
  toUpperCase,
  /** For a text that its style draws in capitals: browsers and phones don't ask in which language it is. */
  capitalizeLetterI,
  capitalize: (text: string): string => toUpperCase(text).charAt(0) + text.slice(1),

  /** "Level 2", "4 workouts": no line breaks between a number and its word. */
  joinNumbers: (text: string): string => text.replace(/(\d) | (?=\d)/g, '$1\u00a0'),

  /** The last piece is the build: "3.12.1.845" is shown as "3.12.1 (845)". */
  getDisplayAppVersion(): string {
    const pieces = deviceInfo.appVersion.split('.');
    const build = pieces.at(-1);
    const version = (pieces.length > 3 ? pieces.slice(0, -1) : pieces).join('.');
    return build ? `${version} (${build})` : version;
  },
};
