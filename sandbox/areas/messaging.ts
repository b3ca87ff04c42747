/*
 * Serves conversations between staff and members: searching, starting and leaving them, writing
 * and reading messages, and keeping unread counts. Lookups run through conversationsHere, which
 * checks the permission and keeps the conversations of this facility that maySee allows;
 * findConversation picks one of those by id, so a hidden one is answered like one that does not
 * exist. Messages go through addMessage to postMessage, and the records sent back are built afresh
 * from the shared world. Unread counts are kept per user id on the conversation, and a missing
 * entry reads as 0.
 */
import { randomUUID } from 'node:crypto';

import { timeText } from '../days';
import type { Call } from '../http/Call';
import { page } from '../http/page';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { postMessage } from '../hubs/conversationMessages';
import type { Attachment, Conversation, Message } from '../world/conversations';
import { permissions } from '../world/permissions';
import type { World } from '../world/World';
import { findCoach, fold } from './contacts';

/** Staff and members are users alike here. */
function userRecord(world: World, userId: string) {
  // Someone found neither among staff nor members still gets a record with blank names, so old
  // conversations and messages can be shown.
  const user = world.staff.find((one) => one.userId === userId) ?? world.memberByUserId.get(userId);
  if (!user) return { id: userId, firstName: '', lastName: '', email: '', pictureUrl: '' };
  const { firstName, lastName, email, pictureUrl } = user;
  return { id: userId, firstName, lastName, email, pictureUrl };
}

const messageRecord = (world: World, { sentOn, ...message }: Message) => ({
  ...message,
  sentOn: timeText(sentOn),
  author: userRecord(world, message.authorId),
});

function conversationRecord({ world, account }: Call, conversation: Conversation) {
  const { id, type, title, userIds, mainUserId, messages, unread } = conversation;
  const lastMessage = messages.at(-1);
  return {
    id,
    type,
    title,
    pictureUrl: '',
    users: userIds.map((userId) => userRecord(world, userId)),
    extData: mainUserId ? { mainUserId } : undefined,
    lastMessage: lastMessage && messageRecord(world, lastMessage),
    unreadMessageCount: unread[account.id] ?? 0,
  };
}

/** Whoever takes part, the member's coach, and those who may see all conversations. */
function maySee(call: Call, { userIds, mainUserId }: Conversation): boolean {
  const { account, world, facility } = call;
  if (userIds.includes(account.id) || call.may(permissions.manageAllConversations)) return true;
  const member = world.memberByUserId.get(mainUserId ?? '');
  // An unknown member has no facilityId, so the comparison fails and findCoach is not reached.
  return member?.facilityId === facility.id && findCoach(world, member)?.userId === account.id;
}

function conversationsHere(call: Call): Conversation[] {
  call.requirePermission(permissions.manageCoach, permissions.manageMemberCoach);
  return call.world.conversations.filter((one) => one.facilityId === call.facility.id && maySee(call, one));
}

function findConversation(call: Call, id: string): Conversation {
  const conversation = conversationsHere(call).find((one) => one.id === id);
  if (!conversation) throw refuse.notFound('Conversation');
  return conversation;
}

function searchConversations(call: Call) {
  const { query, world } = call;
  const userId = query.optionalText('userId');
  // Without a userId the search covers other people's conversations as well, hence the wider
  // permission.
  if (!userId) call.requirePermission(permissions.manageAllConversations);
  const text = fold((query.optionalText('searchText') ?? '').trim());
  // A conversation without messages gets 0 and sorts to the end.
  const lastSentOn = ({ messages }: Conversation) => messages.at(-1)?.sentOn.getTime() ?? 0;
  const found = conversationsHere(call)
    .filter((one) => one.channel === query.text('channel') && (!userId || one.userIds.includes(userId)))
    .filter(
      ({ userIds, title }) =>
        fold(title).includes(text) ||
        userIds.some((id) => {
          const { firstName, lastName, email } = userRecord(world, id);
          // The last name stands on both sides so that either order of names matches: Doe Jane Doe
          // contains both Jane Doe and Doe Jane.
          return fold(`${lastName} ${firstName} ${lastName} ${email}`).includes(text);
        }),
    )
    .sort((a, b) => lastSentOn(b) - lastSentOn(a));
  const { items, totalCount } = page(found, query);
  return { items: items.map((one) => conversationRecord(call, one)), totalCount };
}

function createConversation(call: Call) {
  call.requirePermission(permissions.manageCoach, permissions.manageMemberCoach);
  const { body, world, account, facility } = call;
  const mainUserId = body.record('extData').text('mainUserId');
  // Looks among what the caller may see, so a conversation hidden from them does not stop a new
  // one.
  const existing = conversationsHere(call).find((one) => one.mainUserId === mainUserId);
  if (existing && !body.flag('forceCreation')) return [conversationRecord(call, existing)];
  // The creator is added to users, and the Set keeps them from being listed twice.
  const conversation: Conversation = {
    id: randomUUID(),
    facilityId: facility.id,
    channel: body.text('channel'),
    type: 'Group',
    title: '',
    userIds: [...new Set([...body.texts('users'), account.id])],
    mainUserId,
    messages: [],
    unread: {},
  };
  world.conversations.push(conversation);
  return [conversationRecord(call, conversation)];
}

