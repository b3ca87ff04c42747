import type { FacilityUserItem } from '@/services/domain/contacts';
import {
  type Conversation,
  type ConversationMessage,
  conversationTypes,
  type ConversationUser,
} from '@/services/domain/messaging';
import { type Person, toPerson } from '@/services/domain/person';
import type { StaffMember } from '@/services/domain/staff';
import { readMessage } from '@/services/realtime/readMessage';

/** One conversation as the list shows it. */
export interface ListedConversation extends Omit<Conversation, 'lastMessage'> {
  /** Who or what it is shown as. */
  person: Person;
  /** The contact whom the conversation is about, if it is about one. */
  mainUserId?: string;
  showLeaveConversation: boolean;
  lastMessage?: ConversationMessage;
  unreadMessageCount: number;
}

/** What is known of the people who take part. */
export interface KnownPeople {
  ownId?: string;
  contacts: FacilityUserItem[];
  staffs: StaffMember[];
}

export const getConversationMainUser = ({ users, extData }: Conversation): ConversationUser | undefined =>
  users?.find(({ id }) => id === extData?.mainUserId);

/** Whether only the list of the staff tells whom the conversation is with. */
export const isWithSomebody = (conversation: Conversation): boolean =>
  conversation.type !== conversationTypes.group && !getConversationMainUser(conversation);

export function getConversationInfo(conversation: Conversation, people: KnownPeople): ListedConversation {
  const { users = [], lastMessage, unreadMessageCount = 0 } = conversation;
  return {
    ...conversation,
    ...getFace(conversation, people),
    // Whoever coaches the member has to stay: where there is none, nobody can tell who may go
    showLeaveConversation:
      !!getConversationMainUser(conversation) &&
      users.length > 2 &&
      users.some(({ id }) => id === people.ownId),
    lastMessage: lastMessage && readMessage(lastMessage),
    unreadMessageCount,
  };
}

function getFace(
  conversation: Conversation,
  people: KnownPeople,
): Pick<ListedConversation, 'person' | 'mainUserId'> {
  const mainUser = getConversationMainUser(conversation);
  if (mainUser) {
    const contact = people.contacts.find(({ userId }) => userId === mainUser.id);
    return { person: asTheFacilityKnows(mainUser, contact), mainUserId: mainUser.id };
  }
  if (conversation.type === conversationTypes.group) return { person: getFaceOfGroup(conversation, people) };
  return {
    person: toPerson(findOther(conversation, people) ?? { ...conversation, fullName: conversation.title }),
  };
}

const asTheFacilityKnows = (user: ConversationUser, contact?: FacilityUserItem): Person =>
  toPerson({
    ...contact,
    lastName: contact?.lastName || user.lastName,
    firstName: contact?.firstName || user.firstName,
    email: contact?.email || user.email,
    pictureUrl: contact?.pictureUrl || user.pictureUrl,
  });

function getFaceOfGroup({ title, pictureUrl, users = [] }: Conversation, { ownId }: KnownPeople): Person {
  const others = users.filter(({ id }) => id !== ownId);
  return toPerson({
    fullName: title || others.map((user) => toPerson(user).name).join(', '),
    pictureUrl: pictureUrl || (require('@/assets/images/group.png') as number),
  });
}

/** The other side of a conversation: a contact if one takes part, else a colleague. */
function findOther({ users = [] }: Conversation, { ownId, staffs }: KnownPeople) {
  const staffIds = new Set(staffs.map(({ userId }) => userId));
  const others = users.filter(({ id }) => id !== ownId);
  return others.find(({ id }) => !staffIds.has(id)) ?? others[0];
}
