const WAIT_MS = 500;

export type DebouncedByKey<Args extends [key: string, ...rest: unknown[]]> = ((...args: Args) => void) & {
  /** Runs what is still waiting, at once: on leaving a screen, so that no tap is lost. */
  flush(): void;
  /** Forgets what waits under the key. */
  cancel(key: string): void;
};

/**
 * A debounce of its own for each key (the first argument): repeated taps on one row act once, with the last
 * arguments, and taps on other rows are never swallowed.
 */
export function debounceByKey<Args extends [key: string, ...rest: unknown[]]>(
  run: (...args: Args) => void,
): DebouncedByKey<Args> {
  const waiting = new Map<string, { timer: ReturnType<typeof setTimeout>; args: Args }>();

  const cancel = (key: string) => {
    clearTimeout(waiting.get(key)?.timer);
    waiting.delete(key);
  };

  const act = (key: string) => {
    const entry = waiting.get(key);
    cancel(key);
    if (entry) run(...entry.args);
  };

  const debounced = (...args: Args) => {
    const [key] = args;
    cancel(key);
    waiting.set(key, { timer: setTimeout(() => act(key), WAIT_MS), args });
  };

  return Object.assign(debounced, { flush: () => [...waiting.keys()].forEach(act), cancel });
}
