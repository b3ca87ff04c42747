import type { IconDrawing } from '@/assets/icons/IconDrawing';

/** One choice of a choice control. */
export interface SelectableValue<Value = string | number | Date> {
  value: Value;
  label: string;
  /** A second, smaller line under the label of a row. */
  subLabel?: string;
  /** Stands above the label of a tile, in the colour of its text. */
  svgIcon?: IconDrawing;
}
