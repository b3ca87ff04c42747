/*
 * Draws a button with an optional icon and text on top of `ButtonBase`, which handles touches and
 * the pressed look. The size sets the height, and the height sets how many lines the text may
 * take. Variant and colour together choose fill, border and ink.
 */
import { StyleSheet, View } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { ButtonBase, type ButtonBaseProps } from './ButtonBase';
import { CircularLoader } from '../status/CircularLoader';
import { LayoutStyles } from '../theme/LayoutStyles';
import { lettersOfLongestWord } from '../theme/longestWord';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';
import { touchAreaAround } from '../touch/touchArea';

/**
 * The type of `size` comes from these keys, so a new entry is at once a valid size.
 */
export const ButtonHeights = { '2xs': 32, xs: 40, s: 48, m: 56 } as const;

const ICON_SIDE = 24;
const BORDER = 2;
/**
 * Height reckoned for each line of text. Less two borders, 32 leaves 28 and room for one line; 40
 * and 48 allow two, and 56 leaves 52 for three.
 */
const LABEL_LINE = 17;
/** So many fit into half of a small phone. */
const LETTERS_IN_A_LINE = 11;

export type ButtonVariant = 'outlined' | 'contained' | 'text';
export type ButtonColor = 'default' | 'primary' | 'secondary' | 'destructive';

export interface ButtonProps extends Omit<ButtonBaseProps, 'children'> {
  /**
   * Also the accessible name, which outlasts the spinner. A button with just an icon needs an
   * `accessibilityLabel` of its own.
   */
  text?: string;
  Icon?: IconDrawing;
  size?: keyof typeof ButtonHeights;
  variant?: ButtonVariant;
  color?: ButtonColor;
  horizontalPaddingLarge?: boolean;
}

/** A labelled button; while submitting it holds only a spinner. */
export function Button({
  text,
  Icon,
  size = 'm',
  variant = 'outlined',
  color = 'default',
  submitting = false,
  horizontalPaddingLarge = false,
  style,
  ...baseProps
}: ButtonProps) {
  const height = ButtonHeights[size];
  // One ink for icon, text and outline, so that they match.
  const ink = inkOn(variant, color);

  // `baseProps` follow the default name and touch area and can replace both. A height given in
  // `style` wins over the size's, but the line count still follows `size`.
  return (
    <ButtonBase
      accessibilityLabel={text}
      {...touchAreaAround(height)}
      {...baseProps}
      submitting={submitting}
      style={[
        LayoutStyles.inline,
        LayoutStyles.justifyCenter,
        LayoutStyles.rounded,
        { height, paddingHorizontal: horizontalPaddingLarge ? 16 : 8 },
        variant === 'outlined' && [styles.outlined, { borderColor: ink }],
        variant === 'contained' && { backgroundColor: containedFill[color] },
        style,
      ]}
    >
      {submitting ? (
        <CircularLoader
          size="s"
          color={variant === 'contained' && color === 'primary' ? 'contrast' : 'primary'}
        />
      ) : (
        <>
          {Icon && (
            <View style={styles.icon}>
              <Icon size={ICON_SIDE} color={ink} />
            </View>
          )}
          {!!text && (
            <Typography
              variant="button"
              uppercase
              // Two lines fill the box: centred in it, they would stand away from the icon
              center={!Icon}
              numberOfLines={Math.floor((height - 2 * BORDER) / LABEL_LINE)}
              style={[
                styles.label,
                lettersOfLongestWord(text) > LETTERS_IN_A_LINE && styles.longLabel,
                { color: ink },
              ]}
            >
              {text}
            </Typography>
          )}
        </>
      )}
    </ButtonBase>
  );
}

/**
 * Used by the contained variant alone; each fill must stand out against the ink from `inkOn`.
 */
const containedFill = {
  default: Theme.text.primary,
  primary: Theme.primary.main,
  secondary: Theme.gray[3],
  destructive: Theme.error.main,
} as const;

/** Of the label and the icon. */
function inkOn(variant: ButtonVariant, color: ButtonColor): string {
  // Must come first: a contained destructive button would otherwise get error ink on its error
  // fill. Secondary is left out and falls through to the normal text colour.
  if (variant === 'contained' && color !== 'secondary') return Theme.text.contrast;
  if (color === 'destructive') return Theme.error.main;
  // Primary colours the ink of the text variant only; an outlined primary button ends up with the
  // normal text colour.
  if (variant === 'text' && color === 'primary') return Theme.primary.main;
  return Theme.text.primary;
}

/**
 * `flexShrink` lets the text wrap beside the icon, which keeps its width. `longLabel` applies from
 * a word of 12 letters on.
 */
const styles = StyleSheet.create({
  outlined: {
    backgroundColor: Theme.background.default,
    borderWidth: BORDER,
  },
  icon: { width: ICON_SIDE, marginRight: 12 },
  label: { flexShrink: 1 },
  longLabel: { fontSize: 12 },
});
