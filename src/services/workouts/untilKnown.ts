import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { holdSession } from '@/services/repository/savesInTurn';

/**
 * Waits for a save whose answer got lost until somebody knows what has become of it. Meanwhile the user hears that nobody
 * does. Rejects when it was not saved, or when nobody will ever know.
 */
export async function untilKnown(save: Promise<unknown>): Promise<void> {
  const requireSession = holdSession();
  try {
    await save;
  } catch (error) {
    const answer = error instanceof PlatformError && error.isSavedAfterAll;
    if (!answer) throw error;
    const takeBackNotice = NotificationService.showGeneralFailure(error);
    const isSaved = await answer;
    takeBackNotice();
    requireSession();
    if (!isSaved) throw isSaved === false ? new PlatformError() : error;
  }
}
