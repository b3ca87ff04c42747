/*
 * Draws a fixed picture without props or state: three figures side by side, and a badge with a
 * check mark at the lower right edge of the middle one. It is hidden from screen readers.
 */
import Svg, { Circle, G, Path } from 'react-native-svg';

import { Colors } from '@/components/theme/older/Colors';
import { Theme } from '@/components/theme/Theme';

/**
 * SVG paints later shapes over earlier ones, so the middle figure comes last to lie on top.
 * Centres 22 apart with a radius of 21 overlap by 20. `x` is also the React key and must differ.
 */
const people = [
  { x: 22, ink: Colors.regular },
  { x: 66, ink: Colors.regular },
  { x: 44, ink: Colors.secondary },
];

/** Stands where contacts at risk would: three people, and all is well. */
export function NobodyAtRisk() {
  return (
    <Svg width={88} height={64} viewBox="0 0 88 64" fill="none" aria-hidden>
      {people.map(({ x, ink }) => (
        <G key={x} x={x} y={30}>
          <Circle r={21} fill={Theme.background.default} stroke={ink} strokeWidth={1.5} />
          <Circle cy={-5} r={6} fill={ink} />
          <Path d="M-12 12a12 10 0 0 1 24 0a20 20 0 0 1 -24 0z" fill={ink} />
        </G>
      ))}
      <Circle
        cx={60}
        cy={46}
        r={10}
        fill={Theme.success.main}
        stroke={Colors.headerBackground}
        strokeWidth={2}
      />
      <Path
        d="M55.5 46.2l3 3l6 -6"
        stroke={Theme.background.default}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
