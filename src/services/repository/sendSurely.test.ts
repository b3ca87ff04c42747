/*
 * Follows a save whose answer got lost up to the notices that the user reads. The send fails with
 * an unknown outcome, `sendSurely` asks `isSaved`, and `showFailure` turns a rejection into
 * notices, which a map keeps by id until they are removed. Each row looks at that map twice, ten
 * faked seconds apart, with the line restored in between.
 */
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { registerAlert, showFailure } from '@/services/notices';
import { PlatformError, RecordGone } from '@/services/PlatformError';

import { type IsSaved, sendSurely } from './sendSurely';

const lost = new PlatformError('', { isOutcomeUnknown: true });
const ended = new PlatformError('', { isOutcomeUnknown: true, isOfEndedSession: true });
const unknown = t(texts.outcomeUnknown);
const failed = t(texts.errorOccurredTryAgain);

const fail = (error: unknown) => async () => {
  throw error;
};

/** What the user reads: after a while, and once the line is back. */
test.each<[string, isCut: boolean, IsSaved, string[], string[]]>([
  ['has been saved', false, async () => true, [], []],
  ['has been saved, once the line is back', true, async () => true, [unknown], []],
  ['has not been saved', false, async () => false, [failed], [failed]],
  ['has not been saved, once the line is back', true, async () => false, [unknown], [failed]],
  ['can not be found', false, async () => undefined, [unknown], [unknown]],
  ['concerns what is gone', false, fail(new RecordGone('Deleted')), ['Deleted'], ['Deleted']],
  ['is of somebody who has signed out by then', true, fail(ended), [unknown], [unknown]],
  ['can not be asked for', false, fail(new PlatformError('Forbidden')), [unknown], [unknown]],
])('a save whose answer is lost %s', async (_, startsCut, isSaved, early, late) => {
  jest.useFakeTimers();
  const notices = new Map<string, string>();
  registerAlert({
    addNotification: ({ id, title }) => notices.set(id, title),
    removeNotification: (id) => notices.delete(id),
  });
  let isCut = startsCut;
  // While the line is cut, the question fails just as the save did. Ten seconds outlast the five
  // that `sendSurely` waits, so the open outcome is on screen before the real one can replace or
  // remove it.
  sendSurely(fail(lost), () => (isCut ? fail(lost)() : isSaved())).catch(showFailure);
  await jest.advanceTimersByTimeAsync(10_000);
  expect([...notices.values()]).toEqual(early);
  isCut = false;
  await jest.advanceTimersByTimeAsync(10_000);
  expect([...notices.values()]).toEqual(late);
  // Once the matter is settled, no timer may be left to ask again.
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
