/*
 * Lays out a label and a switch in one row and leaves the value to the parent. The label is used
 * twice, as the text and as the accessible name of the switch, which would otherwise have none
 * from this row.
 */
import { StyleSheet, View } from 'react-native';

import { SwitchField } from '@/components/inputs/SwitchField';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Text } from '@/components/theme/Text';

interface MenuSwitchRowProps {
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
}

/** A filter that is on or off. */
export function MenuSwitchRow({ label, value, onValueChange }: MenuSwitchRowProps) {
  return (
    <View style={[LayoutStyles.inline, LayoutStyles.horizontalSpacing, styles.row]}>
      <Text style={CommonStyles.itemLabel}>{label}</Text>
      <SwitchField accessibilityLabel={label} value={value} onValueChange={onValueChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 50, gap: 8 },
});
