import type { Browser } from '@playwright/test';

/** One line of the table. */
export interface Measurement {
  name: string;
  goal?: string;
  /** Says what came out; an error leaves the line without a number. */
  measure(browser: Browser): Promise<string>;
}
