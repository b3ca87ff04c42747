import { StyleSheet } from 'react-native';

import { CommonStyles } from '../theme/CommonStyles';
import { Text } from '../theme/Text';

/** Says in the place of the rows that there are none. */
export function EmptyList({ text }: { text: string }) {
  return <Text style={[CommonStyles.listEmptyText, styles.text]}>{text}</Text>;
}

const styles = StyleSheet.create({
  // Where the eye looks for the rows: of the width, as the height of a list's content is that of its rows
  text: { paddingVertical: '40%', textAlign: 'center' },
});
