/*
 * Draws a row with a coloured dot beside the name. Both props are plain strings, so memo can skip
 * the redraw while their values stay the same.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { SearchListItemLayout } from './SearchListItemLayout';

export interface SearchListTaskTypeItemProps {
  name: string;
  color: string;
}

export const SearchListTaskTypeItem = memo(function SearchListTaskTypeItem({
  name,
  color,
}: SearchListTaskTypeItemProps) {
  return (
    <SearchListItemLayout
      height={66}
      leading={<View style={[styles.dot, { backgroundColor: color }]} />}
      text={name}
    />
  );
});

/**
 * A radius of 15, half of the side of 30, makes the square a circle.
 */
const styles = StyleSheet.create({
  dot: { width: 30, height: 30, borderRadius: 15 },
});
