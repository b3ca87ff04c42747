import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { CommonStyles } from '../theme/older/CommonStyles';
import { Text } from '../theme/Text';
import { SearchListItemText } from './SearchListItemText';

export interface SearchListItemLayoutProps {
  height: number;
  /** The icon or picture at the start of the row. */
  leading: ReactNode;
  text: string;
  secondLine?: string;
}

/** What the rows of the search lists have in common: a picture, and beside it one or two lines over a separator. */
export function SearchListItemLayout({ height, leading, text, secondLine }: SearchListItemLayoutProps) {
  return (
    <View style={[CommonStyles.listItem, { height }]}>
      <View style={styles.leading}>{leading}</View>
      <View style={[CommonStyles.listItemSeparatorBorder, styles.information]}>
        <SearchListItemText text={text} />
        {!!secondLine && (
          <Text numberOfLines={1} style={CommonStyles.listItemSecondaryInfo}>
            {secondLine}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  leading: { width: 90, alignItems: 'center', justifyContent: 'center' },
  information: { flex: 1, justifyContent: 'center', paddingRight: 16 },
});
