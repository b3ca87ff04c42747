interface Entry {
  value: unknown;
  expiresAt: number;
}

const mostEntries = 500;

/**
 * The least recently used entry comes first, as a map keeps its keys in the order of their writing. Lifetimes follow
 * the wall clock: the timers of a sleeping phone stand still.
 */
const entries = new Map<string, Entry>();

function findLive(key: string): Entry | undefined {
  const entry = entries.get(key);
  if (entry && entry.expiresAt <= Date.now()) {
    entries.delete(key);
    return undefined;
  }
  return entry;
}

/** Replies of the platform that rarely change, and large records on their way from one screen to the next. */
export const CacheService = {
  get<Value>(key: string): Value | undefined {
    const entry = findLive(key);
    if (!entry) return undefined;
    entries.delete(key);
    entries.set(key, entry);
    return entry.value as Value;
  },

  /** Without a lifetime the value stays until it is deleted, replaced or pushed out. */
  set(key: string, value: unknown, lifetimeMsec?: number): boolean {
    entries.delete(key);
    entries.set(key, { value, expiresAt: lifetimeMsec ? Date.now() + lifetimeMsec : Infinity });
    for (const oldest of entries.keys()) {
      if (entries.size <= mostEntries) break;
      entries.delete(oldest);
    }
    return true;
  },

  delete(key: string): boolean {
    entries.delete(key);
    return true;
  },

  has: (key: string): boolean => findLive(key) !== undefined,

  clear(): boolean {
    entries.clear();
    return true;
  },

  keys: (): string[] => [...entries.keys()].filter(findLive),
};
