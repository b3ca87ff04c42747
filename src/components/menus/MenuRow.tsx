/*
 * Draws a single choice with an optional second line and reports its value at a tap. The mark
 * follows from comparing two values, so the row changes only when its owner passes another one.
 */
import Check from 'lucide-react-native/icons/check';
import { Pressable, StyleSheet, View } from 'react-native';

import { Theme } from '../theme/Theme';
import { severalLines, Typography } from '../theme/Typography';

export interface MenuRowProps<Value> {
  item: { label: string; subLabel?: string; value: Value };
  /** The value that is chosen now. */
  value: Value;
  /**
   * A fixed height, not a least one: texts are cut by their line limits instead of stretching the
   * row.
   */
  height?: number;
  /** Others can be chosen beside it. */
  multiple?: boolean;
  /**
   * Also called for the row that is already chosen; what that means is up to the owner.
   */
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
  // Strict equality: objects match only by reference. `multiple` changes the announced role, not
  // this comparison, so each ticked row needs its own value passed in `value`.
  const isChosen = item.value === value;
  const color = isChosen ? 'textPrimary' : 'textSecondary';

  return (
    <Pressable
      role={multiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      onPress={() => onValueSelected(item.value)}
      style={({ pressed }) => [styles.row, { height }, pressed && styles.pressed]}
    >
      <View style={styles.line}>
        <Typography
          variant={isChosen ? 'subtitlem' : 'body'}
          color={color}
          numberOfLines={item.subLabel ? 1 : 2}
          style={[severalLines, styles.label]}
        >
          {item.label}
        </Typography>
        {isChosen && <Check size={24} color={Theme.text.primary} />}
      </View>
      {!!item.subLabel && (
        <Typography variant="caption" color={color} numberOfLines={2} style={styles.subLabel}>
          {item.subLabel}
        </Typography>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'center', paddingHorizontal: 16 },
  pressed: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1 },
  subLabel: { marginTop: 2 },
});
