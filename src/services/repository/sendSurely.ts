import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';

/** Where the answer to a save gets lost, `isSaved` looks at what the platform has. Rejects when it was not saved. */
export async function sendSurely(
  send: () => Promise<unknown>,
  isSaved: () => Promise<boolean>,
): Promise<void> {
  try {
    await send();
  } catch (error) {
    if (!isOutcomeUnknown(error)) throw error;
    const found = await isSaved().catch(() => {
      throw error;
    });
    if (!found) throw new PlatformError();
  }
}
