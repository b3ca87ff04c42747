import { messengerChannels } from '@/services/domain/messaging';
import { MessengerService } from '@/services/realtime/MessengerService';

const { coach } = messengerChannels;
const pause = 2000;

/** Tells the others that somebody is typing: once at the first keystroke, and once that it is over. */
export class TypingSignal {
  private isOn = false;
  private timer?: ReturnType<typeof setTimeout>;

  keystroke(conversationId: string | undefined): void {
    if (!conversationId) return;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.isOn = false;
      MessengerService.stopTyping(coach, conversationId);
    }, pause);
    if (!this.isOn) MessengerService.startTyping(coach, conversationId);
    this.isOn = true;
  }
}
