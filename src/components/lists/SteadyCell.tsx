import { Children, isValidElement, memo, type ReactNode } from 'react';
import { type CellRendererProps, View, type ViewProps } from 'react-native';

import { ErrorBoundary } from '../status/ErrorBoundary';

/**
 * The place of one row in a long list, which stays empty when the row can't be drawn. Lists draw all their rows anew
 * whenever some come or go; this passes that on only to a row whose own properties have changed.
 */
export const SteadyCell = memo(function SteadyCell({
  cellKey: _cellKey,
  index: _index,
  item,
  children,
  ...view
}: CellRendererProps<unknown> & ViewProps) {
  return (
    <View {...view}>
      <ErrorBoundary record={item}>{children}</ErrorBoundary>
    </View>
  );
}, holdsTheSame);

function holdsTheSame(before: { children: ReactNode }, after: { children: ReactNode }): boolean {
  const old = Children.toArray(before.children);
  const fresh = Children.toArray(after.children);
  return old.length === fresh.length && old.every((child, index) => isSameElement(child, fresh[index]));
}

function isSameElement(before: ReactNode, after: ReactNode): boolean {
  if (!isValidElement<object>(before) || !isValidElement<object>(after)) return before === after;
  return before.type === after.type && before.key === after.key && haveSameValues(before.props, after.props);
}

function haveSameValues(before: object, after: object): boolean {
  const values = Object.entries(before);
  return (
    values.length === Object.keys(after).length &&
    values.every(([name, value]) => Object.is(value, Reflect.get(after, name)))
  );
}
