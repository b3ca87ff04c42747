import { useRef, useState } from 'react';

import { NotificationService } from '@/services/notifications/NotificationService';

/**
 * Whether the form is being sent, and the way to send it. It goes once: some keyboards report Enter twice before the
 * form can be drawn as busy.
 */
export function useSubmission(startsBusy = false) {
  const [submitting, setSubmitting] = useState(startsBusy);
  const isRunning = useRef(false);

  async function submit(send: () => Promise<void>): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setSubmitting(true);
    try {
      await send();
    } catch (error) {
      NotificationService.showFailure(error);
    } finally {
      isRunning.current = false;
      setSubmitting(false);
    }
  }

  return [submitting, submit] as const;
}
