import { Circle, Path, Rect } from 'react-native-svg';

import { createIcon } from './createIcon';

/** A dial whose hand has gone round so far, with the time behind it marked. */
const dial = (name: string, sector: string) =>
  createIcon(
    name,
    <>
      <Circle cx={12} cy={13} r={8.5} />
      <Path d="M10 1.5h4" />
      <Path d={sector} />
    </>,
  );

export const HalfHour = dial('HalfHour', 'M12 8.5v9');
export const ThreeQuarters = dial('ThreeQuarters', 'M12 8.5V13H7.5');
export const FullHour = dial('FullHour', 'M12 8.5V13');
export const MoreThanAnHour = createIcon(
  'MoreThanAnHour',
  <>
    <Path d="M18.6 7.7A8.5 8.5 0 1 0 20.5 13" />
    <Path d="M10 1.5h4" />
    <Path d="M12 8.5V13" />
    <Path d="M21 1.5v5M18.5 4h5" />
  </>,
);

/** A calendar page with one mark for each day of training. */
const calendar = (name: string, marks: [x: number, y: number][]) =>
  createIcon(
    name,
    <>
      <Rect x={3} y={4} width={18} height={18} rx={2} />
      <Path d="M8 2v4M16 2v4M3 10h18" />
      {marks.map(([x, y]) => (
        <Circle key={`${x} ${y}`} cx={x} cy={y} r={0.75} />
      ))}
    </>,
  );

export const OncePerWeek = calendar('OncePerWeek', [[12, 16]]);
export const TwicePerWeek = calendar('TwicePerWeek', [
  [9, 16],
  [15, 16],
]);
export const ThreeTimesPerWeek = calendar('ThreeTimesPerWeek', [
  [7.5, 16],
  [12, 16],
  [16.5, 16],
]);
export const FourTimesPerWeek = calendar('FourTimesPerWeek', [
  [9, 14],
  [15, 14],
  [9, 18.5],
  [15, 18.5],
]);
