import { AppState } from 'react-native';

import { LoggingService } from '@/services/LoggingService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { Chat } from './Chat';
import type { ChatNames } from './chatRequests';
import { isStored } from './messageList';
import { Outbox } from './Outbox';
import { readUnsent, type Unsent, writeUnsent } from './unsent';

export interface KeptChat {
  chat: Chat;
  outbox: Outbox;
}

/** The chats of one staff member in one facility. */
class Chats {
  private kept: KeptChat[] = [];
  /** From before the app was started, of chats that have not been opened since. */
  private earlier: Unsent[] = [];
  private readonly reading: Promise<void>;

  constructor(private readonly owner: string) {
    this.reading = readUnsent(owner).then((unsent) => void (this.earlier = unsent));
    // The system may close an app in the background without a word, as when the camera needs its memory
    AppState.addEventListener('change', (state) => {
      if (state === 'background') this.write().catch(LoggingService.error);
    });
  }

  get(names: ChatNames): KeptChat {
    const known = this.kept.find(({ chat }) => chat.isAbout(names));
    if (known) return known;
    const chat: Chat = new Chat(names, () => this.recall(chat));
    const created = { chat, outbox: new Outbox(chat) };
    this.kept.push(created);
    return created;
  }

  /** Only what has not been sent yet stays. */
  forget(): void {
    this.kept = this.kept.filter(
      ({ chat }) => !!chat.draft || !chat.getCurrent().list.messages.every(isStored),
    );
  }

  private async recall(chat: Chat): Promise<void> {
    await this.reading;
    const own = this.earlier.filter((unsent) => chat.isAbout(unsent));
    this.earlier = this.earlier.filter((unsent) => !own.includes(unsent));
    own.forEach((unsent) => chat.restore(unsent));
  }

  private write(): Promise<void> {
    return writeUnsent(this.owner, [
      ...this.earlier,
      ...this.kept.flatMap(({ chat }) => chat.getUnsent() ?? []),
    ]);
  }
}

const chatsOf = new Map<string, Chats>();

/** The chat as it was left, or a new one. Of what others have read on this phone nothing stays. */
export function getChat(names: ChatNames): KeptChat {
  const owner = `${RepositoryService.session.facilityId}_${RepositoryService.getLoggedStaff().user?.id}`;
  for (const [name, chats] of chatsOf) if (name !== owner) chats.forget();
  const chats = chatsOf.get(owner) ?? new Chats(owner);
  chatsOf.set(owner, chats);
  return chats.get(names);
}
