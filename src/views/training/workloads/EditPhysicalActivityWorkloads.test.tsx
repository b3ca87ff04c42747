/*
 * Drives the workloads editor through its fields, menus and checkboxes and reads the outcome from
 * the screen. Owner plays the parent: it keeps the exercise in state and applies each change that
 * the editor sends, so later steps of a test build on earlier ones. Most cases deal with what a
 * change to one set does to the others, the rest with ticking, locking and what is shown.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { constraintTypes, PhysicalActivityType, UnitFormat } from '@/services/domain/training';
import type { PhysicalActivity } from '@/services/domain/workouts';

import {
  EditPhysicalActivityWorkloads,
  type EditPhysicalActivityWorkloadsProps,
} from './EditPhysicalActivityWorkloads';
import { exerciseOf, range, valuesOf } from './testing/exercise';

const onLastSet = jest.fn();
const ask = jest.fn();
// The two mocks are shared by all tests, so their calls are cleared each time. Timers are faked so
// that a test can run the pending ones itself.
beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
});

/**
 * The exercise is only the initial state: passing another one later changes nothing. The other
 * props are spread last and can replace the handlers.
 */
function Owner({
  exercise,
  ...props
}: { exercise: PhysicalActivity } & Partial<EditPhysicalActivityWorkloadsProps>) {
  const [physicalActivity, setPhysicalActivity] = useState(exercise);
  return (
    <EditPhysicalActivityWorkloads
      physicalActivity={physicalActivity}
      onChange={(change, lastStepToggled) => {
        // The change is a function of the latest exercise, so it goes to the setter as an updater
        // and builds on changes that are still waiting.
        setPhysicalActivity(change);
        if (lastStepToggled) onLastSet();
      }}
      onSubstitutePhysicalActivity={ask}
      {...props}
    />
  );
}

const edit = (exercise: PhysicalActivity, props: Partial<EditPhysicalActivityWorkloadsProps> = {}) =>
  render(<Owner exercise={exercise} {...props} />, { wrapper: BottomModalLayer });

const weights = () => screen.getAllByLabelText('IsoWeight').map(({ props }) => props.value);
const sets = (count: number) => Array.from({ length: count }, () => ({ IsoReps: 10, IsoWeight: 20 }));

/**
 * The screen shows the name and not the key, hence "Ascending pyramid" in the queries below.
 */
const strategies = {
  strategy: 'PyramidalAscending',
  availableStrategies: [
    { strategy: 'Free', name: 'Free' },
    { strategy: 'PyramidalAscending', name: 'Ascending pyramid' },
  ],
};

it('moves the other sets of a pyramid by what was typed in the end', () => {
  edit(exerciseOf(sets(4), { ...strategies, constraints: [range('IsoWeight', [0, 200, 2.5])] }));
  const second = screen.getAllByLabelText('IsoWeight')[1]!;
  fireEvent(second, 'focus');
  fireEvent.changeText(second, '3');
  fireEvent.changeText(second, '30');
  fireEvent(second, 'blur');
  // Only the final 30 counts, not the 3 on the way to it. The first set keeps its 20, and the two
  // after the second rise by a step of 2.5 each: 32.5 and 35.
  expect(weights()).toEqual(['20', '30', '32.5', '35']);

  // The next field starts from there
  const first = screen.getAllByLabelText('IsoWeight')[0]!;
  fireEvent(first, 'focus');
  // A decimal comma is accepted too. With 32.5 in the first set the second can't stay at 30, so
  // the others move up to 35, 37.5 and 40.
  fireEvent.changeText(first, '32,5');
  fireEvent(first, 'blur');
  expect(weights()).toEqual(['32.5', '35', '37.5', '40']);
});

