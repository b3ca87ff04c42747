/*
 * Lets the member of a conversation answer after two timed steps, reading and typing, and posts
 * the answer through postMessage. A single map holds at most one running timer per conversation,
 * so a newer message starts the wait over, and close cancels whatever still waits.
 */
import type { Conversation } from '../world/conversations';
import { answerTo } from '../world/smallTalk';
import type { World } from '../world/World';
import { postMessage } from './conversationMessages';
import type { Hubs } from './Hubs';

/** In milliseconds: how long a member takes to begin an answer, and how long to write it. */
export interface ReplyPace {
  wait: number;
  typing: number;
}

/** Members read what staff write to them, think for a while, and answer once to several messages. */
export class MemberReplies {
  private readonly timers = new Map<string, NodeJS.Timeout>();
  private answered = 0;

  constructor(
    private readonly world: World,
    private readonly hubs: Hubs,
    private readonly pace: ReplyPace | null,
  ) {}

  expect(conversation: Conversation): void {
    const { pace } = this;
    const memberId = conversation.mainUserId;
    if (!pace || !memberId || !conversation.userIds.includes(memberId)) return;
    const signal = (method: 'StartTyping' | 'StopTyping') =>
      this.hubs.tell(conversation, method, { authorId: memberId });
    // The running timer may stand for the wait or for the typing; the signal goes out in both
    // cases, so no typing sign is left on.
    if (this.timers.has(conversation.id)) signal('StopTyping');
    this.after(conversation, pace.wait, () => {
      conversation.unread[memberId] = 0;
      signal('StartTyping');
      this.after(conversation, pace.typing, () => {
        // Removed before the answer is posted, so that the next expect finds nothing pending.
        this.timers.delete(conversation.id);
        signal('StopTyping');
        const text = answerTo(conversation.messages.at(-1)?.text ?? '', this.answered);
        this.answered += 1;
        postMessage(this.world, this.hubs, conversation, { authorId: memberId, text });
      });
    });
  }

  close(): void {
    for (const timer of this.timers.values()) clearTimeout(timer);
    this.timers.clear();
  }

  private after({ id }: Conversation, time: number, action: () => void): void {
    // Clearing an unknown or already fired timer does nothing, so the first call needs no check.
    clearTimeout(this.timers.get(id));
    this.timers.set(id, setTimeout(action, time));
  }
}
