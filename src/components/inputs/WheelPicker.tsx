/*
 * Wraps the platform's picker for choosing one number from a list, and offers a helper that builds
 * such lists. The choice belongs to the owner: it comes in as `value` and a new one goes out
 * through `onChange`.
 */
import { Picker } from '@react-native-picker/picker';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Theme } from '../theme/Theme';
import { TypographyVariants } from '../theme/Typography';

export interface WheelPickerProps {
  /** What is chosen here, for those who can't see it. */
  label: string;
  value: number;
  /**
   * The values serve as React keys, so no two items may share one.
   */
  items: { value: number; label: string }[];
  /**
   * Gets a real number: the choice is converted first, as a browser's list hands back text.
   */
  onChange: (value: number) => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * Counts from 0 and includes `last`: `numbersUpTo(59, 2)` gives 60 items, "00" to "59".
 */
export const numbersUpTo = (last: number, digits = 1) =>
  Array.from({ length: last + 1 }, (_, value) => ({ value, label: String(value).padStart(digits, '0') }));

/**
 * Set on the picker, its `itemStyle` and each item, since platforms take the text style from
 * different places.
 */
const figures = { ...TypographyVariants.titlesemibolds, color: Theme.text.primary };

/** A wheel on iPhones, a list that drops down elsewhere, also in a browser that plays an iPhone. */
export function WheelPicker({ label, value, items, onChange, style }: WheelPickerProps) {
  return (
    <View style={[Platform.OS === 'ios' ? styles.wheel : styles.dropDown, style]}>
      <Picker
        accessibilityLabel={label}
        mode="dropdown"
        selectedValue={value}
        onValueChange={(chosen) => onChange(Number(chosen))}
        style={[figures, styles.picker]}
        itemStyle={figures}
      >
        {items.map((item) => (
          <Picker.Item key={item.value} {...item} style={figures} />
        ))}
      </Picker>
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { flex: 1 },
  dropDown: {
    width: '30%',
    paddingHorizontal: 8,
    borderRadius: Theme.borderRadius,
    backgroundColor: Theme.gray[3],
  },
  picker: { minHeight: 48, borderWidth: 0, backgroundColor: 'transparent' },
});
