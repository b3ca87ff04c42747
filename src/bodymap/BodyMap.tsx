import { Platform, View } from 'react-native';
import Svg from 'react-native-svg';

import { Theme } from '@/components/theme/Theme';

import { type BodyMapPart, isButton } from './bodyParts';
import { PartButton } from './PartButton';
import { PartShapes } from './PartShapes';
import { BodyLeftRearSilhouette, BodyRightFrontSilhouette } from './silhouettes';

const CANVAS = { width: 519, height: 618 };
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

  const scale = Math.min(width / CANVAS.width, height / CANVAS.height);
  const corner = [(width - scale * CANVAS.width) / 2, (height - scale * CANVAS.height) / 2] as const;

  return (
    <View>
      {Platform.OS !== 'web' &&
        select &&
        parts
          .filter(isButton)
          .map((part) => (
            <PartButton key={part.type} part={part} place={[...corner, scale]} onPress={() => select(part)} />
          ))}
      <Svg
        viewBox={`0 0 ${CANVAS.width} ${CANVAS.height}`}
        width={width}
        height={height}
        opacity={disabled ? 0.3 : 1}
      >
        <BodyLeftRearSilhouette />
        <BodyRightFrontSilhouette />
        {parts.map((part) => (
          <PartShapes key={part.type} part={part} onTouch={() => select?.(part)}>
            <part.component partProps={part.selected ? selectedPartProps : undefined} />
          </PartShapes>
        ))}
      </Svg>
    </View>
  );
}
