import type { KeyValueStorage } from './keyValueStorage';

/** Browser only: a storage of its own among the page's local items, whose names begin with the prefix. */
export function localItems(prefix: string): KeyValueStorage {
  return {
    getItem: async (key) => localStorage.getItem(prefix + key),
    setItem: async (key, value) => localStorage.setItem(prefix + key, value),
    removeItem: async (key) => localStorage.removeItem(prefix + key),
    getAllKeys: async () =>
      Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? '')
        .filter((name) => name.startsWith(prefix))
        .map((name) => name.slice(prefix.length)),
  };
}
