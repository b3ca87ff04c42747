import { randomUUID } from 'expo-crypto';

/** A new random UUID of version 4. */
export const randomId = (): string => randomUUID();
