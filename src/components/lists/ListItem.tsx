/*
 * Lays out a row with an optional icon and a text at the left, and an optional value and arrow at
 * the right, with a divider below. What the row can do follows from `handler` and `disabled`
 * together, while the value at the right is drawn differently depending on whether it is plain
 * text or a component.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { Divider } from '../page/Divider';
import { color } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { Theme } from '../theme/Theme';
import { severalLines, Typography, type TypographyProps } from '../theme/Typography';

export interface ListItemProps {
  text: string;
  textColor?: TypographyProps['color'];
  Icon?: IconDrawing;
  /** Stands before the arrow. A count of 0 and an empty text show nothing. */
  rightComponent?: ReactNode;
  /**
   * Shown unless switched off, even on a row without `handler`.
   */
  showArrow?: boolean;
  hideDivider?: boolean;
  /**
   * Blocks the press, fades the row and tells screen readers that it is disabled.
   */
  disabled?: boolean;
  /**
   * Without it the row takes no press and has no button role, but it is neither faded nor
   * announced as disabled.
   */
  handler?: () => void;
}

/** One row of a menu or a list. */
export function ListItem({
  text,
  textColor,
  Icon,
  rightComponent,
  showArrow = true,
  hideDivider = false,
  disabled = false,
  handler,
}: ListItemProps) {
  // React Native accepts strings and numbers only inside a text component, so these get a
  // `Typography` around them, and a limit on their width. Anything else is drawn as it comes. The
  // `!!` further down matters for the same reason: a bare 0 or empty text would otherwise land
  // directly in the `View`.
  const rightText = typeof rightComponent === 'string' || typeof rightComponent === 'number';

  return (
    <View>
      <Pressable
        role={handler && 'button'}
        disabled={disabled || !handler}
        aria-disabled={disabled}
        onPress={handler}
        style={({ pressed }) => [
          LayoutStyles.inline,
          LayoutStyles.justifyBetween,
          LayoutStyles.horizontalSpacing,
          styles.row,
          pressed && styles.pressed,
          disabled && styles.disabled,
        ]}
      >
        <View style={[LayoutStyles.inline, LayoutStyles.fullflex]}>
          {Icon && (
            <>
              <View style={styles.icon}>
                <Icon size={24} color={Theme.text.primary} />
              </View>
              <Spacing size={2} horizontal />
            </>
          )}
          <Typography color={textColor} style={styles.text}>
            {text}
          </Typography>
        </View>
        <View style={[LayoutStyles.inline, rightText && styles.right]}>
          {!!rightComponent && (
            <>
              <Spacing size={2} horizontal />
              {rightText ? (
                <Typography style={styles.rightText}>{rightComponent}</Typography>
              ) : (
                rightComponent
              )}
            </>
          )}
          {showArrow && (
            <>
              <Spacing size={2} horizontal />
              <ChevronRight size={24} color={Theme.text.primary} />
            </>
          )}
        </View>
      </Pressable>
      {!hideDivider && (
        <View style={styles.divider}>
          <Divider />
        </View>
      )}
    </View>
  );
}

/**
 * The row has a least height instead of a fixed one, so it grows with texts of several lines.
 * `minWidth: 0` lets the text at the left become narrower than its longest word in browsers, where
 * a flexible item otherwise refuses to.
 */
const styles = StyleSheet.create({
  row: { minHeight: 64, paddingVertical: 12 },
  pressed: { backgroundColor: color(Theme.text.primary, 0.1) },
  disabled: { opacity: 0.7 },
  icon: { flexShrink: 0 },
  text: { ...severalLines, flexShrink: 1, minWidth: 0 },
  /** However long it is, the text at the left keeps its place. */
  right: { maxWidth: '65%' },
  rightText: { ...severalLines, flexShrink: 1, textAlign: 'right' },
  divider: { paddingLeft: 16 },
});
