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
    borderLeftWidth: 4,
    borderRadius: Theme.borderRadius / 2,
  },
});
