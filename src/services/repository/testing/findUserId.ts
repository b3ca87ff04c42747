import { RepositoryService } from '@/services/repository/RepositoryService';

/** For tests: a member of the facility signed in to, by name. */
export async function findUserId(name: string): Promise<string> {
  const order = ['FullName', 'Asc', 1, 1] as const;
  const found = await RepositoryService.searchContacts(false, true, false, false, name, [], null, ...order);
  return found.data!.items[0].userId;
}
