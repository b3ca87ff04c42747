import type { RecordView } from './OpenRecord';
import { PAGE_AGE_MS, useRecord } from './useRecord';

/**
 * What is kept under the id of a contact's user, which may come with the contact itself: as long as it is not known, the
 * record is on its way.
 */
export function useUserRecord<Data>(
  what: string,
  userId: string | undefined,
  load: (userId: string) => Promise<Data>,
): RecordView<Data> {
  return useRecord(`${what} ${userId}`, userId ? () => load(userId) : undefined, PAGE_AGE_MS);
}
