/*
 * Unwraps staff answers and filters out people whom a facility wouldn't look for. Both mappers
 * read the items through membersOf, and the search reuses the list mapper unless the roles asked
 * for include orvantaStaff.
 */
import type { SearchResult } from '@/services/domain/platform';
import { roles, type StaffMember } from '@/services/domain/staff';

type StaffAnswer = StaffMember[] | Partial<SearchResult<StaffMember>>;

/**
 * A wrapped answer without items counts as an empty list.
 */
const membersOf = (answer: StaffAnswer) => (Array.isArray(answer) ? answer : (answer.items ?? []));

/** Service accounts and the maker's own staff are nobody whom a facility would look for. */
const worksInFacility = (staff: StaffMember) =>
  !staff.isServiceAccount && !staff.roles?.some((role) => role.id === roles.orvantaStaff);

export const mapGetStaffsResponse = (answer: StaffAnswer): StaffMember[] =>
  membersOf(answer).filter(worksInFacility);

export const mapSearchStaffsResponse = (
  answer: SearchResult<StaffMember>,
  onlyTheseRoles: readonly string[] = [],
): SearchResult<StaffMember> => ({
  items: onlyTheseRoles.includes(roles.orvantaStaff) ? membersOf(answer) : mapGetStaffsResponse(answer),
  totalCount: answer.totalCount,
});
