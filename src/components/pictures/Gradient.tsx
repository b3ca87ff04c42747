import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

export interface GradientProps {
  start: string;
  end: string;
  /** In degrees, turned to the right: 0 goes from left to right, 90 from top to bottom. */
  angle?: number;
}

/** Where the line begins and ends on which the colours change, in shares of the view: phones turn none by themselves. */
export function getLine(angle: number) {
  const radians = (angle * Math.PI) / 180;
  const x = Math.cos(radians) / 2;
  const y = Math.sin(radians) / 2;
  return { x1: 0.5 - x, y1: 0.5 - y, x2: 0.5 + x, y2: 0.5 + y };
}

/** Fills the view that it is put into; that one cuts its corners. */
export function Gradient({ start, end, angle = 90 }: GradientProps) {
  // The drawing names the gradient by an address, which takes no colons
  const id = useId().replace(/\W/g, '');
  return (
    <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
      <Defs>
        <LinearGradient id={id} {...getLine(angle)}>
          <Stop offset="0" stopColor={start} />
          <Stop offset="1" stopColor={end} />
        </LinearGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  );
}
