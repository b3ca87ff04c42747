import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityProperty, PrescribedWorkloads } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';

import { getPropertyDescription, getRowDescription } from './propertyTexts';
import { formatPropertyValues } from './propertyValues';
import { getPhysicalActivityWorkloadsPreview } from './workloadsPreview';
import { getTargetTotal } from './workloadTotals';

/**
 * The kind also serves as id, name and display name, which is why the expected texts show raw
 * kinds such as "Level". `others` is spread last and wins over all that is set before it.
 */
const property = (
  physicalProperty: PhysicalProperty,
  displayValue: number | string,
  unitOfMeasureShortString?: string,
  others: Partial<PhysicalActivityProperty> = {},
): PhysicalActivityProperty => ({
  id: physicalProperty,
  name: physicalProperty,
  physicalProperty,
  displayName: physicalProperty,
  displayValue,
  formattedDisplayValue: String(displayValue),
  unitOfMeasureShortString,
  ...others,
});

const reps = property('IsoReps', 12);
const weight = property('IsoWeight', 20, 'kg');
const level = property('Level', 8);

// Each row holds a title, what is special about the property, the value, whether the value was
// computed, and the result. The first row traces a change of unit: 1.5 minutes times 60 is 90
// seconds, shown as 1:30. The text "given" in a result means that the text handed in was kept.
test.each<[string, Partial<PhysicalActivityProperty>, number | string, boolean, object]>([
  [
    'minutes become seconds',
    { measurementUnitFormat: 'FrmtTimeShort', unitOfMeasure: 'Minute' },
    1.5,
    true,
    { displayValue: 90, formattedDisplayValue: '1:30', rawValue: 90 },
  ],
  [
    'hundredths stay',
    { measurementUnitFormat: 'FrmtTimeShortCentisecond', unitOfMeasure: 'Sec' },
    105.15,
    true,
    { displayValue: 105.15, formattedDisplayValue: '1:45.15', rawValue: 105.15 },
  ],
  [
    'the platform’s text stays',
    { measurementUnitFormat: 'FrmtSingle1Digit', numberOfDecimals: 1 },
    12.34,
    false,
    { displayValue: 12.3, formattedDisplayValue: 'given' },
  ],
  [
    'a computed number gets its text',
    { numberOfDecimals: 1 },
    12.34,
    true,
    { displayValue: 12.3, formattedDisplayValue: '12.3', rawValue: 12.34 },
  ],
  ['0 is 0', { numberOfDecimals: 1 }, 0, true, { displayValue: 0, formattedDisplayValue: 'given' }],
  [
    'a text is no number',
    { measurementUnitFormat: 'FrmtNumber' },
    'Elastic',
    false,
    { displayValue: 'Elastic', formattedDisplayValue: 'given' },
  ],
])('%s', (_, like, value, isComputed, expected) => {
  // The 0 of the property is only a filler, as the value comes as an argument of its own.
  // `toEqual` ignores keys that are undefined, so the rows without a `rawValue` hold for an
  // undefined one too.
  expect(formatPropertyValues(property('Speed', 0, '', like), value, 'given', isComputed)).toEqual(expected);
});

test('sets and steps in one line', () => {
  // The percentage is passed in but must not show up beside the repetitions and the weight.
  expect(getRowDescription(false, [reps, weight, property('Perc1Rm', 70, '%')])).toBe('12 x 20\u00a0kg');
  // A cardio row has no "x" between its values, and a value without a unit gets its name in front.
  expect(getRowDescription(true, [property('Duration', '10:00', 'min'), level])).toBe(
    '10:00\u00a0min Level\u00a08',
  );
  expect(getRowDescription(false, [])).toBe('');
  expect(getPropertyDescription(level)).toBe('Level: 8');
  // A percent sign sticks to the number and the rest of the unit follows after a space, while
  // "No." below goes before the number.
  expect(getPropertyDescription(property('Hr', 75, '%HR'))).toBe('Hr: 75% HR');
  expect(getPropertyDescription(property('Hr', 75, '%'))).toBe('Hr: 75%');
  expect(getPropertyDescription(property('Profile', 3, 'No.'))).toBe('Profile: No. 3');
});

/**
 * `prescribed` is laid over the defaults key by key; a `prescribed` inside `activity` would
 * replace the whole object. The strategies listed here are where the headline finds its name, so
 * "PyramidalAscending" is shown as "Pyramid".
 */
const exercise = (
  prescribed: Partial<PrescribedWorkloads>,
  activity: Partial<PhysicalActivity> = {},
): PhysicalActivity => ({
  id: 'exercise',
  name: 'Exercise',
  position: 1,
  prescribed: {
    availableStrategies: [
      { strategy: 'Free', name: 'Free' },
      { strategy: 'PyramidalAscending', name: 'Pyramid' },
    ],
    availableTargets: [],
    constraints: [],
    properties: [],
    steps: [],
    ...prescribed,
  },
  ...activity,
});

