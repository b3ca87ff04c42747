import Svg, { Circle, Path } from 'react-native-svg';

import { color as colorAt } from '../theme/color';
import { Theme } from '../theme/Theme';

/** A filled circle with a check when something is done, an empty one while it is to do. */
export function DoneMark({ done, size = 24 }: { done: boolean; size?: number }) {
  const ink = colorAt(Theme.text.primary, done ? 1 : 0.7);
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      <Circle cx={12} cy={12} r={10} fill={done ? ink : 'none'} stroke={ink} strokeWidth={1.5} />
      {done && (
        <Path
          d="M8 12.3l2.7 2.7L16 9.5"
          stroke={Theme.text.contrast}
          strokeWidth={2}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </Svg>
  );
}
