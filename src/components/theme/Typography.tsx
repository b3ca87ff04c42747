import { Platform, type TextProps, type TextStyle } from 'react-native';

import { DeviceUtils } from '@/services/DeviceUtils';
import { TextUtils } from '@/services/TextUtils';

import { Text } from './Text';
import { Theme } from './Theme';

export const FontWeights = {
  Thin: '100',
  UltraLight: '200',
  Light: '300',
  Regular: '400',
  Medium: '500',
  Semibold: '600',
  Bold: '700',
  Heavy: '800',
  Black: '900',
} as const;

/**
 * Signs that the typeface lacks, such as all of Japanese, come from another one. Browsers draw them in the weight that
 * they are told.
 */
const face = (
  fontFamily: string,
  fontWeight: TextStyle['fontWeight'],
): Pick<TextStyle, 'fontFamily' | 'fontWeight'> =>
  Platform.OS === 'web' ? { fontFamily, fontWeight } : { fontFamily };

const regular = face('AcuminPro-Regular', FontWeights.Regular);
const semiBold = face('AcuminPro-SemiBold', FontWeights.Semibold);
const black = face('AcuminPro-Black', FontWeights.Black);
const condensedBlack = face(
  DeviceUtils.isiOS() ? 'AcuminProExtraCond-Black' : 'AcuminProExtraCondensed-Black',
  FontWeights.Black,
);

/** The typeface hangs low on iOS; this draws what follows up to its visible bottom. */
const iosMarginBottom = (margin: number): number => (DeviceUtils.isiOS() ? margin : 0);

/** All sizes of text. The weight is part of the typeface's name: on phones every weight is a font file. */
export const TypographyVariants = {
  // Takes a line of 16 points, but phones would cut accents and descenders at a box as low as that
  body: { ...regular, fontSize: 16, lineHeight: 20, marginTop: -2, marginBottom: iosMarginBottom(-2) - 2 },
  button: { ...black, fontSize: 14, marginBottom: iosMarginBottom(-1) },
  subtitles: { ...semiBold, fontSize: 14, marginBottom: iosMarginBottom(-2) },
  subtitlem: { ...semiBold, fontSize: 16, marginBottom: iosMarginBottom(-2) },
  callout: { ...semiBold, fontSize: 12, marginBottom: iosMarginBottom(-1) },
  caption: { ...regular, fontSize: 12 },
  note: { ...regular, fontSize: 10, marginBottom: iosMarginBottom(-1) },
  titleblackxs: { ...black, fontSize: 16, marginBottom: iosMarginBottom(-2) },
  titleblacks: { ...black, fontSize: 20 },
  titleblackm: { ...black, fontSize: 24 },
  titlesemibolds: { ...semiBold, fontSize: 20 },
  datasmall: { ...condensedBlack, fontSize: 36, marginBottom: iosMarginBottom(-5) },
  dataxs: { ...condensedBlack, fontSize: 24, marginBottom: iosMarginBottom(-3) },
  dataxxs: { ...condensedBlack, fontSize: 20, marginBottom: iosMarginBottom(-2) },
  data2xl: { ...condensedBlack, fontSize: 80, marginBottom: iosMarginBottom(-8) },
} satisfies Record<string, TextStyle>;

/**
 * For a text that may be shortened: it is cut at its box, and the accents of capitals stand out of the line. The room
 * that it gets above is taken from what is there, so that nothing moves.
 */
export function roomForAccents({ fontSize, marginTop = 0 }: { fontSize: number; marginTop?: number }) {
  const room = Math.ceil(fontSize * 0.15);
  return { paddingTop: room, marginTop: marginTop - room } satisfies TextStyle;
}

const variants = Object.entries(TypographyVariants);
const accentRooms = Object.fromEntries(
  variants.map(([name, style]) => [name, roomForAccents(style)]),
) as Record<TypographyVariant, TextStyle>;

/** For a text that may take several lines. */
export const severalLines = { lineHeight: 20 } satisfies TextStyle;

/** Each screen and sheet is a page of its own. Phones know no levels. */
export const headingLevel = Platform.OS === 'web' && { 'aria-level': 1 };

export type TypographyVariant = keyof typeof TypographyVariants;

const colors = {
  textPrimary: Theme.text.primary,
  textSecondary: Theme.text.secondary,
  primary: Theme.primary.main,
  contrast: Theme.text.contrast,
} as const;

export interface TypographyProps extends TextProps {
  variant?: TypographyVariant;
  color?: keyof typeof colors;
  uppercase?: boolean;
  center?: boolean;
}

/** One text of the design system. */
export function Typography({
  variant = 'body',
  color = 'textPrimary',
  uppercase = false,
  center = false,
  style,
  children,
  ...textProps
}: TypographyProps) {
  return (
    <Text
      {...textProps}
      {...(textProps.role === 'heading' && headingLevel)}
      style={[
        TypographyVariants[variant],
        { color: colors[color] },
        !!textProps.numberOfLines && accentRooms[variant],
        uppercase && { textTransform: 'uppercase' },
        center && { textAlign: 'center' },
        style,
      ]}
    >
      {uppercase && typeof children === 'string' ? TextUtils.capitalizeLetterI(children) : children}
    </Text>
  );
}
