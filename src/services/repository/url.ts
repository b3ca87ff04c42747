/** A complete address: only the builders of `url` (in platform.ts) make one, so that no raw text gets into a path. */
export type PlatformUrl = string & { readonly madeBy: 'url' };

type QueryValue = string | number | boolean | null | undefined;
export type Query = Record<string, QueryValue | readonly QueryValue[]>;

/** "." and ".." would climb in the path even when percent-encoded; encoded twice they are plain unknown ids. */
const encodeSegment = (value: string | number) =>
  encodeURIComponent(value).replace(/^\.{1,2}$/, (dots) => '%252E'.repeat(dots.length));

/** A template tag: the text stands as written, every value becomes one path segment. */
export const encodePath = (texts: TemplateStringsArray, ...values: (string | number)[]) =>
  String.raw({ raw: texts }, ...values.map(encodeSegment));

/** Lists go as the key repeated once per value; absent and null values are left out. */
export function addQuery(url: string, query: Query): string {
  const pairs = Object.entries(query).flatMap(([key, values]) =>
    [values]
      .flat()
      .filter((value) => value != null)
      .map((value) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`),
  );
  return [url, pairs.join('&')].filter(Boolean).join('?');
}
