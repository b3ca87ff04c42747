import type { ReactNode } from 'react';
import Svg from 'react-native-svg';

import type { IconDrawing } from './IconDrawing';

/** An icon in the manner of the icon set: round strokes on a field of 24 by 24. */
export function createIcon(name: string, strokes: ReactNode): IconDrawing {
  const Drawing: IconDrawing = ({ size = 24, color = 'currentColor', strokeWidth = 2 }) => (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      // What is to be filled asks for "currentColor".
      color={color}
      fill="none"
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {strokes}
    </Svg>
  );
  Drawing.displayName = name;
  return Drawing;
}
