import { StyleSheet } from 'react-native';

import { Colors } from './Colors';
import { FontWeights } from '../Typography';

/**
 * Fields drawn as a line. They are apart from `CommonStyles`, whose many styles the sign-in form, the first thing to
 * be drawn, would have to wait for.
 */
export const lineInputStyles = StyleSheet.create({
  textInputTransparent: {
    fontSize: 15,
    fontWeight: FontWeights.Regular,
    color: Colors.primary,
    height: 42,
    borderBottomWidth: 1,
    borderBottomColor: Colors.textInputBorder,
  },
  textInputTransparentSelected: { borderBottomColor: Colors.textInputBorderSelected },
});
