import type { DropOutRiskLevel, FacilityUserItem } from '@/services/domain/contacts';
import {
  type Conversation,
  type ConversationMessage,
  conversationTypes,
  type ConversationUser,
} from '@/services/domain/messaging';
import type { StaffMember } from '@/services/domain/staff';
import { PictureUtils } from '@/services/PictureUtils';
import { readMessage } from '@/services/realtime/readMessage';
import { TextUtils } from '@/services/TextUtils';

/** One conversation as the list shows it. */
export interface ListedConversation extends Omit<Conversation, 'lastMessage' | 'pictureUrl'> {
  /** The address of a picture, or the one that comes with the app. */
  pictureUrl?: string | number;
  pictureUrlPlaceholderText?: string;
  /** The contact whom the conversation is about, if it is about one. */
  mainUserId?: string;
  userDorLevel?: DropOutRiskLevel;
  userIsNew?: boolean;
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
    showLeaveConversation: users.length > 2 && users.some(({ id }) => id === people.ownId),
    lastMessage: lastMessage && readMessage(lastMessage),
    unreadMessageCount,
  };
}

/** Who or what the conversation is shown as. */
function getFace(conversation: Conversation, people: KnownPeople): Partial<ListedConversation> {
  const mainUser = getConversationMainUser(conversation);
  if (mainUser) {
    const contact = people.contacts.find(({ userId }) => userId === mainUser.id);
    return {
      ...getFaceOfUser(asTheFacilityKnows(mainUser, contact)),
      mainUserId: mainUser.id,
      userDorLevel: contact?.dorLevel,
      userIsNew: contact?.isNew,
    };
  }
  if (conversation.type === conversationTypes.group) return getFaceOfGroup(conversation, people);
  const other = findOther(conversation, people);
  return other ? getFaceOfUser(other) : {};
}

const nameOf = ({ lastName, firstName, email }: ConversationUser) =>
  TextUtils.getUserDisplayName(lastName, firstName, email);

const getFaceOfUser = (user: ConversationUser) => ({
  title: nameOf(user),
  pictureUrl: user.pictureUrl,
  pictureUrlPlaceholderText: TextUtils.getUserPicturePlaceholderText(
    user.lastName,
    user.firstName,
    user.email,
  ),
});

const asTheFacilityKnows = (user: ConversationUser, contact?: FacilityUserItem): ConversationUser => ({
  id: user.id,
  lastName: contact?.lastName || user.lastName,
  firstName: contact?.firstName || user.firstName,
  email: contact?.email || user.email,
  pictureUrl: PictureUtils.getUserPictureUrl(
    contact?.facilityUserPictureUrl,
    contact?.pictureUrl || user.pictureUrl,
  ),
});

function getFaceOfGroup({ title, pictureUrl, users = [] }: Conversation, { ownId }: KnownPeople) {
  const others = users.filter(({ id }) => id !== ownId);
  const name = title || others.map(nameOf).join(', ');
  return {
    title: name,
    pictureUrl: pictureUrl || (require('@/assets/images/group.png') as number),
    pictureUrlPlaceholderText: TextUtils.getUserPicturePlaceholderText(undefined, undefined, name),
  };
}

/** A contact rather than a colleague, a colleague rather than oneself. */
function findOther({ users = [] }: Conversation, { ownId, staffs }: KnownPeople) {
  const staffIds = new Set(staffs.map(({ userId }) => userId));
  const others = users.filter(({ id }) => id !== ownId);
  return others.find(({ id }) => !staffIds.has(id)) ?? others[0];
}
