/*
 * Answers undefined in a browser, the same as for unknown insets.
 */
import type { SafeArea } from './safeArea';

export const getSafeArea = (): SafeArea | undefined => undefined;
