import { StyleSheet } from 'react-native';

import { Theme } from '../theme/Theme';

/** What the cards of all activities share. */
export const cardStyles = StyleSheet.create({
  frame: { marginHorizontal: 16, marginBottom: 8, borderRadius: Theme.borderRadius / 2 },
  card: {
    justifyContent: 'center',
    minHeight: 96,
    paddingVertical: 8,
    paddingRight: 12,
    borderRadius: Theme.borderRadius / 2,
    overflow: 'hidden',
  },
  colorBar: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 4 },
});
