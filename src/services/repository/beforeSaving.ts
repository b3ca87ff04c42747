import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';

/**
 * Asks for what must be known before anything is sent. Without an answer nothing was saved, so that nobody has to wonder
 * whether it was.
 */
export async function beforeSaving<Answer>(question: Promise<Answer>): Promise<Answer> {
  try {
    return await question;
  } catch (error) {
    if (!(error instanceof PlatformError && isOutcomeUnknown(error))) throw error;
    const { message, field, isOfEndedSession } = error;
    throw new PlatformError(message, { field, isOfEndedSession });
  }
}
