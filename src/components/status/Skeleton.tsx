import type { DimensionValue, StyleProp, ViewStyle } from 'react-native';

import { AnimatedView, createAnimatedStyles, keyframes } from '../theme/animation';
import { color } from '../theme/color';
import { Theme } from '../theme/Theme';

export interface SkeletonProps {
  height?: DimensionValue;
  /** Without it the box is as wide as its container lets it be. */
  width?: DimensionValue;
  style?: StyleProp<ViewStyle>;
}

/** A pulsing box in the place of content that is still loading. */
export function Skeleton({ height, width, style }: SkeletonProps) {
  return (
    <AnimatedView
      aria-hidden
      style={[
        styles.box,
        styles.pulsing,
        style,
        height !== undefined && { height },
        width !== undefined && { width },
      ]}
    />
  );
}

const styles = createAnimatedStyles({
  pulsing: {
    ...keyframes({ from: { opacity: 1 }, to: { opacity: 0.4 } }),
    animationDuration: '1000ms',
    animationTimingFunction: 'ease-in-out',
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
  },
  box: { backgroundColor: color(Theme.text.primary, 0.1), borderRadius: Theme.borderRadius },
});
