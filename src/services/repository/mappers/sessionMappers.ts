/*
 * Checks untyped platform answers and builds the session's user, staff and facility records from
 * them, copying named fields instead of the whole answer. Two helpers set the strictness:
 * pickTexts drops a field that is no text, while requireTexts throws. mapStaffContext and
 * mapSignIn wrap nested records in Object(), so a missing one becomes an empty record and fails by
 * the name of its first required field.
 */
import type { AccountFacility, SessionUser, StaffContext } from '@/services/domain/session';

// All screens stand on these records. A field of another kind than it should be is left out. Where the app can't do
// without it the mapper fails, and the answer counts as none.

type Raw = Record<string, unknown>;

const isText = (value: unknown): value is string => typeof value === 'string';
const readTexts = (value: unknown) => (Array.isArray(value) ? value.filter(isText) : []);

/**
 * A field that is no text leaves no key at all, not even an undefined one, so spreading the result
 * can't wipe out a default set before it. Empty text is still text and stays.
 */
const pickTexts = <Name extends string>(record: Raw, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, record[name]]).filter(([, value]) => isText(value))) as {
    [Known in Name]?: string;
  };

function requireTexts<Name extends string>(record: Raw, ...names: Name[]) {
  // Empty text counts as missing here, unlike in pickTexts. The error names the first missing
  // field in the order of the arguments.
  const missing = names.find((name) => !isText(record[name]) || !record[name]);
  if (missing) throw new TypeError(`The platform's answer lacks the field ${missing}.`);
  return pickTexts(record, ...names) as { [Known in Name]: string };
}

export const mapUser = (user: object): SessionUser => ({
  ...requireTexts(user as Raw, 'id'),
  ...pickTexts(user as Raw, 'firstName', 'lastName', 'email', 'pictureUrl'),
});

export function mapStaffContext(answer: object): StaffContext {
  const staff = answer as Raw;
  // An empty list passes: having no permissions is a valid answer, having no list is not.
  if (!Array.isArray(staff.permissions)) throw new TypeError("The platform's answer lacks the permissions.");
  const preferences = Array.isArray(staff.preferences) ? staff.preferences : [];
  return {
    ...requireTexts(staff, 'staffId'),
    permissions: readTexts(staff.permissions),
    roles: readTexts(staff.roles),
    preferences: preferences.filter((one) => isText(one?.key) && isText(one.value)),
    facilityData: mapFacility(Object(staff.facilityData)),
    isAssignable: staff.isAssignable === true,
  };
}

/**
 * The empty name must stand before the picked fields, so that a name in the answer replaces it.
 */
const mapFacility = (facility: Raw): AccountFacility => ({
  ...requireTexts(facility, 'id', 'url'),
  name: '',
  ...pickTexts(facility, 'name', 'logoUrl', 'address', 'zipCode', 'city', 'stateProvince'),
  isChain: facility.isChain === true,
});

export function mapFacilities(facilities: unknown): AccountFacility[] {
  if (!Array.isArray(facilities)) throw new TypeError("The platform's answer lacks the facilities.");
  // An entry without text for id or url is dropped before mapFacility could throw, so it doesn't
  // cost the whole list. Null entries fall out here too.
  return facilities.filter((one) => isText(one?.id) && isText(one.url)).map(mapFacility);
}

/** The facilities can be asked for later. */
export const mapSignIn = ({ userContext, facilities }: { userContext?: object; facilities?: unknown }) => ({
  userContext: mapUser(Object(userContext)),
  facilities: Array.isArray(facilities) ? mapFacilities(facilities) : undefined,
});
