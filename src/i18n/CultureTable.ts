import type { enGB } from './en-GB';

/**
 * The texts of a culture: exactly those of the British English table, but for the `Missing` ones, which show that
 * table's text. Another missing row, one too many or a mistyped key does not compile.
 */
export type CultureTable<Missing extends keyof typeof enGB = never> = Record<
  Exclude<keyof typeof enGB, Missing>,
  string
>;
