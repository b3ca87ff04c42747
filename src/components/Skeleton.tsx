import { type DimensionValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

import { color } from './theme/color';
import { Theme } from './theme/Theme';

const pulsing = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0.4 } },
  animationDuration: 1000,
  animationTimingFunction: 'ease-in-out',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
} as const;

export interface SkeletonProps {
  height?: DimensionValue;
  /** Without it the box is as wide as its container lets it be. */
  width?: DimensionValue;
  style?: StyleProp<ViewStyle>;
}

/** A pulsing box in the place of content that is still loading. */
export function Skeleton({ height, width, style }: SkeletonProps) {
  return (
    <Animated.View
      aria-hidden
      style={[
        styles.box,
        pulsing,
        style,
        height !== undefined && { height },
        width !== undefined && { width },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: color(Theme.text.primary, 0.1), borderRadius: Theme.borderRadius },
});
