/*
 * Opens the duration picker from its field, turns the wheels and lets the closing time pass on
 * fake timers. One table covers how a confirmed duration is limited and rounded, the other the
 * ways out that change nothing.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { DurationFormat } from '@/services/domain/training';

import { DurationControl, type DurationControlProps } from './DurationControl';

const onChangeValue = jest.fn();
const onBlur = jest.fn();

function open(props: Partial<DurationControlProps>) {
  render(
    <DurationControl
      label="Rest"
      step={1}
      max={3600}
      durationFormat={DurationFormat.MinutesSeconds}
      onChangeValue={onChangeValue}
      onBlur={onBlur}
      {...props}
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: /^Rest/ }));
}

/**
 * The wheels are found by their labels and sent the event directly, as no finger can turn them
 * here.
 */
const choose = (minutes: number, seconds: number) => {
  fireEvent(screen.getByLabelText('Minutes'), 'valueChange', minutes);
  fireEvent(screen.getByLabelText('Seconds'), 'valueChange', seconds);
};

const letItClose = () => act(() => jest.advanceTimersByTime(300));

// The mocks are shared by the whole file, so their calls must be cleared or counts would carry
// over.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

// Limits come first, then the step. 60:30 is 3630 and drops to 3600; 2:05 is 125 and rounds up to
// 130, while 124 goes to 120. In the last row 0 rises to 1, which then rounds to 0 with a step of
// 5.
it.each([
  ['as chosen', { value: 125 }, undefined, 125],
  ['not above the maximum', { min: 1 }, [60, 30], 3600],
  ['not below the minimum', { min: 1 }, [0, 0], 1],
  ['half way up to the next step', { max: 600, step: 10 }, [2, 5], 130],
  ['down to the nearer step', { max: 600, step: 10 }, [2, 4], 120],
  ['the step after the bounds', { min: 1, step: 5 }, [0, 0], 0],
])('confirms a duration once, however often it is tapped: %s', (_, props, chosen, expected) => {
  open(props);
  if (chosen) choose(chosen[0]!, chosen[1]!);
  const confirm = screen.getByText('Confirm');
  fireEvent.press(confirm);
  // Pressed again before the timers advance, while the button is still there.
  fireEvent.press(confirm);
  letItClose();
  expect(onChangeValue.mock.calls).toEqual([[expected]]);
  expect(onBlur).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Confirm')).toBeNull();
});

it.each([
  ['Cancel', () => fireEvent.press(screen.getByText('Cancel'))],
  ['a tap beside the panel', () => fireEvent.press(screen.getByRole('button', { name: 'Close' }))],
  ['the back button', () => fireEvent(screen.getByText('Confirm'), 'requestClose')],
])('closes without a change by %s, and opens again', (_, close) => {
  open({ value: 125 });
  close();
  letItClose();
  expect(onChangeValue).not.toHaveBeenCalled();
  expect(onBlur).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Confirm')).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Rest, 2:05' }));
  expect(screen.getByText('Confirm')).toBeTruthy();
});
