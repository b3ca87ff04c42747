import { isEqual } from '@/services/isEqual';

import { beforeSaving } from './beforeSaving';
import { holdSession } from './savesInTurn';
import { sendSurely } from './sendSurely';

/** What the platform takes only as a whole. */
export interface WholeRecord<Data, Request> {
  read: () => Promise<Data>;
  write: (data: Data) => Request;
  send: (request: Request) => Promise<unknown>;
}

/**
 * The one way to save a part of what goes out as a whole: it is read right before, `change` is applied to what is there, and
 * the sum is sent, so that nobody undoes what a colleague has saved meanwhile. What has been done already is not sent. Where
 * the answer gets lost, the change is saved if it changes nothing any more. Gives the record with it; rejects when it was
 * not saved, also when `change` throws as it doesn't fit what it finds.
 */
export async function changeRecord<Data, Request>(
  { read, write, send }: WholeRecord<Data, Request>,
  change: (found: Data) => Data | Promise<Data>,
): Promise<Data> {
  const requireSession = holdSession();
  const found = await beforeSaving(read());
  const wanted = await change(found);
  const request = write(wanted);
  if (isEqual(request, write(found))) return wanted;
  requireSession();
  await sendSurely(
    () => send(request),
    async () => {
      const now = await read();
      try {
        return isEqual(write(await change(now)), write(now));
      } catch {
        return false;
      }
    },
  );
  return wanted;
}