/**
 * Each argument is the list of properties of one step or one round; both need just an id and
 * properties here.
 */
const rows = (...all: PhysicalActivityProperty[][]) =>
  all.map((properties, index) => ({ id: String(index), properties }));

/**
 * The mode is the text "6" and the value in the set is the number 6: they match only because the
 * lookup compares them as texts.
 */
const executionModes: Partial<PrescribedWorkloads> = {
  strategy: 'Free',
  executionMode: '6',
  executionModeProperty: 'ExecutionMode',
  constraints: [
    { type: 'FinitSet', physicalProperty: 'ExecutionMode', finiteSet: [{ label: 'Elastic', value: 6 }] },
  ],
};

// Each row holds a title, the exercise, the room in lines, the short list and the full one. An
// undefined room makes the default of 3 apply: in the first row a headline and four sets are five
// lines, so two are kept and the third is left for the ellipsis. In the last row the group from 2
// to 3 counts steps from 1 and includes both ends: 2 and 3 minutes make 5:00.
test.each<[string, PhysicalActivity, number | undefined, string[], string[]]>([
  [
    'a strategy and its sets',
    exercise({ strategy: 'PyramidalAscending', steps: rows([reps], [reps], [reps], [reps]) }),
    undefined,
    ['Pyramid', '12'],
    ['Pyramid', 'Set 1: 12', 'Set 2: 12', 'Set 3: 12', 'Set 4: 12'],
  ],
  [
    'cardio with its own values',
    exercise({ properties: [level], steps: rows([weight], [weight]) }, { isCardio: true }),
    undefined,
    ['Level: 8', '20\u00a0kg', '20\u00a0kg'],
    ['Level: 8', 'Step 1: 20\u00a0kg', 'Step 2: 20\u00a0kg'],
  ],
  [
    'the execution mode, where the strategy says nothing',
    exercise({ ...executionModes, steps: rows([reps]) }),
    undefined,
    ['Elastic', '12'],
    ['Elastic', 'Set 1: 12'],
  ],
  [
    'an execution mode that nobody knows',
    exercise({ ...executionModes, executionMode: '9' }),
    undefined,
    [],
    [],
  ],
  [
    'rounds, numbered like rounds',
    exercise({ strategy: 'PyramidalAscending', rounds: rows([reps], [weight]) }),
    undefined,
    ['Pyramid', '12', '20\u00a0kg'],
    ['Pyramid', 'Round 1: 12', 'Round 2: 20\u00a0kg'],
  ],
  [
    'equal rounds, of which one tells all',
    exercise({ rounds: rows([reps, weight], [reps, weight]) }),
    1,
    ['12 x 20\u00a0kg'],
    ['Round 1: 12 x 20\u00a0kg', 'Round 2: 12 x 20\u00a0kg'],
  ],
  [
    'one of them by itself',
    exercise({ properties: [weight], steps: rows([reps]) }),
    1,
    ['20\u00a0kg x 12'],
    [`${weight.displayName}: 20 kg`, 'Set 1: 12'],
  ],
  [
    'a run in named parts',
    exercise(
      {
        stepGroups: [{ id: 'w', name: 'Warm-up', start: 2, end: 3, position: 0 }],
        steps: rows(
          ...[1, 2, 3].map((minutes) => [property('Duration', minutes, 'min', { unitOfMeasure: 'Minute' })]),
        ),
      },
      { type: 'CardioAdvancedProfile' },
    ),
    undefined,
    ['Warm-up 5:00 min'],
    ['Warm-up 5:00 min'],
  ],
])('preview of %s', (_, activity, maximum, previewItems, items) => {
  expect(getPhysicalActivityWorkloadsPreview(activity, maximum)).toEqual({ previewItems, items });
});

test('the total is a duration, else calories, else a distance', () => {
  const minutes = property('Duration', 5, 'min', { unitOfMeasure: 'Minute' });
  const rest = property('RestTime', 30, 's', { unitOfMeasure: 'Sec' });
  const calories = property('Calories', 40, 'kcal');
  const distance = property('HDistance', 1.2, 'km', { numberOfDecimals: 1 });
  // Label, value and unit in the order in which the total is built; no total at all becomes an
  // empty list.
  const total = (...all: PhysicalActivityProperty[][]) => Object.values(getTargetTotal(rows(...all)) ?? {});
  // 5 minutes are 300 seconds, and with 30 seconds of rest 330, which is 5:30. The distance is
  // left out, as a duration comes first.
  expect(total([minutes, distance], [rest])).toEqual(['Total duration', '5:30', 'min']);
  expect(total([distance, calories], [calories])).toEqual(['Total calories', '80', 'kcal']);
  expect(total([distance], [distance])).toEqual(['Total distance', '2.4', 'km']);
  // Rest adds to a duration but is none by itself, so there is nothing to total.
  expect(total([reps, rest])).toEqual([]);
});
