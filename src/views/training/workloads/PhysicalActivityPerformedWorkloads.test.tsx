/*
 * Checks what a member sees of a performed exercise: marked deviations, sets and rounds that were
 * left out, effort and notes, and the message when there is nothing. The helpers build values with
 * a performed and a prescribed side and fill in the lists a case doesn't name.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { Theme } from '@/components/theme/Theme';
import type { PerformedProperty, PerformedWorkloads } from '@/services/domain/workloads';

import {
  PhysicalActivityPerformedWorkloads,
  type PhysicalActivityPerformedWorkloadsProps,
} from './PhysicalActivityPerformedWorkloads';
import { valuesOf, type Values } from './testing/exercise';

/** Values that were performed, each beside the same prescribed one unless another is named. */
const performedOf = (performed: Values, prescribed: Values = performed): PerformedProperty[] =>
  valuesOf(performed).map((property) => {
    const right = prescribed[property.physicalProperty];
    // A missing value has to stay undefined: as the text "undefined" it would be drawn as if it
    // had been prescribed.
    const text = (value: unknown) => (value === undefined ? undefined : String(value));
    return {
      ...property,
      leftValue: property.displayValue,
      leftFormattedDisplayValue: text(property.displayValue),
      rightValue: right,
      rightFormattedDisplayValue: text(right),
    };
  });

/**
 * An undefined performed is passed on as it is, while anything else gets empty lists for what it
 * lacks. The wrapper is there for the sheet in which notes open.
 */
const show = (
  performed: Partial<PerformedWorkloads> | undefined,
  props: PhysicalActivityPerformedWorkloadsProps = {},
) =>
  render(
    <PhysicalActivityPerformedWorkloads
      performed={performed && { properties: [], steps: [], ...performed }}
      {...props}
    />,
    { wrapper: BottomModalLayer },
  );

/**
 * Styles may be nested arrays, so they are flattened before the primary colour is looked for.
 */
const isMarked = (text: string) =>
  screen
    .getByText(text)
    .props.style.flat(9)
    .some((style: { color?: string } | undefined) => style && style.color === Theme.primary.main);

it('marks what was done differently, and shows of a set that was left out what it should have been', () => {
  const steps = [
    {
      id: '1',
      done: true,
      properties: performedOf({ IsoReps: 12, IsoWeight: 42 }, { IsoReps: 12, IsoWeight: 40 }),
    },
    {
      id: '2',
      done: false,
      properties: performedOf({ IsoReps: 0, IsoWeight: 0 }, { IsoReps: 9, IsoWeight: 45 }),
    },
  ];
  show({ steps, strategy: 'Free', strategyName: 'Free' });
  expect(screen.getByText('Execution mode: Free')).toBeTruthy();
  // 42 was lifted where 40 was prescribed, so it is marked; 12 repetitions were done as
  // prescribed.
  expect([isMarked('42'), isMarked('12')]).toEqual([true, false]);
  expect(screen.getByText(/\/ 40/)).toBeTruthy();
  expect(screen.getByText('45')).toBeTruthy();
  // The second set was left out: its prescribed 45 is shown, and the performed zeros must not be.
  expect(screen.queryByText('0')).toBeNull();
});

it('shows every round with its effort and notes, and during a workout one round alone', () => {
  // The repetitions serve as id and differ in every round, so a number on the screen tells which
  // round it belongs to. They have no prescribed side, which leaves "13" as a text of its own.
  const round = (IsoReps: number, done: boolean) => ({
    id: String(IsoReps),
    done,
    properties: [
      ...performedOf({ Level: 3 }).map((property) => ({ ...property, isExerciseProperty: true })),
      ...performedOf({ IsoReps }, {}),
    ],
  });
  const performed = {
    rounds: [{ ...round(11, true), RPE: 7, notes: 'Felt strong' }, round(12, false), round(13, true)],
  };
  show(performed);
  expect(screen.getAllByText(/^Round \d$/).map(({ props }) => props.children)).toEqual([
    'Round 1',
    'Round 2',
    'Round 3',
  ]);
  // Only the round with 12 was not done. getByText would fail if the message stood there twice.
  expect(screen.getByText('Not performed')).toBeTruthy();
  expect(screen.queryByText('12')).toBeNull();
  // Level is flagged as a value of the exercise, so the list of rounds leaves it out.
  expect(screen.queryByText('Level')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: '7/10 Very hard RPE' }));
  expect(screen.getByText('Felt strong')).toBeTruthy();

  // Index 2 is the third round. Shown alone it has no band, and keeps the values of the exercise
  // such as Level.
  show(performed, { inProgressRoundIndex: 2 });
  expect(screen.getByText('13')).toBeTruthy();
  expect(screen.getByText('Level')).toBeTruthy();
  expect(screen.queryByText(/^Round/)).toBeNull();
});

it('says when nothing was performed', () => {
  show(undefined);
  expect(screen.getByText('Not performed')).toBeTruthy();
});
