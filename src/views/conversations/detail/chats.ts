import { RepositoryService } from '@/services/repository/RepositoryService';

import { Chat, type ChatNames } from './Chat';
import { isStored } from './messageList';
import { Outbox } from './Outbox';

export interface KeptChat {
  chat: Chat;
  outbox: Outbox;
}

/** By who is signed in, and where. */
const kept = new Map<string, KeptChat[]>();

const holdsUnsent = ({ chat }: KeptChat) => !!chat.draft || !chat.getCurrent().list.messages.every(isStored);

/** Of what others have read on this phone, only what they have not sent yet stays: they find it on coming back. */
function forgetOthers(owner: string): void {
  for (const [name, chats] of kept) if (name !== owner) kept.set(name, chats.filter(holdsUnsent));
}

/** The chat as it was left, or a new one. */
export function getChat(names: ChatNames): KeptChat {
  const owner = `${RepositoryService.getLoggedStaff().user?.id} ${RepositoryService.session.facilityId}`;
  forgetOthers(owner);
  const chats = kept.get(owner) ?? [];
  const known = chats.find(({ chat }) => chat.isAbout(names));
  if (known) return known;
  const chat = new Chat(names);
  const created = { chat, outbox: new Outbox(chat) };
  kept.set(owner, [...chats, created]);
  return created;
}
