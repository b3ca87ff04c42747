import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ChatNames } from './chatRequests';
import type { ListedMessage } from './messageList';

/** What would be gone with the app of one chat. Photos are not among it: their files may be gone as well. */
export interface Unsent extends ChatNames {
  draft: string;
  messages: ListedMessage[];
}

const itemOf = (owner: string) => `unsentMessages_${owner}`;

export async function readUnsent(owner: string): Promise<Unsent[]> {
  try {
    const text = await RepositoryService.session.getPersistedItem(itemOf(owner));
    return JSON.parse(text ?? '[]', (key, value) => (key === 'sentOn' ? new Date(value) : value));
  } catch {
    return [];
  }
}

export const writeUnsent = (owner: string, unsent: Unsent[]): Promise<void> =>
  unsent.length
    ? RepositoryService.session.persistItem(itemOf(owner), JSON.stringify(unsent))
    : RepositoryService.session.deletePersistedItem(itemOf(owner));
