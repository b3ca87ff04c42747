/*
 * Draws a person's row with the role names beneath, joined by commas. Without roles the joined
 * text is empty, and the layout leaves the second line out.
 */
import type { Person } from '@/services/domain/person';

import { SearchListPersonLayout } from './SearchListPersonLayout';

export interface SearchListStaffMemberItemProps {
  person: Person;
  /** The names of the roles. */
  roles?: string[];
}

export function SearchListStaffMemberItem({ person, roles = [] }: SearchListStaffMemberItemProps) {
  return <SearchListPersonLayout person={person} showDropOutRisk={false} secondLine={roles.join(', ')} />;
}
