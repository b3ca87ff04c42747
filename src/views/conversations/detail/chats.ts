import { RepositoryService } from '@/services/repository/RepositoryService';

import { Chat, type ChatNames } from './Chat';
import { Outbox } from './Outbox';

export interface KeptChat {
  chat: Chat;
  outbox: Outbox;
}

/** By who is signed in, and where. */
const kept = new Map<string, KeptChat[]>();

/** The chat as it was left, or a new one. */
export function getChat(names: ChatNames): KeptChat {
  const owner = `${RepositoryService.getLoggedStaff().user?.id} ${RepositoryService.session.facilityId}`;
  const chats = kept.get(owner) ?? [];
  const known = chats.find(({ chat }) => chat.isAbout(names));
  if (known) return known;
  const chat = new Chat(names);
  const created = { chat, outbox: new Outbox(chat) };
  kept.set(owner, [...chats, created]);
  return created;
}
