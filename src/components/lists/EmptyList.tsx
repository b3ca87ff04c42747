import { StyleSheet, View } from 'react-native';

import { CommonStyles } from '../theme/CommonStyles';
import { Text } from '../theme/Text';

/** Says in the place of the rows that there are none. */
export function EmptyList({ text }: { text: string }) {
  return (
    <View style={styles.place}>
      <Text style={[CommonStyles.listEmptyText, styles.text]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Where the eye looks for the rows: of the width, as the height of a list's content is that of its rows
  place: { paddingVertical: '40%' },
  text: { textAlign: 'center' },
});
