/*
 * Turns what the messaging API delivers into conversation messages of the app: stored ones keep
 * their fields and get a parsed time, live ones are renamed field by field.
 */
import { getId } from '@/services/CommonUtils';
import type { ConversationMessage, PlatformMessage, ReceivedMessage } from '@/services/domain/messaging';
import { dateFormats } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';

/**
 * Without a readable time the message counts as sent now.
 */
export const readMessage = (message: PlatformMessage): ConversationMessage => ({
  ...message,
  sentOn: readApiDate(message.sentOn, dateFormats.apiDateTime) ?? new Date(),
});

/** A live message comes without a time: it is sent now. */
export const readLiveMessage = ({
  messageId = getId(),
  message,
  authorId,
  attachments,
}: ReceivedMessage): ConversationMessage => ({
  id: messageId,
  text: message,
  authorId,
  attachments,
  sentOn: new Date(),
});
