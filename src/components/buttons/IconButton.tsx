/*
 * Draws a pressable box around one icon. `size` and `color` are keys into two tables that give the
 * measures and the paints, and whatever isn't about looks goes on to `ButtonBase`. The component
 * keeps no state, so a toggle such as a heart is made by passing another `Icon`.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { ButtonBase, type ButtonBaseProps } from './ButtonBase';
import { color as colorAt } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { touchAreaAround } from '../touch/touchArea';

/**
 * Box and icon in layout units; the keys are the values that `size` accepts. In `xs` the icon has
 * (40 - 24) / 2 = 8 around it, in `2xs` only 6.
 */
export const IconButtonSize = {
  l: { side: 64, icon: 32 },
  m: { side: 56, icon: 28 },
  s: { side: 48, icon: 24 },
  xs: { side: 40, icon: 24 },
  '2xs': { side: 36, icon: 24 },
  '3xs': { side: 32, icon: 16 },
} as const;

const schemes = {
  default: { fill: Theme.text.primary, icon: Theme.text.contrast },
  primary: { fill: Theme.primary.main, icon: Theme.primary.contrastText },
  secondary: { fill: Theme.gray[3], icon: Theme.text.primary },
  transparent: { fill: 'transparent', icon: Theme.text.primary },
  transparentContrast: { fill: 'transparent', icon: Theme.text.contrast },
  contrastPrimary: { fill: Theme.background.default, icon: Theme.primary.main },
  contrastDestructive: { fill: Theme.background.default, icon: Theme.error.main },
} as const;

export interface IconButtonProps extends Omit<ButtonBaseProps, 'children'> {
  Icon: IconDrawing;
  /** An icon says nothing to a screen reader: this is what the button is called. */
  accessibilityLabel: string;
  size?: keyof typeof IconButtonSize;
  color?: keyof typeof schemes;
  round?: boolean;
  shadow?: boolean;
  /** Drawn after the icon, inside the button. */
  Content?: ReactNode;
}

/** A square or round button that shows one icon. */
export function IconButton({
  Icon,
  size = 's',
  color = 'default',
  round = false,
  shadow = false,
  Content,
  style,
  ...baseProps
}: IconButtonProps) {
  const { side, icon } = IconButtonSize[size];
  const scheme = schemes[color];

  // Order matters here: `baseProps` can replace the touch area, and `style` can replace the
  // rounding and the shadow, but the width, height and fill come last and win over `style`. A
  // radius as long as the side is more than half of it, which makes a circle.
  return (
    <ButtonBase
      {...touchAreaAround(side, side)}
      {...baseProps}
      style={[
        LayoutStyles.contentCenter,
        round && { borderRadius: side },
        shadow && styles.shadow,
        style,
        { width: side, height: side, backgroundColor: scheme.fill },
      ]}
    >
      <Icon size={icon} color={scheme.icon} />
      {Content}
    </ButtonBase>
  );
}

const styles = StyleSheet.create({
  shadow: { boxShadow: `0 0 10px ${colorAt(Theme.text.primary, 0.25)}` },
});