const addMessage = (
  { world, hubs, account }: Call,
  conversation: Conversation,
  rest: Partial<Message>,
): Message => postMessage(world, hubs, conversation, { authorId: account.id, ...rest });

/** Members without an account, and those who have left for another facility, would never read it. */
function requireReader({ world, facility }: Call, { mainUserId }: Conversation): void {
  const member = world.memberByUserId.get(mainUserId ?? '');
  // A conversation without a main member passes, as there is nobody to check.
  if (mainUserId && (member?.facilityId !== facility.id || !member.username)) {
    throw refuse.invalid('The member can not receive messages.');
  }
}

function createMessage(call: Call) {
  const { body, account, world } = call;
  const conversation = findConversation(call, body.text('conversationId'));
  const text = body.optionalText('text') ?? '';
  const attachments = body.records('attachments').map((one): Attachment => ({
    type: one.text('type'),
    url: one.text('url'),
    previewUrl: one.text('previewUrl'),
    width: one.number('width'),
    height: one.number('height'),
    size: one.number('size'),
  }));
  if (!text && attachments.length === 0) throw refuse.required('text');
  // The refusals come before the first change, so a refused message leaves no participant and no
  // JoinConversation behind.
  requireReader(call, conversation);
  // Someone who may see the conversation without taking part joins by writing. They are added
  // first, then the join is noted, then the text follows, so the history reads in that order.
  if (!conversation.userIds.includes(account.id)) {
    conversation.userIds.push(account.id);
    addMessage(call, conversation, { type: 'JoinConversation' });
  }
  const message = addMessage(call, conversation, { text, attachments });
  call.replies.expect(conversation);
  return messageRecord(world, message);
}

function leaveConversation(call: Call) {
  const conversation = findConversation(call, call.body.text('conversationId'));
  // Being allowed to see a conversation is not enough to leave it.
  if (!conversation.userIds.includes(call.account.id)) throw refuse.notFound('Conversation');
  // Posted while the author still takes part. The unread entry goes last, so that a count raised
  // by this message would go too.
  addMessage(call, conversation, { type: 'LeftConversation' });
  conversation.userIds = conversation.userIds.filter((userId) => userId !== call.account.id);
  delete conversation.unread[call.account.id];
}

export const messagingArea: Area = {
  'GET messenger/v2/conversations/SearchConversations': searchConversations,
  'GET messenger/v2/conversations/GetById': (call) =>
    conversationRecord(call, findConversation(call, call.query.text('id'))),
  'GET messenger/v2/conversations/GetByUserId': (call) =>
    conversationsHere(call)
      .filter((one) => one.userIds.includes(call.query.text('userId')))
      .map((one) => conversationRecord(call, one)),
  'POST messenger/v2/conversations/CreateGroupConversation': createConversation,
  'POST messenger/v2/conversations/Leave': leaveConversation,
  'GET messenger/v2/messages/GetMessages': (call) => {
    const { messages } = findConversation(call, call.query.text('conversationId'));
    // Messages are stored oldest first and paged newest first. The copy matters, as reverse works
    // in place and would turn the stored order round at every read.
    const { items, totalCount } = page([...messages].reverse(), call.query);
    return { items: items.map((message) => messageRecord(call.world, message)), totalCount };
  },
  'POST messenger/v2/messages/CreateMessage': createMessage,
  'PUT messenger/v2/messages/MarkAsRead': (call) => {
    // findConversation is also the access check here: who may not see the conversation gets not
    // found and changes nothing.
    findConversation(call, call.body.text('conversationId')).unread[call.account.id] = 0;
  },
  'PUT messenger/v2/messages/MarkAsUnread': (call) => {
    // Whatever the count was before reading, it comes back as 1: five messages read and then
    // marked unread count as one.
    findConversation(call, call.body.text('conversationId')).unread[call.account.id] = 1;
  },
  'GET messenger/v2/messages/GetUnreadMessageCount': (call) => {
    const counts = conversationsHere(call).map(({ unread }) => unread[call.account.id] ?? 0);
    return [{ unreadMessageCount: counts.reduce((sum, count) => sum + count, 0) }];
  },
  'GET messenger/v2/messages/GetUploadResourcesUrl': (call) => {
    // Called for its refusal alone: no upload address is given out for a conversation the caller
    // may not see.
    findConversation(call, call.query.text('conversationId'));
    return call.query.texts('resources').map((name) => call.uploads.createAddress(decodeURIComponent(name)));
  },
};
