/*
 * Checks how what is entered becomes the value that is kept, for loads, stepped numbers, durations
 * and choices. Each case draws the control with a constraint, enters something and looks at the
 * value, the text and the property id that onChange receives. The last case covers what can't be
 * entered at all.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { constraintTypes, UnitFormat } from '@/services/domain/training';
import type {
  PhysicalActivityConstraint,
  PhysicalActivityProperty,
  WeightStackConstraint,
} from '@/services/domain/workloads';

import { PhysicalPropertyControl } from './PhysicalPropertyControl';
import { range, valuesOf } from './testing/exercise';

const onChange = jest.fn();
// The mock is shared by all cases, and the one for durations compares the whole list of calls.
beforeEach(() => onChange.mockClear());

const show = (property: PhysicalActivityProperty, constraint: PhysicalActivityConstraint) =>
  render(<PhysicalPropertyControl property={property} constraint={constraint} onChange={onChange} />, {
    wrapper: BottomModalLayer,
  });

const weight = valuesOf({ IsoWeight: 40 })[0]!;
const stackOf = (weightStack: WeightStackConstraint): PhysicalActivityConstraint => ({
  type: constraintTypes.weightStack,
  physicalProperty: 'IsoWeight',
  weightStack,
});
const fivesToTwenty = [{ from: 1, to: 4, weight: 5, minWeight: 5 }];
/**
 * Plates of 5 up to 20 with a small weight of 2.5 between them, and the stack may be left empty.
 */
const withSmallWeight = stackOf({ canSetZeroLoad: true, additionalWeight: 2.5, plates: fivesToTwenty });
/**
 * The plates get heavier from the fourth on, so a load can't be found with one step for the whole
 * stack.
 */
const heavierOnTop = stackOf({
  plates: [
    { from: 1, to: 3, weight: 5, minWeight: 5 },
    { from: 4, to: 6, weight: 10, minWeight: 15 },
  ],
});
/**
 * The bounds are lowest, highest and step.
 */
const quarters = range('IsoWeight', [0, 50, 0.25], UnitFormat.Single2Digit);

// 8.75 lies halfway between 7.5 and 10 and goes up. 24 is cut to 20 + 2.5. An empty field becomes
// 0 only where zero is allowed, otherwise the lightest load, 5. 31 gives 35, although steps of 5
// alone would have 30 nearer. 12.3 falls back to the nearest quarter. Most cases type a comma or a
// number that can't be had as it is.
it.each([
  ['a load between two of a stack', withSmallWeight, '8,75', 10, '10'],
  ['more than a stack has', withSmallWeight, '24', 22.5, '22.5'],
  ['nothing, where a stack can be left empty', withSmallWeight, '', 0, '0'],
  ['nothing, where it can not', heavierOnTop, '', 5, '5'],
  ['a load that another range of plates offers', heavierOnTop, '31', 35, '35'],
  ['a number off its steps', quarters, '12,3', 12.25, '12.25'],
  ['a number out of its range', quarters, '51', 50, '50'],
])('%s settles on what can be had, and says so', (_, constraint, typed, value, text) => {
  show(weight, constraint);
  fireEvent.changeText(screen.getByLabelText('IsoWeight'), typed);
  expect(onChange).toHaveBeenLastCalledWith(value, text, weight.id);
});

// Both rows describe the same duration, 1:30 in steps of 15 seconds, once kept as 1.5 minutes and
// once as 90 seconds.
it.each([
  ['minutes', 'Minute', 1.5, [0.5, 10, 0.25], 1.75],
  ['seconds', 'Sec', 90, [30, 600, 15], 105],
] as const)(
  'a duration kept in %s is chosen in minutes and seconds',
  (_, unitOfMeasure, kept, bounds, next) => {
    jest.useFakeTimers();
    const duration = valuesOf({ Duration: kept })[0]!;
    show({ ...duration, unitOfMeasure }, range('Duration', [...bounds], UnitFormat.TimeShort));

    fireEvent.press(screen.getByRole('button', { name: 'Duration, 1:30' }));
    // 44 seconds is off the steps and settles on 45, so 1:45 is kept as 1.75 or 105.
    fireEvent(screen.getByLabelText('Seconds'), 'valueChange', 44);
    fireEvent.press(screen.getByText('Confirm'));
    act(() => jest.runOnlyPendingTimers());
    // Comparing all calls shows that turning the wheel reports nothing until it is confirmed.
    expect(onChange.mock.calls).toEqual([[next, '1:45', duration.id]]);
  },
);

it('a choice says its name; machines alone choose the sixth mode', () => {
  const mode = valuesOf({ ExecutionMode: '1' })[0]!;
  // The values count from 1, so Elastic has the value "6".
  const finiteSet = ['Isotonic', 'Viscous', '', '', '', 'Elastic'].map((label, index) => ({
    label,
    value: String(index + 1),
  }));
  show(mode, { type: constraintTypes.finitSet, physicalProperty: 'ExecutionMode', finiteSet });
  fireEvent.press(screen.getByRole('button', { name: 'ExecutionMode, Isotonic' }));
  expect(screen.queryByText('Elastic')).toBeNull();
  fireEvent.press(screen.getByText('Viscous'));
  // A choice is kept as its string value, and its label is handed on as the text.
  expect(onChange).toHaveBeenCalledWith('2', 'Viscous', mode.id);
});

it('what may not be changed is a text, and a set to failure has no number', () => {
  const steps = range('IsoWeight', [0, 100, 5]);
  show(weight, { ...steps, isReadOnly: true });
  expect(screen.getByText('40')).toBeTruthy();
  expect(screen.queryByLabelText('IsoWeight')).toBeNull();

  // The weight still has its 40, but a range of this type puts the words in place of the number.
  const toFailure = { ...steps.discreteRange!, discreteRangeType: 'ToExhaustion' };
  show(weight, { ...steps, discreteRange: toFailure });
  expect(screen.getByText('Till failure')).toBeTruthy();
  expect(screen.queryByText('40')).toBeNull();
});
