import { useState } from 'react';

import { I18nService } from '@/services/I18nService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { answerOf } from '../answerOf';
import { useClosingAction } from '../useClosingAction';
import { Feedback } from './Feedback';
import { feedbackSubject, writeFeedback } from './feedbackMail';

export function FeedbackContainer({ route }: ScreenProps<MainRoutes, 'feedback'>) {
  const [text, setText] = useState('');
  const [isSending, run] = useClosingAction(route.key);

  async function send(): Promise<void> {
    const mail = writeFeedback(text);
    answerOf(await RepositoryService.sendFeedback(route.params.userId, feedbackSubject, mail));
    NotificationService.showInfo(I18nService.t('S179'));
  }

  return (
    <Feedback text={text} isSending={isSending} onChange={setText} onSend={() => void (text && run(send))} />
  );
}
