/*
 * Wraps a pressable and remembers whether a finger is on it, which drives a slight shrinking and a
 * dark veil. Being disabled or submitting blocks touches and fades the surface in the same way,
 * but only submitting is announced as busy. Styles carry the transitions, so no timers are needed.
 */
import { type ReactNode, useState } from 'react';
import {
  type AccessibilityProps,
  type GestureResponderEvent,
  type Insets,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

import { AnimatedPressable, AnimatedView, createAnimatedStyles } from '../theme/animation';
import { color } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';

/**
 * A transform leaves the layout alone: a button 100 wide is drawn 95 wide while its neighbours
 * stay put.
 */
const PRESSED_SCALE = 0.95;

export interface ButtonBaseProps extends AccessibilityProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** Takes no touches while its action runs. */
  submitting?: boolean;
  /** No dark veil while pressed. */
  disableOverlay?: boolean;
  /** No shrinking while pressed. */
  disableScale?: boolean;
  rounded?: boolean;
  hitSlop?: Insets;
  /** -1: the tab key passes it by. */
  tabIndex?: 0 | -1;
  testID?: string;
  onPress?: (event: GestureResponderEvent) => void;
}

/** The pressable surface under the kit's buttons, chips and rows. */
export function ButtonBase({
  children,
  style,
  disabled = false,
  submitting = false,
  disableOverlay = false,
  disableScale = false,
  rounded = true,
  ...pressableProps
}: ButtonBaseProps) {
  const [touched, setTouched] = useState(false);

  const inactive = disabled || submitting;
  // Derived instead of stored, so the pressed look ends at once if the button becomes inactive
  // under the finger.
  const pressed = touched && !inactive;
  // The veil needs the same corners as the surface, so the radius is looked up through nested
  // styles.
  const ownRadius = StyleSheet.flatten(style)?.borderRadius;

  // The order matters: callers can change the role, but not the disabled state or the press
  // tracking, which come after their props. The scale also follows `style`, so a caller's
  // transform takes effect only with `disableScale`.
  return (
    <AnimatedPressable
      role="button"
      aria-busy={submitting}
      {...pressableProps}
      aria-disabled={inactive}
      disabled={inactive}
      onPressIn={() => setTouched(true)}
      onPressOut={() => setTouched(false)}
      style={[
        rounded && LayoutStyles.rounded,
        inactive && styles.inactive,
        style,
        !disableScale && styles.scaling,
        !disableScale && { transform: [{ scale: pressed ? PRESSED_SCALE : 1 }] },
      ]}
    >
      {children}
      {!disableOverlay && (
        <AnimatedView
          style={[
            LayoutStyles.absoluteFull,
            styles.veil,
            { borderRadius: ownRadius || (rounded ? Theme.borderRadius : 0), opacity: pressed ? 1 : 0 },
          ]}
        />
      )}
    </AnimatedPressable>
  );
}

/**
 * The veil stays mounted at opacity 0 so that it can fade both ways. It lies over the children and
 * must let touches through.
 */
const styles = createAnimatedStyles({
  inactive: { opacity: 0.3 },
  scaling: { transitionProperty: 'transform', transitionDuration: '150ms', transitionTimingFunction: 'ease' },
  veil: {
    backgroundColor: color(Theme.text.primary, 0.1),
    pointerEvents: 'none',
    transitionProperty: 'opacity',
    transitionDuration: '100ms',
    transitionTimingFunction: 'ease',
  },
});
