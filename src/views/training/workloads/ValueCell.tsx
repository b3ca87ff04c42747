/*
 * Shows a text centred on a single line, in a box at least as high as an input of the same size,
 * so that read-only values line up with fields in the same row.
 */
import { StyleSheet, View } from 'react-native';

import { BaseInputHeight, type InputSize } from '@/components/inputs/BaseInput';
import { Typography, type TypographyVariant } from '@/components/theme/Typography';

interface ValueCellProps {
  text: string;
  size: InputSize;
  variant?: TypographyVariant;
}

/** A value of a table that can only be read. */
export const ValueCell = ({ text, size, variant = 'dataxs' }: ValueCellProps) => (
  <View style={[styles.cell, { minHeight: BaseInputHeight[size] }]}>
    <Typography variant={variant} center numberOfLines={1}>
      {text}
    </Typography>
  </View>
);

const styles = StyleSheet.create({ cell: { flex: 1, justifyContent: 'center' } });
