import type { ReactNode } from 'react';
import { G } from 'react-native-svg';

import type { BodyMapPart } from './bodyParts';

export interface PartShapesProps {
  children: ReactNode;
  part: BodyMapPart;
  /** Called as the finger comes down. */
  onTouch: () => void;
}

/** The shapes of one part. They take every touch that begins on them, and are nothing for screen readers. */
export const PartShapes = ({ children, part, onTouch }: PartShapesProps) => (
  // Without a fill of their own, the polygons around a part would be black, or let touches through
  <G testID={part.type} fill="transparent" onStartShouldSetResponder={() => true} onResponderGrant={onTouch}>
    {children}
  </G>
);
