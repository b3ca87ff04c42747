import { View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { Theme } from '../theme/Theme';

/** In points: the whole icon, and the drawing where it has a filled box around it. */
export const SvgIconSizes = {
  '4xs': { root: 12, icon: 8, radiusCoefficient: 2 },
  '3xs': { root: 16, icon: 12, radiusCoefficient: 2 },
  '2xs': { root: 20, icon: 14, radiusCoefficient: 2 },
  xs: { root: 24, icon: 16, radiusCoefficient: 2 },
  s: { root: 32, icon: 20, radiusCoefficient: 1 },
  m: { root: 40, icon: 24, radiusCoefficient: 1 },
  l: { root: 48, icon: 24, radiusCoefficient: 1 },
  xl: { root: 64, icon: 32, radiusCoefficient: 1 },
  '2xl': { root: 80, icon: 36, radiusCoefficient: 1 },
  '3xl': { root: 96, icon: 40, radiusCoefficient: 1 },
  '4xl': { root: 120, icon: 48, radiusCoefficient: 1 },
} as const;

/** The box takes the space that its parent gives. */
const inherited = { root: '100%', icon: '100%', radiusCoefficient: 1 } as const;

export interface SvgIconProps {
  icon: IconDrawing;
  size?: keyof typeof SvgIconSizes | 'inherit';
  /** "glyph" is the bare drawing; the others stand in a filled square or circle. */
  variant?: 'glyph' | 'squared' | 'rounded';
  color?: ColorValue;
  background?: ColorValue;
  style?: StyleProp<ViewStyle>;
}

/** One drawing at one of the kit's sizes. */
export function SvgIcon({
  icon: Drawing,
  size = 's',
  variant = 'glyph',
  color,
  background,
  style,
}: SvgIconProps) {
  const { root, icon, radiusCoefficient } = size === 'inherit' ? inherited : SvgIconSizes[size];
  const isGlyph = variant === 'glyph';
  const radius = {
    glyph: 0,
    squared: Theme.borderRadius / radiusCoefficient,
    rounded: typeof root === 'number' ? root : 100,
  };

  return (
    <View
      style={[
        style,
        {
          alignItems: 'center',
          justifyContent: 'center',
          flexShrink: 0,
          width: root,
          height: root,
          borderRadius: radius[variant],
          backgroundColor: isGlyph ? 'transparent' : (background ?? Theme.text.primary),
        },
      ]}
    >
      <Drawing
        size={isGlyph ? root : icon}
        color={color ?? (isGlyph ? Theme.text.primary : Theme.background.default)}
      />
    </View>
  );
}
