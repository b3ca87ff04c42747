import Check from 'lucide-react-native/icons/check';
import { Pressable, StyleSheet, View } from 'react-native';

import { Colors } from '../theme/Colors';
import { Text } from '../theme/Text';
import { FontWeights } from '../theme/Typography';

export interface MenuRowProps<Value> {
  item: { label: string; subLabel?: string; value: Value };
  /** The value that is chosen now. */
  value: Value;
  height?: number;
  /** Others can be chosen beside it. */
  multiple?: boolean;
  onValueSelected: (value: Value) => void;
}

/** One choice in a filter menu: the chosen one is dark and ticked. */
export function MenuRow<Value>({
  item,
  value,
  height = 50,
  multiple = false,
  onValueSelected,
}: MenuRowProps<Value>) {
  const isChosen = item.value === value;
  const ink = { color: isChosen ? Colors.primary : Colors.secondary };

  return (
    <Pressable
      role={multiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      onPress={() => onValueSelected(item.value)}
      style={({ pressed }) => [styles.row, { height }, pressed && styles.pressed]}
    >
      <View style={styles.line}>
        <Text numberOfLines={item.subLabel ? 1 : 2} style={[styles.label, ink]}>
          {item.label}
        </Text>
        {isChosen && <Check size={24} color={Colors.primary} />}
      </View>
      {!!item.subLabel && (
        <Text numberOfLines={2} style={[styles.subLabel, ink]}>
          {item.subLabel}
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'center', paddingHorizontal: 16 },
  pressed: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1, fontSize: 15, fontWeight: FontWeights.Medium },
  subLabel: { marginTop: 2, fontSize: 13 },
});
