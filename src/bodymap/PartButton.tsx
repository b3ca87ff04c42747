import { Pressable, type PressableProps } from 'react-native';

import type { BodyMapPart } from './bodyParts';
import { getBox, toPoints } from './corners';

interface PartButtonProps extends Pick<PressableProps, 'onPress'> {
  part: BodyMapPart;
  /** Where the canvas begins on the screen, and how many points one of its units takes. */
  place: readonly [left: number, top: number, scale: number];
}

/**
 * A part for the screen readers of phones, which know no shapes: a button behind the drawing. It frames the first of the
 * areas that can be touched, as both arms have the chest between them.
 */
export function PartButton({ part, place: [x, y, scale], onPress }: PartButtonProps) {
  // `isButton` has passed only parts with such an area.
  const [left, right, top, bottom] = getBox(toPoints(part.component.polygons[0]!));
  return (
    <Pressable
      role="button"
      aria-label={part.name}
      aria-selected={part.selected}
      onPress={onPress}
      style={{
        position: 'absolute',
        left: x + scale * left,
        top: y + scale * top,
        width: scale * (right - left),
        height: scale * (bottom - top),
      }}
    />
  );
}
