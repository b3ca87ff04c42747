import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ChatNames } from './chatRequests';
import type { ListedMessage } from './messageList';

/** What was typed or has failed in one chat, for the next start of the app. Without photos: their files may be gone. */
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
