/*
 * Keeps each key behind a prefix: "theme" lies at "storage:theme".
 */
import type { KeyValueStorage } from './keyValueStorage';
import { localItems } from './localItems';

export const keyValueStorage: KeyValueStorage = localItems('storage:');
