import { deviceInfo } from '@/device/deviceInfo';

import { capitalizeLetterI } from './capitalizeLetterI';

type Text = string | null | undefined;

const toUpperCase = (text: Text): string => capitalizeLetterI(text ?? '').toUpperCase();

/** Callers give the last name first. */
export const TextUtils = {
  getUserDisplayName(lastName: Text, firstName: Text, fallback?: Text): string {
    return (lastName && firstName ? `${lastName} ${firstName}` : (fallback ?? '')).trim();
  },

  /** One or two letters to show in place of a missing picture. */
  getUserPicturePlaceholderText(lastName: Text, firstName: Text, fallback?: Text): string {
    return toUpperCase(getInitials(lastName, firstName, fallback));
  },

  getFullAddress(address: Text, zipCode: Text, city: Text, stateProvince: Text): string {
    if (!address) return '';
    const province = stateProvince ? ` (${stateProvince})` : '';
    return [address, zipCode, city && `${city}${province}`].filter(Boolean).join(', ');
  },

  toLowerCase: (text: Text): string => text?.toLowerCase() ?? '',
  toUpperCase,
  /** For a text that its style draws in capitals: browsers and phones don't ask in which language it is. */
  capitalizeLetterI,
  /** As the reader counts: an emoji is one. */
  firstCharacter: (text: string): string => firstCharacter(text),
  capitalize: (text: string): string => toUpperCase(text).charAt(0) + text.slice(1),

  /** The last piece is the build: "3.12.1.845" is shown as "3.12.1 (845)". */
  getDisplayAppVersion(): string {
    const pieces = deviceInfo.appVersion.split('.');
    const build = pieces.at(-1);
    const version = (pieces.length > 3 ? pieces.slice(0, -1) : pieces).join('.');
    return build ? `${version} (${build})` : version;
  },
};

/** A flag, or a sign with all that belongs to it: accents, the tone of a skin, and what a joiner ties to it. */
const characters =
  /[\u{1F1E6}-\u{1F1FF}]{2}|.(?:[\u0300-\u036F\uFE0E\uFE0F\u20E3\u{1F3FB}-\u{1F3FF}]|\u200D.)*/gsu;

const firstCharacters = (text: string, count: number): string =>
  (text.trim().match(characters) ?? []).slice(0, count).join('');
const firstCharacter = (text: string): string => firstCharacters(text, 1);

function getInitials(lastName: Text, firstName: Text, fallback: Text): string {
  if (lastName && firstName) return firstCharacter(lastName) + firstCharacter(firstName);
  if (fallback) {
    if (fallback.includes('@')) {
      const [account = '', domain = ''] = fallback.split('@');
      return firstCharacter(account) + firstCharacter(domain);
    }
    const words = fallback.split(' ');
    if (words.length > 1) return firstCharacter(words[0] ?? '') + firstCharacter(words.at(-1) ?? '');
    return firstCharacters(fallback, 2);
  }
  return firstCharacter(lastName || firstName || '') || ' ';
}