it('lets the rest of a set stand that was chosen after the small weight of another one', () => {
  const exercise = exerciseOf(
    [
      { IsoWeight: 20, Duration: 10 },
      { IsoWeight: 30, Duration: 20 },
    ],
    {
      ...strategies,
      constraints: [
        {
          type: constraintTypes.weightStack,
          physicalProperty: 'IsoWeight',
          weightStack: { additionalWeight: 2, levelOrPlatesUnitOfMeasure: 'Plates' },
        },
        range('Duration', [0, 600, 1], UnitFormat.TimeShort),
      ],
    },
  );
  // The toggle is shown only where additionalWeight is defined, so false is needed here to make it
  // appear unticked.
  exercise.prescribed!.steps.forEach(({ properties }) => (properties[0]!.additionalWeight = false));
  edit(exercise);
  // Finds the set by the duration it shows at that moment, which is why the two start with
  // different ones.
  const choose = (from: string, seconds: number) => {
    fireEvent.press(screen.getByRole('button', { name: `Duration, ${from}` }));
    fireEvent(screen.getByLabelText('Seconds'), 'valueChange', seconds);
    fireEvent.press(screen.getByText('Confirm'));
    act(() => jest.runOnlyPendingTimers());
  };
  fireEvent.press(screen.getAllByRole('checkbox', { name: 'Additional weight' })[0]!);
  choose('0:20', 50);
  choose('0:10', 15);
  // The second set was changed after the tick in the first. Had the last change started from the
  // exercise as it was at the tick, 0:20 would be back here.
  expect(screen.getByRole('button', { name: 'Duration, 0:50' })).toBeTruthy();
});

it('leaves the other sets of a pyramid a weight of their own', () => {
  edit(exerciseOf(sets(4), { ...strategies, constraints: [range('IsoWeight', [10, 100, 5])] }));
  for (const typed of ['0', '500']) {
    screen.getAllByLabelText('IsoWeight').forEach((field) => {
      fireEvent(field, 'focus');
      fireEvent.changeText(field, typed);
      fireEvent(field, 'blur');
    });
    // Each typed value lies outside 10 to 100, yet the sets stay a step of 5 apart. Zero ends with
    // 10 in the first set and the others above it; 500 ends with 100 in the last and the others
    // below it.
    expect(weights()).toEqual(typed === '0' ? ['10', '15', '20', '25'] : ['85', '90', '95', '100']);
  }
});

it('says that the exercise is done when its last set is ticked, and only then', () => {
  edit(exerciseOf(sets(2)), { inProgress: true });
  const box = (set: number) => screen.getByRole('checkbox', { name: `Set ${set}` });
  // Sets are ticked in order: the second is locked until the first is done.
  expect(box(2)).toBeDisabled();
  fireEvent.press(box(1));
  expect(onLastSet).not.toHaveBeenCalled();
  fireEvent.press(box(2));
  expect(onLastSet).toHaveBeenCalledTimes(1);
  // This takes the tick away again, which must not count as finishing: the number of calls stays
  // at 1.
  fireEvent.press(box(2));
  expect(box(2)).not.toBeChecked();
  expect(onLastSet).toHaveBeenCalledTimes(1);
});

it('adds sets, copies one to all and deletes one', () => {
  edit(exerciseOf([{ IsoWeight: 20 }, { IsoWeight: 30 }]));
  // Sets are numbered by their present place, so after a deletion the same number means the next
  // set.
  const choose = (set: number, option: string) => {
    fireEvent.press(screen.getByRole('button', { name: `Set ${set}: More options` }));
    fireEvent.press(screen.getByText(option));
  };
  fireEvent.press(screen.getByRole('button', { name: 'Add a set' }));
  // The added set takes over the 30 of the last one.
  expect(weights()).toEqual(['20', '30', '30']);
  choose(1, 'Delete');
  choose(1, 'Copy');
  expect(weights()).toEqual(['30', '30']);
  choose(2, 'Delete');
  expect(weights()).toEqual(['30']);
  // The last one stays
  choose(1, 'Delete');
  expect(screen.getByRole('button', { name: 'Delete' })).toBeDisabled();
});

