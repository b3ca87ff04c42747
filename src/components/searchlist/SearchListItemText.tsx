/*
 * Draws the main text of a list row, cut off after two lines. The style handed in comes last, so
 * it wins over the shared ones.
 */
import { type StyleProp, type TextStyle } from 'react-native';

import { CommonStyles } from '../theme/older/CommonStyles';
import { Text } from '../theme/Text';
import { severalLines } from '../theme/Typography';

export interface SearchListItemTextProps {
  text?: string;
  style?: StyleProp<TextStyle>;
}

/** The main text of a row. */
export function SearchListItemText({ text, style }: SearchListItemTextProps) {
  return (
    <Text numberOfLines={2} style={[CommonStyles.listItemPrimaryInfo, severalLines, style]}>
      {text}
    </Text>
  );
}
