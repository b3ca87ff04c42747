import { StyleSheet, View } from 'react-native';

import { FlipSwitch } from '../inputs/FlipSwitch';
import { CommonStyles } from '../theme/CommonStyles';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Text } from '../theme/Text';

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
      <FlipSwitch accessibilityLabel={label} value={value} onToggle={onValueChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 50, gap: 8 },
});
