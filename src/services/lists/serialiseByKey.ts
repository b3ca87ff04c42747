/**
 * Runs the tasks of one key one after another, in the order in which they were given: two saves of one record
 * never overtake each other. Tasks of different keys run side by side, and a failed one stops none.
 */
export function serialiseByKey() {
  const lastOfKey = new Map<string, Promise<unknown>>();

  const inTurn = <Result>(key: string, task: () => Promise<Result>): Promise<Result> => {
    const before = lastOfKey.get(key) ?? Promise.resolve();
    const own = before.then(task, task);
    lastOfKey.set(key, own);

    const forget = () => {
      if (lastOfKey.get(key) === own) lastOfKey.delete(key);
    };
    own.then(forget, forget);
    return own;
  };

  /** Resolves when all tasks given so far have ended, well or badly; with a key, those of that key. */
  const whenIdle = async (key?: string): Promise<void> =>
    void (await Promise.allSettled(key === undefined ? lastOfKey.values() : [lastOfKey.get(key)]));

  return Object.assign(inTurn, { whenIdle });
}
