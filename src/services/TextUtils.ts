import { deviceInfo } from '@/device/deviceInfo';

type Text = string | null | undefined;

const toUpperCase = (text: Text): string => text?.toUpperCase() ?? '';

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
  capitalize: (text: string): string => toUpperCase(text.charAt(0)) + text.slice(1),

  /** The last piece is the build: "3.12.1.845" is shown as "3.12.1 (845)". */
  getDisplayAppVersion(): string {
    const pieces = deviceInfo.appVersion.split('.');
    const build = pieces.at(-1);
    const version = (pieces.length > 3 ? pieces.slice(0, -1) : pieces).join('.');
    return build ? `${version} (${build})` : version;
  },
};

const firstCharacter = (text: string): string => [...text.trim()][0] ?? '';

function getInitials(lastName: Text, firstName: Text, fallback: Text): string {
  if (lastName && firstName) return firstCharacter(lastName) + firstCharacter(firstName);
  if (fallback) {
    if (fallback.includes('@')) {
      const [account = '', domain = ''] = fallback.split('@');
      return firstCharacter(account) + firstCharacter(domain);
    }
    const words = fallback.split(' ');
    if (words.length > 1) return firstCharacter(words[0] ?? '') + firstCharacter(words.at(-1) ?? '');
    return [...fallback.trim()].slice(0, 2).join('');
  }
  return firstCharacter(lastName || firstName || '') || ' ';
}
