import { phonePhotos, type PickedPhoto } from '@/device/photos';
import { getId } from '@/services/CommonUtils';
import { type Conversation, messengerChannels } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { MessengerService } from '@/services/realtime/MessengerService';
import { readMessage } from '@/services/realtime/readMessage';
import { requireData } from '@/services/repository/dataOf';
import { findClubCoach } from '@/services/repository/findClubCoach';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { holdSession, savesInTurn } from '@/services/repository/savesInTurn';
import { sendSurely } from '@/services/repository/sendSurely';
import { TextUtils } from '@/services/TextUtils';

import type { Chat } from './Chat';
import type { Member } from './loadMember';
import type { ListedMessage } from './messageList';
import { toAttachment, uploadPhoto } from './photoMessage';

const { coach } = messengerChannels;

/**
 * What is sent in one chat. A message shows at once, and stays until the platform has it or the user deletes it.
 */
export class Outbox {
  /** The photos that have not been put up yet, by message. */
  private readonly photos = new Map<string, PickedPhoto>();
  private readonly inTurn = savesInTurn();
  /** The staff member is new to the conversation, and the live connection knows nothing of that: it must be opened anew. */
  private isUnheard = false;

  constructor(private readonly chat: Chat) {
    chat.onStored = (message) => this.isUnheard && this.joinIn(message);
  }

  readonly sendText = (text: string): void => this.add({ text });

  readonly sendPhoto = (photo: PickedPhoto): void => this.add({ attachments: [toAttachment(photo)] }, photo);

  /** Sends a failed message again, from the step that has failed. */
  readonly retry = (id: string): void => {
    const message = this.find(id);
    if (message?.failedToSend) void this.send(message);
  };

  readonly delete = (id: string): void => {
    this.chat.take({ type: 'deleted', id });
    this.forgetPhoto(id);
  };

  private add(content: Pick<ListedMessage, 'text' | 'attachments'>, photo?: PickedPhoto): void {
    const { user } = RepositoryService.getLoggedStaff();
    const id = getId();
    if (photo) this.photos.set(id, photo);
    void this.send({ ...content, id, authorId: user?.id, sentOn: new Date() });
  }

  private find(id: string): ListedMessage | undefined {
    return this.chat.getCurrent().list.messages.find((message) => message.id === id);
  }

  private async send(message: ListedMessage): Promise<void> {
    const { id } = message;
    this.chat.take({ type: 'sending', message });
    try {
      await this.deliver(id, message.sentAfter !== undefined);
    } catch (error) {
      // What fails before it is sent again leaves open what has become of the try before
      const mayBeStored =
        error instanceof NotReady ? message.sentAfter !== undefined : isOutcomeUnknown(error);
      this.chat.take({ type: 'failed', id, mayBeStored });
      // A message that was refused has its failed mark; a notice tells only of what failed before it was sent
      if (error instanceof NotReady) NotificationService.showGeneralFailure(error.cause);
    }
  }

  /** Delivers one message. Texts go out in their order, without waiting for photos. */
  private async deliver(id: string, mayBeStored: boolean): Promise<void> {
    const requireSession = holdSession();
    const conversation = await this.inTurn('conversation', () => this.requireConversation()).catch(notReady);
    requireSession();
    await this.putUpPhoto(conversation, id).catch(notReady);
    await this.inTurn('message', () => {
      requireSession();
      return this.store(conversation, id, mayBeStored);
    });
  }

  private async putUpPhoto({ id: conversationId }: Conversation, id: string): Promise<void> {
    const photo = this.photos.get(id);
    if (!photo) return;
    const attachments = [await uploadPhoto(conversationId, photo)];
    this.chat.take({ type: 'uploaded', id, attachments });
    this.forgetPhoto(id);
  }

  private async store(conversation: Conversation, id: string, mayBeStored: boolean): Promise<void> {
    if (mayBeStored) await this.chat.loadNewest().catch(stillUnknown);
    const message = this.find(id);
    // The platform had stored it at the first try: loading the newest messages has replaced it
    if (!message) return;

    const { text, attachments, authorId } = message;
    // Set before the request, which may make them one of those who take part although its answer gets lost
    this.isUnheard ||= !conversation.users?.some((user) => user.id === authorId);
    await sendSurely(
      async () => {
        const stored = requireData(
          await RepositoryService.sendConversationMessage(conversation.id, text, attachments),
        );
        this.chat.take({ type: 'stored', id, message: readMessage(stored) });
      },
      async () => {
        await this.chat.loadNewest();
        // It may still be on its way to where it is stored
        return !this.find(id) || undefined;
      },
    );
  }

  private forgetPhoto(id: string): void {
    const photo = this.photos.get(id);
    this.photos.delete(id);
    if (photo) phonePhotos.discard(photo.uri);
  }

  /** Creates one only after an answer that holds none: a second one would hide what was written in the first. */
  private async requireConversation(): Promise<Conversation> {
    const { conversation, failure } = this.chat.getCurrent();
    // In a chat that could not be opened nothing is sent before the list is there, by which it could be found again
    const known = failure ? await this.chat.loadAll() : (conversation ?? (await this.chat.lookUp()));
    if (known) return known;

    const { mainUserId } = this.chat;
    if (!this.chat.getCurrent().member) await this.chat.loadMember();
    const { member } = this.chat.getCurrent();
    if (!mainUserId || !member) throw new PlatformError();
    // The same: the conversation may be there although the answer gets lost
    this.isUnheard = true;
    const created = await createConversation(mainUserId, member);
    this.chat.keep(created);
    return created;
  }

  /** The other screens and the live connection learn of a conversation that is new to the staff member. */
  private joinIn({ text, attachments, authorId = '' }: ListedMessage): void {
    this.isUnheard = false;
    EventAggregatorService.publishMessageReceived({
      conversationId: this.chat.id!,
      attachments,
      authorId,
      message: text,
    });
    void MessengerService.connect(coach);
  }
}

/** Something failed before the message itself was sent. */
class NotReady extends Error {
  constructor(override readonly cause: unknown) {
    super();
  }
}

function notReady(cause: unknown): never {
  throw new NotReady(cause);
}

function stillUnknown(): never {
  throw new PlatformError('', { isOutcomeUnknown: true });
}

async function createConversation(mainUserId: string, member: Member): Promise<Conversation> {
  const users = [mainUserId, ...(await findCoachOfClub(member))];
  const { lastName, firstName, email } = member;
  const keywords = [TextUtils.getUserDisplayName(lastName, firstName, email)];
  const answer = await RepositoryService.createGroupConversation(coach, users, keywords, { mainUserId });
  const created = requireData(answer).find(({ extData }) => extData?.mainUserId === mainUserId);
  if (!created) throw new PlatformError();
  return created;
}

/** The member's coach takes part when that is the one who coaches in the club's name. */
async function findCoachOfClub({ coach: ownCoach }: Member): Promise<string[]> {
  if (!ownCoach?.staffId || !ownCoach.userId) return [];
  const clubCoach = await findClubCoach();
  return clubCoach?.staffId === ownCoach.staffId ? [ownCoach.userId] : [];
}
