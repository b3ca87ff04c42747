import type { AccountNames } from './person';
import type { ValueOf } from './tables';

export const messengerChannels = { coach: 'Coach' } as const;
export type MessengerChannelName = ValueOf<typeof messengerChannels>;

export const conversationTypes = { oneToOne: 'OneToOne', group: 'Group' } as const;
export type ConversationType = ValueOf<typeof conversationTypes>;

export const conversationMessageTypes = {
  default: 'Default',
  joinedConversation: 'JoinConversation',
  leftConversation: 'LeftConversation',
} as const;
export type ConversationMessageType = ValueOf<typeof conversationMessageTypes>;

export const messengerAttachmentTypes = { image: 'image' } as const;

export interface ConversationUser extends AccountNames {
  id: string;
}

/** One picture of a message. */
export interface ConversationAttachment {
  type: ValueOf<typeof messengerAttachmentTypes>;
  url: string;
  previewUrl: string;
  /** Of the full picture, in pixels. */
  width: number;
  height: number;
  /** Of the full picture, in bytes. */
  size: number;
}

/** A message as the platform keeps it. */
export interface PlatformMessage {
  id: string;
  /** None for a picture. */
  text?: string;
  attachments?: ConversationAttachment[];
  /** "YYYY-MM-DD HH:mm:ss", local time. */
  sentOn: string;
  authorId?: string;
  author?: ConversationUser;
  type?: ConversationMessageType;
}

/** A message as the conversation shows it: from the platform, from the hub or made on the phone. */
export interface ConversationMessage extends Omit<PlatformMessage, 'sentOn'> {
  sentOn: Date;
  isSending?: boolean;
  failedToSend?: boolean;
}

export interface Conversation {
  id: string;
  type: ConversationType;
  title?: string;
  pictureUrl?: string;
  /** Staff members and contacts alike. */
  users?: ConversationUser[];
  /** The contact whom the conversation is about. */
  extData?: { mainUserId?: string };
  lastMessage?: PlatformMessage;
  unreadMessageCount?: number;
}

/** A new message as the hub delivers it; the app announces its own ones the same way, without an id. */
export interface ReceivedMessage {
  conversationId: string;
  messageId?: string;
  /** The text. */
  message?: string;
  authorId: string;
  attachments?: ConversationAttachment[];
}

/** Someone started or stopped typing. */
export interface TypingNotice {
  conversationId: string;
  authorId: string;
}
