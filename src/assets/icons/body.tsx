/*
 * Outlines for body measurements, drawn with createIcon on its field of 24 by 24. The droplet and
 * the torso are each shared by two icons, so a change to one shows in both.
 */
import { Path, Rect } from 'react-native-svg';

import { createIcon } from './createIcon';

const droplet =
  'M12 22a7 7 0 0 0 7-7c0-2-1-3.9-3-5.5s-3.5-4-4-6.5c-.5 2.5-2 4.9-4 6.5C6 11.1 5 13 5 15a7 7 0 0 0 7 7z';

const torso = (
  <>
    <Path d="M7 2c0 4 1.5 5.5 1.5 9S5 17 5 22" />
    <Path d="M17 2c0 4-1.5 5.5-1.5 9S19 17 19 22" />
  </>
);

export const BodyScale = createIcon(
  'BodyScale',
  <>
    <Rect x={3} y={3} width={18} height={18} rx={4} />
    <Path d="M7 11a5 5 0 0 1 10 0z" />
    <Path d="m12 11 1.5-2.5" />
  </>,
);

/**
 * The two dots are lines only 0.01 long, which the round caps from createIcon widen to the
 * stroke's width.
 */
export const BodyScalePercent = createIcon(
  'BodyScalePercent',
  <>
    <Rect x={3} y={3} width={18} height={18} rx={4} />
    <Path d="m15 9-6 6" />
    <Path d="M9 9h.01" />
    <Path d="M15 15h.01" />
  </>,
);

/**
 * The line joins both sides at y = 11, where the torso's curves come closest: 8.5 + 7 = 15.5.
 */
export const Waist = createIcon(
  'Waist',
  <>
    {torso}
    <Path d="M8.5 11h7" />
  </>,
);

export const Hip = createIcon(
  'Hip',
  <>
    {torso}
    <Path d="M5.6 18h12.8" />
  </>,
);

export const DropletPlus = createIcon(
  'DropletPlus',
  <>
    <Path d={droplet} />
    <Path d="M9.5 15h5" />
    <Path d="M12 12.5v5" />
  </>,
);

export const DropletMinus = createIcon(
  'DropletMinus',
  <>
    <Path d={droplet} />
    <Path d="M9.5 15h5" />
  </>,
);
