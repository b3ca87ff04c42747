import type { KeyValueStorage } from './keyValueStorage';
import { localItems } from './localItems';

/** A browser has no place that its owner's other scripts cannot read; this is for development and tests only. */
export const secureStorage: Omit<KeyValueStorage, 'getAllKeys'> = localItems('secure:');
