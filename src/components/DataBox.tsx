/*
 * Draws an icon, a figure and a caption below one another in a tile of fixed height. It keeps no
 * state; everything comes from the props.
 */
import { StyleSheet, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { LayoutStyles } from './theme/LayoutStyles';
import { Spacing } from './theme/Spacing';
import { Typography } from './theme/Typography';

export interface DataBoxProps {
  Icon: IconDrawing;
  iconFill?: ColorValue;
  /**
   * Shown as given, without number formatting; a zero appears as 0. A long figure shrinks to stay
   * on its one line.
   */
  value: string | number;
  label: string;
  /**
   * Applied last, so it can override the tile's own height and padding.
   */
  style?: StyleProp<ViewStyle>;
}

/** A tile with one figure, made to stand in a row of others. */
export function DataBox({ Icon, iconFill, value, label, style }: DataBoxProps) {
  return (
    <View
      style={[
        LayoutStyles.fullflex,
        LayoutStyles.contentCenter,
        LayoutStyles.rounded,
        LayoutStyles.backgroundPaper,
        styles.tile,
        style,
      ]}
    >
      <Icon size={24} color={iconFill} />
      <Spacing size={2} />
      <Typography variant="datasmall" numberOfLines={1} adjustsFontSizeToFit>
        {value}
      </Typography>
      <Spacing size={0.5} />
      <Typography variant="caption" color="textSecondary" center numberOfLines={1}>
        {label}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { height: 132, paddingHorizontal: 4 },
});
