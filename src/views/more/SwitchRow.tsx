/*
 * Lays a label and a switch side by side in one row. The row keeps no state: the switch shows the
 * given value, and a change goes straight to the caller, who has to pass the new value back.
 */
import { StyleSheet, View } from 'react-native';

import { SwitchField } from '@/components/inputs/SwitchField';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';

export interface SwitchRowProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

export function SwitchRow({ label, value, onChange }: SwitchRowProps) {
  return (
    <View style={[LayoutStyles.inline, styles.row]}>
      <Typography style={[LayoutStyles.fullflex, severalLines]}>{label}</Typography>
      <SwitchField accessibilityLabel={label} value={value} onValueChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 64, paddingVertical: 12, paddingHorizontal: 16, gap: 16 },
});
