import type { DropOutRiskLevel } from './contacts';

/** What the platform says of whoever has an account or could have one. */
export interface AccountNames {
  firstName?: string;
  lastName?: string;
  email?: string;
  pictureUrl?: string;
}

/** Somebody as every screen shows them. Records of people are turned into it once, by `toPerson`. */
export interface Person {
  /** The surname first. */
  name: string;
  /** Stand in the place of a missing picture. */
  initials: string;
  /** The address of a picture, or one that comes with the app. */
  pictureUrl?: string | number;
  dropOutRisk?: DropOutRiskLevel;
  isNew?: boolean;
}

type Text = string | null;

/** What the platform may say of a person. */
interface PersonRecord {
  lastName?: Text;
  firstName?: Text;
  email?: Text;
  /** The whole name, where only that is known. */
  fullName?: Text;
  pictureUrl?: string | number | null;
  /** The facility's own picture of a contact. */
  facilityUserPictureUrl?: Text;
  dorLevel?: DropOutRiskLevel | null;
  isNew?: boolean | null;
}

export function toPerson({ lastName, firstName, ...record }: PersonRecord): Person {
  const substitute = record.fullName || record.email;
  return {
    name: getDisplayName(lastName, firstName, substitute),
    initials: getInitials(lastName, firstName, substitute),
    pictureUrl: record.facilityUserPictureUrl || record.pictureUrl || undefined,
    dropOutRisk: record.dorLevel ?? undefined,
    isNew: record.isNew ?? undefined,
  };
}

/** Whoever lacks one of the two names goes by the substitute. */
export const getDisplayName = (lastName?: Text, firstName?: Text, substitute?: Text): string =>
  (lastName && firstName ? `${lastName} ${firstName}` : (substitute ?? '')).trim();

/** A flag, or a sign with all that belongs to it: accents, the tone of a skin, and what a joiner ties to it. */
const characters =
  /[\u{1F1E6}-\u{1F1FF}]{2}|.(?:[\u0300-\u036F\uFE0E\uFE0F\u20E3\u{1F3FB}-\u{1F3FF}]|\u200D.)*/gsu;

const firstCharacters = (text: string, count: number): string =>
  (text.trim().match(characters) ?? []).slice(0, count).join('');

/** As the reader counts: an emoji is one. */
export const firstCharacter = (text: string): string => firstCharacters(text, 1);

/** One or two letters. */
function getInitials(lastName?: Text, firstName?: Text, substitute?: Text): string {
  if (lastName && firstName) return firstCharacter(lastName) + firstCharacter(firstName);
  if (!substitute) return firstCharacter(lastName || firstName || '');
  const [account = '', domain] = substitute.split('@');
  if (domain !== undefined) return firstCharacter(account) + firstCharacter(domain);
  const words = substitute.split(' ');
  if (words.length > 1) return firstCharacter(words[0] ?? '') + firstCharacter(words.at(-1) ?? '');
  return firstCharacters(substitute, 2);
}
