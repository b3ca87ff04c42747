import type { FacilityUserItem } from '@/services/domain/contacts';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** For tests: a member of the facility signed in to, by name. */
export async function findContact(name: string, onlyMine = false): Promise<FacilityUserItem> {
  const order = ['FullName', 'Asc', 1, 1] as const;
  const found = await RepositoryService.searchContacts(
    onlyMine,
    true,
    false,
    false,
    name,
    [],
    null,
    ...order,
  );
  return found.data!.items[0]!;
}

export const findUserId = async (name: string): Promise<string> => (await findContact(name)).userId;
