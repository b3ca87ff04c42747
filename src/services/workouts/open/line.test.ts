/*
 * Checks the two queues that a member's requests go through: one that sends only while the workout
 * that was meant still runs, and one for notes and efforts, which name their workout. The table
 * feeds different answers about what runs into the first. The test after it holds every answer
 * back and logs the order in which the sends begin.
 */
import type { IdCr } from '@/services/domain/training';

import { sendToNamed, sendInTurn, whenNamedAreSent, WorkoutOver } from './line';

const [upperBody, lowerBody] = ['1', '2'] as IdCr[];

test.each<[string, meant: IdCr | undefined, runs: IdCr | undefined | Error, isSent: boolean]>([
  ['the workout that was meant runs', upperBody, upperBody, true],
  ['another one runs', upperBody, lowerBody, false],
  ['none runs any more', upperBody, undefined, false],
  ['nobody knows', upperBody, new Error('No connection'), false],
  ['a start where nothing runs', undefined, undefined, true],
  ['a start after somebody else’s', undefined, lowerBody, false],
])('%s', async (_, meant, runs, isSent) => {
  const send = jest.fn().mockResolvedValue('sent');
  const ask = () => (runs instanceof Error ? Promise.reject(runs) : Promise.resolve(runs));
  const sending = sendInTurn('member', meant, ask, send);
  // A failed question passes its own error on; only a known mismatch, none included, becomes
  // WorkoutOver.
  if (isSent) await expect(sending).resolves.toBe('sent');
  else await expect(sending).rejects.toThrow(runs instanceof Error ? runs : WorkoutOver);
  expect(send).toHaveBeenCalledTimes(isSent ? 1 : 0);
});

/** What is given to the line, in that order, and what has gone out when each has been answered. */
test('a marking waits for the ones before, notes for the markings, a closing for everything', async () => {
  const log: string[] = [];
  const answers = new Map<string, () => void>();
  const send = (name: string) => async () => {
    log.push(name);
    await new Promise<void>((resolve) => answers.set(name, resolve));
  };
  const answer = async (name: string) => {
    answers.get(name)!();
    // Pending promise steps run before setImmediate, so the log then holds whatever this answer
    // has set free.
    await new Promise(setImmediate);
    return log.splice(0);
  };
  const toRunning = (name: string, userId = 'member') =>
    sendInTurn(userId, upperBody, () => Promise.resolve(upperBody), send(name));

  void toRunning('mark 1');
  void sendToNamed('member', '1', send('effort 1'));
  void toRunning('mark 2');
  void sendToNamed('member', '1', send('notes 1'));
  const told = whenNamedAreSent('member');
  void toRunning('close').catch(() => {});
  void told.then(() => log.push('all told'));
  void toRunning('mark of another member', 'other');

  await new Promise(setImmediate);
  expect(log.splice(0)).toEqual(['mark 1', 'mark of another member']);
  // Effort 1 waited only for the marking given before it, so it goes out beside mark 2.
  expect(await answer('mark 1')).toEqual(['mark 2', 'effort 1']);
  expect(await answer('mark 2')).toEqual(['close']);
  // Notes 1 shares its place with effort 1, and so waited for that answer although both markings
  // were through.
  expect(await answer('effort 1')).toEqual(['notes 1']);
  expect(await answer('notes 1')).toEqual(['all told']);
});
