import type { ValueOf } from './tables';

/** Words of the platform that hold for every area. */

export const apiErrorTypes = {
  permissionDenied: 'PermissionDenied',
  required: 'Required',
  notFound: 'NotFound',
} as const;

export const apiErrorFields = {
  passwordExpired: 'PasswordExpired',
  passwordMustBeChanged: 'PasswordMustBeChanged',
  cannotManageContacts: 'CannotManageContacts',
} as const;

export const sortOrder = { asc: 'Asc', desc: 'Desc' } as const;
export type SortOrder = ValueOf<typeof sortOrder>;

/** Whose extended settings and profiles are meant. */
export const appFilter = { kvc: 'kvc' } as const;
export type AppFilter = ValueOf<typeof appFilter>;

/** One page of a search; `totalCount` counts the matches of all pages. */
export interface SearchResult<Item> {
  items: Item[];
  totalCount: number;
}
