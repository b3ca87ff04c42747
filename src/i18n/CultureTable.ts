import type { enGB } from './en-GB';

type Key = keyof typeof enGB;
type Untranslated = (typeof untranslated)[number];

/** New texts that wait for their translation: until then every culture shows the British one. */
export const untranslated = [] as const satisfies readonly Key[];

/**
 * The texts of a culture: exactly those of the British English table, but for the `Missing` ones, which show that
 * table's text. Another missing row, one too many or a mistyped key does not compile.
 */
export type CultureTable<Missing extends Key = never> = Record<Exclude<Key, Missing | Untranslated>, string> &
  Partial<Record<Untranslated, string>>;
