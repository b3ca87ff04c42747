export interface DateTimePickerProps {
  open: boolean;
  mode: 'date' | 'time';
  /** What it opens on: without one, now. */
  value?: Date;
  title?: string;
  /** The days that can be chosen, both ends included. */
  minimumDate?: Date;
  maximumDate?: Date;
  /** Wheels in place of a calendar: better for days that lie years back. */
  spinner?: boolean;
  /** A chosen day keeps the time of `value`, a chosen time its day. The owner answers by clearing `open`. */
  onConfirm: (date: Date) => void;
  onCancel: () => void;
}
