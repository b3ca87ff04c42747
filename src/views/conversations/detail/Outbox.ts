import { phonePhotos, type PickedPhoto } from '@/device/photos';
import { getId } from '@/services/CommonUtils';
import { type Conversation, messengerChannels } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { MessengerService } from '@/services/realtime/MessengerService';
import { readMessage } from '@/services/realtime/readMessage';
import { requireData } from '@/services/repository/dataOf';
import { findClubCoach } from '@/services/repository/findClubCoach';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { holdSession, savesInTurn } from '@/services/repository/savesInTurn';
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
  /** A conversation was created here of which the live connection knows nothing: it must be opened anew. */
  private isUnheard = false;

  constructor(private readonly chat: Chat) {}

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
      const mayBeStored = error instanceof PlatformError && error.isOutcomeUnknown;
      this.chat.take({ type: 'failed', id, mayBeStored });
      // A message that was refused has its failed mark; a notice tells only of what failed before it was sent
      if (error instanceof NotReady) NotificationService.showGeneralFailure(error.cause);
      else if (mayBeStored) void this.chat.loadNewest().catch(LoggingService.error);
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
    if (mayBeStored) await this.chat.loadNewest();
    const message = this.find(id);
    // The platform had stored it at the first try: loading the newest messages has replaced it
    if (!message) return;

    const { text, attachments } = message;
    const stored = requireData(
      await RepositoryService.sendConversationMessage(conversation.id, text, attachments),
    );
    this.chat.take({ type: 'stored', id, message: readMessage(stored) });
    const isStranger = !conversation.users?.some((user) => user.id === message.authorId);
    if (this.isUnheard || isStranger) void this.joinIn(conversation, message);
  }

  private forgetPhoto(id: string): void {
    const photo = this.photos.get(id);
    this.photos.delete(id);
    if (photo) phonePhotos.discard(photo.uri);
  }

  /** Creates one only after an answer that holds none: a second one would hide what was written in the first. */
  private async requireConversation(): Promise<Conversation> {
    const { conversation, hasFailed } = this.chat.getCurrent();
    // In a chat that could not be opened nothing is sent before the list is there, by which it could be found again
    const known = hasFailed ? await this.chat.loadAll() : (conversation ?? (await this.chat.lookUp()));
    if (known) return known;

    const { mainUserId } = this.chat;
    if (!this.chat.getCurrent().member) await this.chat.loadMember();
    const { member } = this.chat.getCurrent();
    if (!mainUserId || !member) throw new PlatformError();
    // Set before the request, which may create the conversation although its answer gets lost
    this.isUnheard = true;
    const created = await createConversation(mainUserId, member);
    this.chat.keep(created);
    return created;
  }

  /** The other screens and the live connection learn of a conversation that is new to the staff member. */
  private async joinIn(conversation: Conversation, message: ListedMessage): Promise<void> {
    this.isUnheard = false;
    const { text, attachments, authorId = '' } = message;
    EventAggregatorService.publishMessageReceived({
      conversationId: conversation.id,
      attachments,
      authorId,
      message: text,
    });
    await MessengerService.connect(coach);
    await Promise.all([this.chat.lookUp(), this.chat.loadNewest()]).catch(LoggingService.error);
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
