import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { color } from '../theme/color';
import { Theme } from '../theme/Theme';
import { severalLines, Typography } from '../theme/Typography';
import { useMarkedRow } from './FormScroll';
import { FormItem } from './FormSection';

export interface FormRowProps {
  /** Stands in a column of its own, so that the texts of all rows begin at one line. */
  picture?: ReactNode;
  /** What the row is about: small, over the value. */
  label?: string;
  value?: string;
  /** Stands in the place of a missing value: the label, where one is to be chosen and nothing else is given. */
  placeholder?: string;
  /** Smaller, under the value. */
  note?: string;
  /** Marks the row; a text says what is wrong. */
  error?: string | boolean;
  /** The value is given, and can't be changed here. */
  muted?: boolean;
  /** A mark at the end, such as a `Tag`. */
  mark?: ReactNode;
  /** Buttons and switches with taps of their own, before and behind the row. */
  before?: ReactNode;
  controls?: ReactNode;
  /** All that the row says to those who can't see it, where label and value would not. */
  accessibilityLabel?: string;
  onPress?: () => void;
  /** A tap on the row does what its own control does, so keys and screen readers meet the control alone. */
  hasControl?: boolean;
  /** Says that a tap leads somewhere. */
  arrow?: boolean;
  /** Takes the place of the value. */
  children?: ReactNode;
}

/** One row of a form, to read or to tap. The rows for a text, a number, a choice, a date and a switch stand on it. */
export function FormRow({
  picture,
  label,
  value,
  placeholder: givenPlaceholder,
  note,
  error = false,
  muted = false,
  mark,
  before,
  controls,
  accessibilityLabel = [label, value || givenPlaceholder].filter(Boolean).join(', '),
  onPress,
  hasControl = false,
  arrow = !hasControl && !controls,
  children,
}: FormRowProps) {
  const row = useMarkedRow(!!error);
  const isLabelAlone = !value && !givenPlaceholder && !children && !!onPress;
  const placeholder = isLabelAlone ? label : givenPlaceholder;
  const isMissing = !value && !!placeholder;
  const content = (
    <>
      {picture !== undefined && <View style={styles.picture}>{picture}</View>}
      <View style={styles.texts}>
        {!!label && !isLabelAlone && (
          <Typography variant="caption" color="textSecondary" style={!!error && styles.invalid}>
            {label}
          </Typography>
        )}
        {children ??
          ((!!value || isMissing) && (
            <Typography
              variant="subtitlem"
              color={muted || isMissing ? 'textSecondary' : 'textPrimary'}
              selectable={!onPress}
              style={[severalLines, !!error && styles.invalid]}
            >
              {value || placeholder}
            </Typography>
          ))}
        {!!note && (
          <Typography variant="caption" color="textSecondary" style={styles.note}>
            {note}
          </Typography>
        )}
        {typeof error === 'string' && (
          <Typography variant="caption" role="alert" style={[styles.note, styles.invalid]}>
            {error}
          </Typography>
        )}
      </View>
      {mark}
    </>
  );

  return (
    <FormItem>
      <View ref={row} style={styles.row}>
        {before}
        {onPress ? (
          <Pressable
            accessible={!hasControl}
            tabIndex={hasControl ? -1 : 0}
            role={hasControl ? undefined : 'button'}
            accessibilityLabel={hasControl ? undefined : accessibilityLabel}
            onPress={onPress}
            style={({ pressed }) => [styles.content, pressed && !hasControl && styles.pressed]}
          >
            {content}
            {arrow && <ChevronRight size={24} color={Theme.text.secondary} />}
          </Pressable>
        ) : (
          // Not a disabled button: inside of one nothing counts as enabled
          <View style={styles.content}>{content}</View>
        )}
        {!!controls && <View style={styles.controls}>{controls}</View>}
      </View>
    </FormItem>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'stretch', minHeight: 64 },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  pressed: { backgroundColor: color(Theme.text.primary, 0.1) },
  picture: { width: 45, alignItems: 'center' },
  // An address without a blank is broken rather than drawn over what follows
  texts: { flex: 1, minWidth: 0, gap: 4 },
  note: { lineHeight: 16 },
  invalid: { color: Theme.error.main },
  controls: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 16 },
});
