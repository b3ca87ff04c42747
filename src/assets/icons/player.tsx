import { Path, Rect } from 'react-native-svg';

import { createIcon } from './createIcon';

/** What controls videos and timers is filled: it is found at a glance, also on a picture. */
export const PlayIcon = createIcon('PlayIcon', <Path d="M7.5 5v14l11-7z" fill="currentColor" />);

export const PauseIcon = createIcon(
  'PauseIcon',
  <>
    <Rect x={6.5} y={5} width={3} height={14} rx={0.5} fill="currentColor" />
    <Rect x={14.5} y={5} width={3} height={14} rx={0.5} fill="currentColor" />
  </>,
);

export const StopIcon = createIcon(
  'StopIcon',
  <Rect x={6} y={6} width={12} height={12} rx={1} fill="currentColor" />,
);
