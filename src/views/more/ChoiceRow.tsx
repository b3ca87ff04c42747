/*
 * Draws a pressable row with a label, the current value and a chevron, and leaves opening the
 * choice to onPress.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Pressable, StyleSheet, View } from 'react-native';

import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';

export interface ChoiceRowProps {
  label?: string;
  /** Its name where it has no label. */
  accessibilityLabel?: string;
  /** What is chosen now, if anything. */
  value?: string;
  onPress: () => void;
}

/** A row that opens a choice. */
export function ChoiceRow({ label, accessibilityLabel = label, value, onPress }: ChoiceRowProps) {
  // The spoken name joins the name and the value, skipping what is missing: "Language" with
  // "English" is read as "Language, English", and without a value as "Language" alone. An
  // accessibilityLabel that is passed in replaces the label here but is not drawn.
  return (
    <Pressable
      role="button"
      accessibilityLabel={[accessibilityLabel, value].filter(Boolean).join(', ')}
      onPress={onPress}
      style={({ pressed }) => [LayoutStyles.inline, styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        {!!label && <Typography style={severalLines}>{label}</Typography>}
        <Typography color="textSecondary" style={[severalLines, styles.value]}>
          {value}
        </Typography>
      </View>
      <ChevronRight size={24} color={Theme.text.primary} />
    </Pressable>
  );
}

/**
 * The automatic left margin pushes the value to the right edge, both beside the label and on a
 * line of its own after wrapping.
 */
const styles = StyleSheet.create({
  row: { minHeight: 64, paddingVertical: 12, paddingHorizontal: 16, gap: 12 },
  pressed: { backgroundColor: color(Theme.text.primary, 0.1) },
  // A long value stands below the label
  texts: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 16,
    rowGap: 4,
  },
  value: { marginLeft: 'auto', textAlign: 'right' },
});