it('asks for another strategy, shows it at once, and lets nothing else be changed until the answer', () => {
  // The values are 1 and 2, so the executionMode '2' below shows as Viscous.
  const modes = ['Isotonic', 'Viscous'].map((label, index) => ({ label, value: index + 1 }));
  const prescribed = {
    ...strategies,
    executionMode: '2',
    executionModeProperty: 'ExecutionMode',
    constraints: [
      range('IsoWeight', [0, 200, 2.5]),
      { type: constraintTypes.finitSet, physicalProperty: 'ExecutionMode', finiteSet: modes } as const,
    ],
  };
  const { unmount } = edit(exerciseOf(sets(1), prescribed));
  fireEvent.press(screen.getByRole('button', { name: 'Execution mode, Ascending pyramid' }));
  fireEvent.press(screen.getByText('Free'));
  // Choosing only passes the wish on to the owner; the exercise itself still has its set of 20.
  expect(ask).toHaveBeenCalledWith({ newStrategy: 'Free' });
  expect(weights()).toEqual(['20']);

  // Owner reads the exercise only when it mounts, so the state with a pending request needs a
  // fresh render.
  unmount();
  edit(exerciseOf(sets(1), { ...prescribed, asked: { newStrategy: 'Free' } }));
  expect(screen.getByRole('button', { name: 'Execution mode, Free' })).toBeDisabled();
  expect(screen.getByRole('button', { name: 'Resistance, Viscous' })).toBeDisabled();
  expect(screen.queryByLabelText('IsoWeight')).toBeNull();
});

it('shows those who may not change anything what is prescribed', () => {
  edit(exerciseOf(sets(2), strategies), { editable: false, inProgress: true });
  // Both weights appear as plain text, since there are no fields to type into.
  expect(screen.getAllByText('20')).toHaveLength(2);
  expect(screen.getByText(/Ascending pyramid/)).toBeTruthy();
  expect(screen.queryByLabelText('IsoWeight')).toBeNull();
  screen.getAllByRole('checkbox').forEach((box) => expect(box).toBeDisabled());
});

it('shows the round that is done now, and the heart rate in per cent of the highest', () => {
  const rounds = [120, 133, 150].map((Hr, index) => ({
    id: `round ${index}`,
    properties: valuesOf({ Hr }),
  }));
  const constraints = [range('Hr', [80, 200, 1])];
  const exercise = exerciseOf([], { rounds, constraints }, { type: PhysicalActivityType.CardioCPR });
  edit(exercise, { inProgress: true, inProgressRoundIndex: 1, maxHr: 190 });
  expect(screen.getAllByLabelText('Hr').map(({ props }) => props.value)).toEqual(['133']);
  // 133 of 190 is 0.7, shown as 70 without a sign.
  expect(screen.getByText('70')).toBeTruthy();
  expect(screen.queryByText('Round 2')).toBeNull();
});

it('ticks the sets of every phase in their own order', () => {
  const group = (name: string, start: number, end: number) => ({ id: name, name, position: 1, start, end });
  const minutes = [2, 3, 4, 4.5].map((Duration) => ({ Duration }));
  const exercise = exerciseOf(minutes, {
    target: 'Duration',
    stepGroups: [group('Warm-up', 1, 2), group('Intervals', 3, 4)],
  });
  // The durations are meant as minutes, so the unit has to be set on each step before rendering.
  exercise.prescribed!.steps.forEach(({ properties }) => (properties[0]!.unitOfMeasure = 'Minute'));
  edit(exercise, { inProgress: true });
  // Every phase is still closed, so no set can be seen, though the headers already show their
  // totals: 4 and 4.5 make 8:30.
  expect(screen.queryByRole('checkbox')).toBeNull();
  expect(screen.getByText('8:30 min')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: /Phase 2: Intervals/ }));
  const [first, second] = screen.getAllByRole('checkbox');
  // Only the second phase is open, so this is the third set of the exercise. It can be ticked
  // although both sets of the warm-up are not done.
  expect(first).toBeEnabled();
  expect(second).toBeDisabled();
});
