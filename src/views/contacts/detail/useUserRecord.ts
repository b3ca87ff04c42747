import type { RecordView } from '@/services/records/OpenRecord';
import { useRecord } from '@/services/records/useRecord';

/**
 * What is kept under the id of the contact's user, which comes with the contact itself: as long as it is not known,
 * the record is on its way.
 */
export function useUserRecord<Data>(
  what: string,
  userId: string | undefined,
  load: (userId: string) => Promise<Data>,
): RecordView<Data> {
  return useRecord(`${what} ${userId}`, () => (userId ? load(userId) : new Promise<Data>(() => {})));
}
