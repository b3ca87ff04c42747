/*
 * Renders a month with limits on both sides and checks which days can be pressed and what a press
 * reports.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { MonthCalendar } from './MonthCalendar';

it('offers the days within its limits, and keeps the time of day', () => {
  const onChange = jest.fn();
  render(
    <MonthCalendar
      value={new Date(2026, 6, 15, 23, 30)}
      minimumDate={new Date(2026, 6, 14, 12)}
      maximumDate={new Date(2026, 6, 16)}
      onChange={onChange}
    />,
  );
  // The minimum is set at noon, yet its whole day is offered: limits count in days, not hours.
  const days = screen.getAllByRole('radio').map(({ props }) => props.accessibilityLabel);
  expect(days).toEqual(['14 July 2026', '15 July 2026', '16 July 2026']);
  fireEvent.press(screen.getByRole('radio', { name: '14 July 2026' }));
  expect(onChange).toHaveBeenCalledWith(new Date(2026, 6, 14, 23, 30));
});
