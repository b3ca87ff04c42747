/*
 * Shows a date as a line of the form and, while editing, lets it be picked from a dialog. The
 * value comes in and goes out as API text; it is a Date only in between, for display and for the
 * picker. The only state is whether the picker is open.
 */
import { useState } from 'react';

import { DateTimePicker } from '@/components/inputs/DateTimePicker';
import { Typography } from '@/components/theme/Typography';
import { DateUtils } from '@/services/DateUtils';
import { dateFormats, I18nService } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';

import { DataValue, dataStyles, EditDataItem } from './EditDataItem';

interface DateItemProps {
  label: string;
  /** "YYYY-MM-DD", or empty. */
  value: string;
  editMode: boolean;
  onChange: (value: string) => void;
}

/**
 * Months count from zero, so this is 1 January 1900.
 */
const earliest = new Date(1900, 0, 1);

/** A day of the past. */
export function DateItem({ label, value, editMode, onChange }: DateItemProps) {
  const [open, setOpen] = useState(false);
  const date = readApiDate(value, dateFormats.apiDate);
  // An empty text hides the whole line while reading; while editing, the label stands in its place
  // as a placeholder.
  const text = I18nService.formatDate(date, dateFormats.date);

  if (!editMode) {
    return (
      !!text && (
        <EditDataItem label={label}>
          <DataValue text={text} />
        </EditDataItem>
      )
    );
  }
  return (
    <>
      <EditDataItem
        label={label}
        focused={open}
        role="button"
        aria-label={[label, text].filter(Boolean).join(', ')}
        onPress={() => setOpen(true)}
      >
        {text ? <DataValue text={text} /> : <Typography style={dataStyles.placeholder}>{label}</Typography>}
      </EditDataItem>
      <DateTimePicker
        open={open}
        mode="date"
        spinner
        title={label}
        value={DateUtils.getDateForDatePicker(date)}
        minimumDate={earliest}
        maximumDate={new Date()}
        onCancel={() => setOpen(false)}
        onConfirm={(chosen) => {
          setOpen(false);
          // Goes back in the form it came in: 10 March 2020 becomes "2020-03-10".
          onChange(I18nService.formatDate(chosen, dateFormats.apiDate));
        }}
      />
    </>
  );
}
