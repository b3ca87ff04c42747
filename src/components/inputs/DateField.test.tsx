/*
 * Presses the field open, drives the picker through the change event of its native part, and
 * checks what reaches the owner. `open` collects both callbacks in one list, so the expectations
 * cover their order as well as their arguments.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { DateField, type DateFieldProps } from './DateField';

/**
 * Months count from zero, so this is 1 July at 23:30 local time, where a small shift of the clock
 * would land on another day.
 */
const late = new Date(2026, 6, 1, 23, 30);
const label = 'Due date';

function open(props: DateFieldProps = {}) {
  const reports: unknown[] = [];
  render(
    <DateField
      {...props}
      id="due"
      label={label}
      onBlur={(id) => reports.push(['blur', id])}
      onChange={(date, id) => reports.push([date, id])}
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: new RegExp(label) }));
  return reports;
}
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const choose = (date: Date) => act(() => screen.getByLabelText(label).props.onChange(set(date)));
const set = (date: Date) => ({ nativeEvent: { timestamp: date.getTime(), utcOffset: 0 } });

it('opens on its own day, also late on a summer evening', () => {
  const reports = open({ value: late });
  press('OK');
  expect(reports).toEqual([
    ['blur', 'due'],
    [late, 'due'],
  ]);
});

it('reports a chosen day, and nothing but its closing when that is cancelled', () => {
  const day = new Date(2026, 7, 2, 23, 30);
  const reports = open({ value: late });
  choose(day);
  press('Cancel');
  expect(reports).toEqual([['blur', 'due']]);

  // The owner here never stores a choice, so the field still carries its first date.
  press(`${label}, 01/07/2026`);
  choose(day);
  press('OK');
  expect(reports.at(-1)).toEqual([day, 'due']);
});
