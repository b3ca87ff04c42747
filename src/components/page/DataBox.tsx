import { StyleSheet, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { Typography } from '../theme/Typography';

export interface DataBoxProps {
  Icon: IconDrawing;
  iconFill?: ColorValue;
  value: string | number;
  label: string;
  style?: StyleProp<ViewStyle>;
}

/** The largest figures that fit into one of four tiles. */
const figuresFor = ({ length }: string) => (length <= 4 ? 'datasmall' : length <= 6 ? 'dataxs' : 'dataxxs');

/** How many letters of a label fit at its usual size on a small phone. */
const MOST_LETTERS = 9;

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
      <Typography variant={figuresFor(String(value))} numberOfLines={1} style={styles.value}>
        {value}
      </Typography>
      <Spacing size={0.5} />
      <Typography
        variant={label.length > MOST_LETTERS ? 'note' : 'caption'}
        color="textSecondary"
        center
        numberOfLines={2}
        style={styles.label}
      >
        {label}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  // The tiles of a row keep one line, whatever the size of their figures.
  value: { lineHeight: 42 },
  label: { lineHeight: 14 },
  tile: { height: 132, paddingHorizontal: 2 },
});
