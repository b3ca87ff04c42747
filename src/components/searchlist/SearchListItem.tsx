import { StyleSheet, View } from 'react-native';

import { Divider } from '../page/Divider';
import { SearchListItemText } from './SearchListItemText';

export interface SearchListItemProps {
  name?: string;
  italic?: boolean;
}

/** A search-list row with a plain text. */
export function SearchListItem({ name, italic = false }: SearchListItemProps) {
  return (
    <View style={styles.row}>
      <View style={styles.text}>
        <SearchListItemText text={name} style={italic && styles.italic} />
      </View>
      <Divider />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 56 },
  text: { flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  // A cut of its own: Android would slant a letter of its own typeface
  italic: { fontFamily: 'AcuminPro-Italic' },
});
