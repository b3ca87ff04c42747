import type { ImageSourcePropType } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { I18nService, timeIntervals } from '@/services/I18nService';

/** One choice of a choice control. */
export interface SelectableValue<Value = string | number | Date> {
  value: Value;
  label: string;
  /** A second, smaller line under the label of a row. */
  subLabel?: string;
  /** Stands above the label of a tile, in the colour of its text. */
  svgIcon?: IconDrawing;
  /** A picture above the label of a tile, and the one while the tile is chosen. */
  icon?: ImageSourcePropType;
  iconSelected?: ImageSourcePropType;
}

/** Times are chosen by the minute. */
export function isSameChoice(a: unknown, b: unknown): boolean {
  if (a instanceof Date && b instanceof Date) return I18nService.dateDiff(a, b, timeIntervals.minutes) === 0;
  return a === b;
}
