/*
 * Lists, opens and leaves conversations, and reads, sends and marks their messages. The calls that
 * search, list or count by channel add the signed-in facility to it, while opening, sending and
 * marking go by the conversation's id alone. Reading needs GET and marking needs PUT, so these
 * name their method; the calls that create, send or leave give none and rely on the default of
 * `platform.request`. Only a sent message has its answer checked, by `requireMessage`.
 */
import type {
  Conversation,
  ConversationAttachment,
  MessengerChannelName,
  PlatformMessage,
} from '@/services/domain/messaging';
import type { SearchResult } from '@/services/domain/platform';
import { platform, signedIn, url } from '@/services/repository/platform';

export const messagingCalls = {
  /** Without a `userId`: everyone's conversations. */
  searchConversations: (
    channel: MessengerChannelName,
    userId: string | null | undefined,
    searchText: string | undefined,
    from: number,
    to: number,
  ) =>
    platform.request<SearchResult<Conversation>>({
      method: 'get',
      url: url.messenger`/v2/conversations/SearchConversations`,
      query: { channel, facilityId: signedIn.facilityId, searchText, userId, from, to },
    }),

  getConversation: (id: string) =>
    platform.request<Conversation>({
      method: 'get',
      url: url.messenger`/v2/conversations/GetById`,
      query: { id },
    }),

  // Returns a plain array without a range, unlike `searchConversations`, which pages through a
  // `SearchResult`.
  getUserConversations: (channel: MessengerChannelName, userId: string) =>
    platform.request<Conversation[]>({
      method: 'get',
      url: url.messenger`/v2/conversations/GetByUserId`,
      query: { userId, facilityId: signedIn.facilityId, channel },
    }),

  // Answers with an array even though one group is asked for, so the caller has to pick the
  // conversation out of it. `forceCreation` is fixed at true and cannot be chosen from outside.
  createGroupConversation: (
    channel: MessengerChannelName,
    users: string[],
    searchKeywords: string[],
    extData: { mainUserId: string },
  ) =>
    platform.request<Conversation[]>({
      url: url.messenger`/v2/conversations/CreateGroupConversation`,
      body: {
        users,
        facilityId: signedIn.facilityId,
        channel,
        searchKeywords,
        extData,
        forceCreation: true,
      },
    }),

  // The body names no user, so a caller cannot choose here who leaves.
  leaveConversation: (conversationId: string) =>
    platform.request({
      url: url.messenger`/v2/conversations/Leave`,
      body: { conversationId, facilityId: signedIn.facilityId },
    }),

  /** Position 1 is the newest message. */
  getConversationMessages: (
    channel: MessengerChannelName,
    conversationId: string,
    from: number,
    to: number,
  ) =>
    platform.request<SearchResult<PlatformMessage>>({
      method: 'get',
      url: url.messenger`/v2/messages/GetMessages`,
      query: { channel, conversationId, from, to, facilityId: signedIn.facilityId },
    }),

  // `text` and `attachments` are both optional and nothing here insists on one of them; that is up
  // to the caller. The mapper throws if the answer is not a message, so an error does not prove
  // that nothing was sent, and repeating the call may post the text twice.
  sendConversationMessage: (
    conversationId: string,
    text?: string,
    attachments?: ConversationAttachment[],
    extData?: Record<string, string>,
  ) =>
    platform.request<PlatformMessage>({
      url: url.messenger`/v2/messages/CreateMessage`,
      body: { conversationId, text, attachments, extData },
      mapper: requireMessage,
    }),

  // Applies to a whole conversation although the address lies under messages;
  // `markConversationAsUnread` is its counterpart and takes the same body.
  markConversationAsRead: (conversationId: string) =>
    platform.request({
      method: 'put',
      url: url.messenger`/v2/messages/MarkAsRead`,
      body: { conversationId },
    }),

  markConversationAsUnread: (conversationId: string) =>
    platform.request({
      method: 'put',
      url: url.messenger`/v2/messages/MarkAsUnread`,
      body: { conversationId },
    }),

  // The count comes inside a list of entries, so callers have to read `unreadMessageCount` from an
  // entry and be ready for an empty list.
  getUnreadMessagesCount: (channel: MessengerChannelName) =>
    platform.request<{ unreadMessageCount: number }[]>({
      method: 'get',
      url: url.messenger`/v2/messages/GetUnreadMessageCount`,
      query: { channel, facilityId: signedIn.facilityId },
    }),

  /** One signed address for each file name, in their order; the platform wants the names percent-encoded. */
  getUploadResourcesUrl: (conversationId: string, resources: string[]) =>
    platform.request<string[]>({
      method: 'get',
      url: url.messenger`/v2/messages/GetUploadResourcesUrl`,
      query: { conversationId, resources },
    }),
};

/** An answer of another kind leaves open whether the message was kept. */
function requireMessage(answer: PlatformMessage): PlatformMessage {
  // Both fields must be filled: an empty `id` counts as missing, just like an absent one. An
  // answer of null also ends in an error, since reading `id` from it throws.
  if (!answer.id || !answer.sentOn) throw new Error('No message');
  return answer;
}
