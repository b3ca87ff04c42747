/** The options of a filter menu by their ids, in the order in which they are shown. */
export type FiltersOptions = Record<string, FilterOption>;

export interface FilterOption {
  label: string;
  /** The second level: what can be chosen once this option is. */
  items?: Record<string, { label: string }>;
}

/** What is marked in the panel; it outlives the panel. */
export interface LocalFilters {
  options: string[];
  /** The chosen second-level item. */
  item?: string;
}

/** Two levels, when every option has a second one. */
export const hasSecondaryFilters = (options: FiltersOptions): boolean =>
  Object.values(options).every(({ items }) => items);

/** The option that holds the second-level item; the last one, should several do. */
export const findOptionOfItem = (options: FiltersOptions, itemId: string): string | undefined =>
  Object.entries(options).findLast(([, { items }]) => items?.[itemId])?.[0];

/** The labels of the reported ids, in the order of the alphabet. */
export function getSelectedLabels(options: FiltersOptions, selected: string[]): string {
  const labelled = hasSecondaryFilters(options)
    ? Object.values(options).map(({ items = {} }) => items)
    : [options];

  return selected
    .map((id) => labelled.find((level) => level[id])?.[id]?.label)
    .filter((label) => label !== undefined)
    .sort()
    .join(', ');
}
