/*
 * Builds the icons for the length and the weekly number of trainings. Two helpers draw the
 * stopwatch and the calendar page, and each icon adds only its own filled path or the centres of
 * its marks.
 */
import { Circle, Path, Rect } from 'react-native-svg';

import { createIcon } from './createIcon';

/** A stopwatch; what is filled of its dial is the time it takes. */
const stopwatch = (name: string, time: string, mark?: string) =>
  createIcon(
    name,
    <>
      <Circle cx={12} cy={13.5} r={8.5} />
      <Path d="M10 1.5h4" />
      <Path d={time} fill="currentColor" stroke="none" />
      {mark && <Path d={mark} />}
    </>,
  );

export const HalfHour = stopwatch('HalfHour', 'M12 8a5.5 5.5 0 0 1 0 11z');
/**
 * The large arc runs clockwise from the top (12, 8) to the left (6.5, 13.5), then by way of the
 * centre back to the top.
 */
export const ThreeQuarters = stopwatch('ThreeQuarters', 'M12 8a5.5 5.5 0 1 1-5.5 5.5H12z');
/**
 * Two half arcs, as an arc that ends where it starts draws nothing.
 */
export const FullHour = stopwatch('FullHour', 'M12 8a5.5 5.5 0 1 1 0 11 5.5 5.5 0 0 1 0-11z');
export const MoreThanAnHour = stopwatch(
  'MoreThanAnHour',
  'M12 8a5.5 5.5 0 1 1 0 11 5.5 5.5 0 0 1 0-11z',
  'M21 1v5M18.5 3.5h5',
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

/**
 * Marks belong below the page's line at y = 10, and no two may share a place, which is also their
 * key.
 */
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
