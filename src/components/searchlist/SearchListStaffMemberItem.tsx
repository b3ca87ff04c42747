import { type PersonInRow, SearchListPersonLayout } from './SearchListPersonLayout';

export interface SearchListStaffMemberItemProps extends PersonInRow {
  /** The names of the roles. */
  roles?: string[];
}

export function SearchListStaffMemberItem({ roles = [], ...person }: SearchListStaffMemberItemProps) {
  return <SearchListPersonLayout {...person} showDropOutRisk={false} secondLine={roles.join(', ')} />;
}
