/*
 * Checks with short real waits that tasks of one key run in turn while another key runs beside
 * them.
 */
import { serialiseByKey } from './serialiseByKey';

it('saves one record after another, whatever becomes of the earlier save, and others beside it', async () => {
  const log: string[] = [];
  const inTurn = serialiseByKey();
  const save =
    (name: string, duration: number, fails = false) =>
    async () => {
      log.push(`${name} starts`);
      await new Promise((resolve) => setTimeout(resolve, duration));
      log.push(`${name} ends`);
      if (fails) throw new Error(name);
      return name;
    };

  const results = await Promise.allSettled([
    inTurn('a', save('a1', 20, true)),
    inTurn('a', save('a2', 1)),
    inTurn('b', save('b1', 5)),
  ]);

  // b1 needs 5 ms and ends within the 20 ms of a1; a2 waits for a1 and starts even though a1
  // rejects.
  expect(log).toEqual(['a1 starts', 'b1 starts', 'b1 ends', 'a1 ends', 'a2 starts', 'a2 ends']);
  expect(results.map(({ status }) => status)).toEqual(['rejected', 'fulfilled', 'fulfilled']);
});
