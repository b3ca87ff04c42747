/*
 * Draws one search row with a name and a divider, at a height that doesn't depend on the text.
 */
import { StyleSheet, Text, View } from 'react-native';

import { Divider } from './Divider';
import { CommonStyles } from './theme/CommonStyles';

export interface SearchListItemProps {
  /**
   * Cut off after two lines. Without a name the row keeps its place and its divider.
   */
  name?: string;
  italic?: boolean;
}

/** A search-list row with a plain text. */
export function SearchListItem({ name, italic = false }: SearchListItemProps) {
  return (
    <View style={styles.row}>
      <View style={styles.text}>
        <Text numberOfLines={2} style={[CommonStyles.listItemPrimaryInfo, italic && styles.italic]}>
          {name}
        </Text>
      </View>
      <Divider />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 56 },
  text: { flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  italic: { fontStyle: 'italic' },
});
