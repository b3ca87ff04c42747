import Svg, { G } from 'react-native-svg';

import { Theme } from '@/components/theme/Theme';

import type { BodyMapPart } from './bodyParts';
import { BodyLeftRearSilhouette, BodyRightFrontSilhouette } from './silhouettes';
import { touchStart } from './touchStart';

const selectedPartProps = { fill: Theme.primary.main };

export interface BodyMapProps {
  width?: number;
  height?: number;
  /** Where two of them overlap, the later one is seen and touched. */
  parts?: readonly BodyMapPart[];
  /** Pale, and selects nothing. */
  disabled?: boolean;
  /** Selects nothing. */
  readOnly?: boolean;
  /** Called once a touch, as the finger comes down. What is selected then is up to the caller. */
  onSelect?: (part: BodyMapPart) => void;
}

/** The body from behind and from the front, with parts that can be touched. */
export function BodyMap({
  width = 302,
  height = 360,
  parts = [],
  disabled = false,
  readOnly = false,
  onSelect,
}: BodyMapProps) {
  const select = disabled || readOnly ? undefined : onSelect;

  return (
    <Svg viewBox="0 0 519 618" width={width} height={height} opacity={disabled ? 0.3 : 1}>
      <BodyLeftRearSilhouette />
      <BodyRightFrontSilhouette />
      {parts.map((part) => (
        // Without a fill of their own, the polygons around a part would be black, or let touches through.
        <G
          key={part.type}
          fill="transparent"
          accessibilityLabel={part.name}
          {...touchStart(() => select?.(part))}
        >
          <part.component partProps={part.selected ? selectedPartProps : undefined} />
        </G>
      ))}
    </Svg>
  );
}
