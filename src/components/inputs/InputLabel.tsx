import { Platform, type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { DeviceUtils } from '@/services/DeviceUtils';

import type { InputSize } from './BaseInput';
import { Typography } from '../theme/Typography';

/** The space between the label and the value of a field, by size. */
export const labelGaps: Partial<Record<InputSize, number>> = { m: 4, s: DeviceUtils.isiOS() ? 2 : 0 };

export interface InputLabelProps {
  label?: string;
  style?: StyleProp<TextStyle>;
}

/** The small caption above the value of an input. */
export function InputLabel({ label, style }: InputLabelProps) {
  if (!label) return null;
  return (
    <Typography variant="caption" color="textSecondary" numberOfLines={1} style={[styles.label, style]}>
      {label}
    </Typography>
  );
}

const styles = StyleSheet.create({
  label: {
    marginTop: DeviceUtils.isiOS() ? 4 : 0,
    // Android's own lines are taller than their letters: the label is drawn into the space around it.
    ...(Platform.OS === 'android' && { marginVertical: -2 }),
  },
});
