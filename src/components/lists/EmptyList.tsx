import { StyleSheet, View } from 'react-native';

import { severalLines, Typography } from '../theme/Typography';

/** Says in the place of the rows that there are none. */
export function EmptyList({ text }: { text: string }) {
  return (
    <View style={styles.place}>
      <Typography center style={severalLines}>
        {text}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  // The text stands where the rows would be. In percent of the width, as an empty list has no height of its own
  place: { paddingVertical: '40%', paddingHorizontal: 16 },
});
