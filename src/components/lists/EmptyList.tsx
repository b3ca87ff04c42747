import { StyleSheet, View } from 'react-native';

import { CommonStyles } from '../theme/older/CommonStyles';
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
  // The text stands where the rows would be. In percent of the width, as an empty list has no height of its own
  place: { paddingVertical: '40%' },
  text: { textAlign: 'center' },
});
