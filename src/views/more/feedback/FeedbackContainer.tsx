import { useState } from 'react';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { Feedback } from './Feedback';
import { feedbackSubject, writeFeedback } from './feedbackMail';

/** What was typed and not sent, by who typed it. Leaving asks nothing: it is there at the next opening. */
const unsent = new Map<string, string>();

export function FeedbackContainer({ route }: ScreenProps<MainRoutes, 'feedback'>) {
  const { userId } = route.params;
  const [text, setText] = useState(() => unsent.get(userId) ?? '');
  /** Stays on after a success, while the screen slides away: a second tap would send a second mail. */
  const [isSending, setIsSending] = useState(false);

  const change = (typed: string) => {
    setText(typed);
    unsent.set(userId, typed);
  };

  async function send(): Promise<void> {
    if (!text) return;
    setIsSending(true);
    unsent.delete(userId);
    try {
      const answer = await RepositoryService.sendFeedback(userId, feedbackSubject, writeFeedback(text));
      // Its own words are about mail servers: the user gets the general text
      if (answer.hasErrors()) throw new PlatformError('', answer);
      NotificationService.showInfo(t(texts.feedbackSent));
      NavigationService.goBack(route.key);
    } catch (error) {
      NotificationService.showFailedSave(error);
      change(text);
      setIsSending(false);
    }
  }

  return <Feedback text={text} isSending={isSending} onChange={change} onSend={() => void send()} />;
}
