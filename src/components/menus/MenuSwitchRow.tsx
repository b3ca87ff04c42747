/*
 * Puts a label beside a switch and uses the same text as the switch's accessible name. The owner
 * holds the value; a change is only passed on.
 */
import { StyleSheet, View } from 'react-native';

import { SwitchField } from '../inputs/SwitchField';
import { LayoutStyles } from '../theme/LayoutStyles';
import { severalLines, Typography } from '../theme/Typography';

interface MenuSwitchRowProps {
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
}

/** A filter that is on or off. */
export function MenuSwitchRow({ label, value, onValueChange }: MenuSwitchRowProps) {
  return (
    <View style={[LayoutStyles.inline, LayoutStyles.horizontalSpacing, styles.row]}>
      <Typography style={[LayoutStyles.fullflex, severalLines]}>{label}</Typography>
      <SwitchField accessibilityLabel={label} value={value} onValueChange={onValueChange} />
    </View>
  );
}

/**
 * A least height, so a label that wraps can make the row taller.
 */
const styles = StyleSheet.create({
  row: { minHeight: 56, gap: 8 },
});
