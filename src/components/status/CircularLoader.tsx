/*
 * Draws a half circle as a dashed SVG stroke and turns it without end by a keyframe animation on
 * the view around it. The size name picks a side length, and the radius and the dash are both
 * worked out from that side and the stroke width.
 */
import Svg, { Circle } from 'react-native-svg';

import { AnimatedView, createAnimatedStyles, keyframes } from '../theme/animation';
import { Theme } from '../theme/Theme';

const sides = { m: 32, s: 24, xs: 20 } as const;
const STROKE = 2;

const styles = createAnimatedStyles({
  turning: {
    ...keyframes({ from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } }),
    animationDuration: '800ms',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  },
});

export interface CircularLoaderProps {
  size?: keyof typeof sides;
  /** "contrast" on a fill of the primary colour. */
  color?: 'primary' | 'contrast';
}

/** A spinning half circle: something loads or is being saved. */
export function CircularLoader({ size = 'm', color = 'primary' }: CircularLoaderProps) {
  const side = sides[size];
  // The stroke is centred on its path, so the radius is half a stroke smaller than half the side,
  // and the whole ring stays inside the box. For size m that makes (32 - 2) * π ≈ 94.2, drawn as a
  // dash of 47.1 and a gap of 47.1: exactly half the ring.
  const circumference = (side - STROKE) * Math.PI;

  return (
    <AnimatedView role="progressbar" aria-busy style={[{ width: side, height: side }, styles.turning]}>
      <Svg width={side} height={side}>
        <Circle
          cx={side / 2}
          cy={side / 2}
          r={side / 2 - STROKE / 2}
          fill="none"
          stroke={color === 'primary' ? Theme.primary.main : Theme.primary.contrastText}
          strokeWidth={STROKE}
          strokeDasharray={[circumference / 2, circumference / 2]}
        />
      </Svg>
    </AnimatedView>
  );
}
