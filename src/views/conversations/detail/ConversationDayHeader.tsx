import { StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { Typography } from '@/components/theme/Typography';

/** Stands above the first message of a day. */
export function ConversationDayHeader({ text }: { text: string }) {
  return (
    <View role="listitem" style={styles.pill}>
      <Typography variant="callout" role="heading" style={styles.text}>
        {text}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    marginTop: 20,
    marginBottom: 10,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderRadius: 12,
    backgroundColor: Colors.conversationDayBackground,
  },
  text: { fontSize: 11, marginBottom: 0, color: Colors.light },
});
