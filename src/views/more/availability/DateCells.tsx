/*
 * Shows the start and the end of an availability side by side, as days or as times, and lets each
 * be changed in a picker of its own. A tap on a cell notes its field as the open one, the picker
 * of that field opens, and the choice goes to the caller as a change of that one field. The dates
 * themselves stay with the caller; the only state kept here is which picker is open.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { DateTimePicker } from '@/components/inputs/DateTimePicker';
import { Divider } from '@/components/page/Divider';
import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { dateFormats, I18nService } from '@/services/I18nService';

import type { AvailabilityTimes } from './availabilityTimes';

type Dates = Pick<AvailabilityTimes, 'startDate' | 'endDate'>;

interface Cell {
  date: keyof Dates;
  label: string;
  /** Of the picker. */
  title: string;
}

export interface DateCellsProps {
  /** Which half of the dates is shown and chosen here; the other one stays as it is. */
  mode: 'date' | 'time';
  cells: Cell[];
  form: Dates;
  onChange: (dates: Partial<Dates>) => void;
}

/** Days or times side by side; a tap on one opens its picker. */
export function DateCells({ mode, cells, form, onChange }: DateCellsProps) {
  // One field name instead of a flag for each cell, so two pickers can't be open at once.
  // Undefined means that none is.
  const [open, setOpen] = useState<Cell['date']>();
  return (
    <View style={styles.row}>
      {cells.map(({ date, label, title }, index) => {
        const text = I18nService.formatDate(form[date], dateFormats[mode]);
        return (
          <View key={date} style={styles.cell}>
            {index > 0 && <Divider vertical />}
            <Pressable
              role="button"
              accessibilityLabel={`${label}, ${text}`}
              onPress={() => setOpen(date)}
              style={({ pressed }) => [styles.button, pressed && styles.pressed]}
            >
              <Typography variant="caption" color="textSecondary" numberOfLines={1}>
                {label}
              </Typography>
              <Typography variant="subtitlem">{text}</Typography>
            </Pressable>
            <DateTimePicker
              open={open === date}
              mode={mode}
              value={form[date]}
              title={title}
              onConfirm={(chosen) => {
                setOpen(undefined);
                // The computed key makes a change of one field: for the cell of endDate the caller
                // gets { endDate: chosen } and keeps its startDate.
                onChange({ [date]: chosen });
              }}
              onCancel={() => setOpen(undefined)}
            />
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1, flexDirection: 'row' },
  button: { flex: 1, gap: 8, minHeight: 72, justifyContent: 'center', paddingHorizontal: 16 },
  pressed: { backgroundColor: color(Theme.text.primary, 0.1) },
});
