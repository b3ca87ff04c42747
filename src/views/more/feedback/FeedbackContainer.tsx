import { useState } from 'react';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { useDraft } from '@/services/records/useDraft';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { Feedback } from './Feedback';
import { feedbackSubject, writeFeedback } from './feedbackMail';

const blank = { text: '' };

export function FeedbackContainer({ route }: ScreenProps<MainRoutes, 'feedback'>) {
  /** Nor can it be sent again while the screen slides away. */
  const [isSent, setIsSent] = useState(false);
  const { fields, isSaving, change, save } = useDraft(blank, async ({ text }) => {
    const mail = writeFeedback(text);
    const response = await RepositoryService.sendFeedback(route.params.userId, feedbackSubject, mail);
    if (response.hasErrors()) throw new PlatformError('', response);
    setIsSent(true);
    NotificationService.showInfo(t(texts.feedbackSent));
  });

  const send = async () => {
    if (fields.text && (await save())) NavigationService.goBack(route.key);
  };

  return (
    <Feedback
      text={fields.text}
      isSending={isSaving || isSent}
      onChange={(text) => change({ text })}
      onSend={() => void send()}
    />
  );
}
