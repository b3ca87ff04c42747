import type { ReactNode } from 'react';
import { type AccessibilityProps, type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native';

import { color } from '@/components/theme/color';
import { lettersOfLongestWord } from '@/components/theme/longestWord';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';

const LETTERS_BESIDE_A_VALUE = 20;

/** With a role the row is one control; without one those inside speak for themselves. */
type Accessibility = Pick<AccessibilityProps, 'role' | 'aria-label' | 'aria-checked'>;

export interface EditDataItemProps extends Accessibility {
  /** Without one the value has the whole width. */
  label?: string;
  /** Smaller, under the label. */
  sublabel?: string;
  invalid?: boolean;
  /** Its value is being changed. */
  focused?: boolean;
  hideSeparator?: boolean;
  /** A long label beside a switch. */
  smallValue?: boolean;
  onPress?: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

/** One line of the form: a label, and the value or what changes it. */
export function EditDataItem({
  label,
  sublabel,
  invalid = false,
  focused = false,
  hideSeparator = false,
  smallValue = false,
  onPress,
  onLayout,
  children,
  ...accessibility
}: EditDataItemProps) {
  return (
    <Pressable
      {...accessibility}
      accessible={!!accessibility.role}
      tabIndex={accessibility.role ? 0 : -1}
      disabled={!onPress}
      onPress={onPress}
      onLayout={onLayout}
      style={[
        styles.row,
        smallValue && styles.low,
        !hideSeparator && styles.separator,
        focused && styles.focused,
      ]}
    >
      {!!label && (
        <View style={smallValue ? styles.wideLabel : styles.label}>
          <Typography
            variant={smallValue ? 'body' : 'caption'}
            color={smallValue ? 'textPrimary' : 'textSecondary'}
            style={[
              smallValue && severalLines,
              !smallValue && lettersOfLongestWord(label) > LETTERS_BESIDE_A_VALUE && styles.longLabel,
              invalid && styles.invalid,
            ]}
          >
            {label}
          </Typography>
          {!!sublabel && (
            <Typography variant="caption" color="textSecondary">
              {sublabel}
            </Typography>
          )}
        </View>
      )}
      <View style={[styles.value, label ? styles.besideLabel : styles.wide]}>{children}</View>
    </Pressable>
  );
}

/** What a line says while nothing can be changed. */
export function DataValue({ text, isAtStart = false }: { text?: string; isAtStart?: boolean }) {
  return (
    <Typography selectable style={[dataStyles.value, !isAtStart && dataStyles.right]}>
      {text}
    </Typography>
  );
}

/** The same for a value and the field that changes it, so that nothing moves when the form is opened. */
export const dataStyles = StyleSheet.create({
  // An address without a blank is broken rather than drawn over its label
  value: { ...severalLines, flexShrink: 1, minWidth: 0 },
  right: { textAlign: 'right' },
  placeholder: { color: color(Theme.text.primary, 0.35) },
  invalid: { color: Theme.error.main },
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    marginLeft: 16,
    paddingRight: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: 'transparent',
  },
  low: { minHeight: 50 },
  separator: { borderBottomColor: color(Theme.text.primary, 0.1) },
  focused: { borderBottomColor: Theme.primary.main },
  // Has what the value leaves, for the long words of some languages
  label: { minWidth: '30%', flexShrink: 1, paddingRight: 8 },
  longLabel: { fontSize: 10 },
  wideLabel: { width: '80%', gap: 4, paddingRight: 8 },
  invalid: { color: Theme.error.main },
  value: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  wide: { flex: 1, minWidth: 0 },
  besideLabel: { maxWidth: '70%', justifyContent: 'flex-end' },
});
