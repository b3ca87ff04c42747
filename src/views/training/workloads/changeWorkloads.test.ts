/*
 * Checks the changes that can be made to the sets of an exercise: typing values, ticking, copying,
 * adding and removing. Exercises are built by the `exerciseOf` helper, the changes are applied as
 * plain functions, and the results are read back as columns of values. The cases for pyramids and
 * phases also cover the strategy rules that `changeStepValue` calls. Sets are addressed by the ids
 * '1', '2' and so on, and properties by their kind.
 */
import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivity } from '@/services/domain/workouts';

import {
  addStep,
  changeStepValue,
  copyStepToAll,
  type ExerciseChange,
  removeStep,
  tickStep,
} from './changeWorkloads';
import { exerciseOf, range } from './testing/exercise';

/**
 * One entry for each set in order, either the number or its formatted text; undefined where a set
 * lacks the property.
 */
const column = ({ prescribed }: PhysicalActivity, kind: PhysicalProperty, what: 'value' | 'text' = 'value') =>
  prescribed!.steps.map(({ properties }) => {
    const property = properties.find(({ physicalProperty }) => physicalProperty === kind);
    return what === 'value' ? property?.displayValue : property?.formattedDisplayValue;
  });
/**
 * A set that was never ticked may have no `done` at all, so both cases are read as false.
 */
const done = ({ prescribed }: PhysicalActivity) => prescribed!.steps.map((step) => !!step.done);

const weights = (...values: number[]) => values.map((IsoWeight) => ({ IsoWeight }));
const repetitions = (...values: number[]) => values.map((IsoReps) => ({ IsoReps }));

/** Every number that the field settled on while somebody typed, in one focus. */
function type(exercise: PhysicalActivity, set: string, kind: PhysicalProperty, ...keys: number[]) {
  // Each change gets the same `exercise` as its state before the focus, while `reduce` applies it
  // to the latest result. That is what lets a later number undo what an earlier one did to the
  // other sets.
  const changes = keys.map((value): ExerciseChange => changeStepValue(set, kind, { value }, exercise));
  return changes.reduce((latest, change) => change(latest), exercise);
}

describe('pyramids', () => {
  const up = { strategy: 'PyramidalAscending' };
  // The range reads as least, most and step, so neighbouring sets here have to be at least 5
  // apart.
  const down = { strategy: 'PyramidalDescending', constraints: [range('IsoWeight', [0, 200, 5])] };

  // Each row holds the title, the prescription, the weights before, the set typed in, the numbers
  // typed and the weights after. In the first, 30 in set 2 asks for at least 32.5 and 35 after it,
  // while set 1 gets its 20 back, as that is below 27.5. In the fourth, 30 first lifts the others,
  // then 300 is out of range and returns them to 20.
  it.each([
    ['raises those after it, though 30 began as 3', up, [20, 20, 20, 20], '2', [2.5, 30], [20, 30, 32.5, 35]],
    ['lowers those before it', up, [20, 20, 20, 20], '2', [10], [7.5, 10, 20, 20]],
    ['gives back what the first digit took', up, [20, 25, 30, 35], '3', [2.5, 30], [20, 25, 30, 35]],
    ['leaves the others alone out of its range', up, [20, 20, 20], '1', [30, 300], [300, 20, 20]],
    ['stays in its range', up, [190, 195, 195], '1', [200], [200, 200, 200]],
    ['lowers those after it where it descends', down, [50, 45, 40, 35], '1', [40], [40, 35, 30, 25]],
    ['moves nobody who has room', down, [50, 45, 40, 35], '1', [60], [60, 45, 40, 35]],
    ['is none in another strategy', { strategy: 'Free' }, [20, 20, 20], '1', [50], [50, 20, 20]],
  ])('%s', (_, prescribed, before, set, keys, after) => {
    const changed = type(exerciseOf(weights(...before), prescribed), set, 'IsoWeight', ...keys);
    expect(column(changed, 'IsoWeight')).toEqual(after);
    // The text is stored beside the number, so a change that updates only one of them has to fail
    // here.
    expect(column(changed, 'IsoWeight', 'text')).toEqual(after.map(String));
  });

  it('never asks for fewer repetitions than the least', () => {
    // A distance of 1 from the 2 in the last set would give 1, 0 and -1 going backwards; the last
    // two are held at the least, 1.
    const changed = type(exerciseOf(repetitions(3, 3, 3, 3), up), '4', 'IsoReps', 2);
    expect(column(changed, 'IsoReps')).toEqual([1, 1, 1, 2]);
  });
});

it('counts the repetitions of a set that is done in phases', () => {
  const sets = [{ Phases: 2, PhaseIsoReps: 5, IsoReps: 10 }];
  const exercise = exerciseOf([...sets, ...sets], { strategy: 'RestPause' });
  // 3 phases of 5 repetitions make 15, and the other set keeps its 10. Typing the total itself, as
  // in the next line, is taken as it is and not counted again.
  expect(column(type(exercise, '1', 'Phases', 3), 'IsoReps')).toEqual([15, 10]);
  expect(column(type(exercise, '1', 'IsoReps', 7), 'IsoReps')).toEqual([7, 10]);
});

it('marks the small weight on top in the text, and keeps the mark with another load', () => {
  const exercise = exerciseOf(weights(40, 40), { strategy: 'PyramidalAscending' });
  // A change without `value` skips the strategy, which is why the second set stays at 40 although
  // a pyramid would want it heavier.
  const toggle = (additionalWeight: boolean) => changeStepValue('1', 'IsoWeight', { additionalWeight });
  const heavier = toggle(true)(exercise);
  expect(column(heavier, 'IsoWeight', 'text')).toEqual(['40+A', '40']);
  // Only the first set is compared, because a new load can move the second one too.
  expect(column(type(heavier, '1', 'IsoWeight', 42.5), 'IsoWeight', 'text')[0]).toBe('42.5+A');
  expect(column(toggle(false)(heavier), 'IsoWeight', 'text')).toEqual(['40', '40']);
});

describe('sets', () => {
  const tick = (exercise: PhysicalActivity, ...sets: string[]) =>
    sets.reduce((latest, set) => tickStep(set, true)(latest), exercise);

  it('are ticked in their order', () => {
    // Of three ticked sets, unticking the second also clears the third. Ticking the fourth touches
    // no other set.
    const three = tick(exerciseOf(repetitions(9, 9, 9, 9, 9)), '1', '2', '3');
    expect(done(tickStep('2', false)(three))).toEqual([true, false, false, false, false]);
    expect(done(tickStep('4', true)(three))).toEqual([true, true, true, true, false]);
  });

  it('become like another one, and stay done or to do', () => {
    const before = tick(exerciseOf(repetitions(8, 10, 12)), '1');
    // Set 2 is still to do and set 1 is done, so copying the `done` of the origin along would show
    // up here. The ids have to stay too, as rows and later changes find their set by them.
    const after = copyStepToAll('2')(before);
    expect(column(after, 'IsoReps')).toEqual([10, 10, 10]);
    expect(done(after)).toEqual([true, false, false]);
    expect(after.prescribed!.steps.map(({ id }) => id)).toEqual(['1', '2', '3']);
  });

  it('are added like the last, to be done yet, and deleted, within their limits', () => {
    // The exercise starts at its minimum of 2 sets and has room for one more, so both limits can
    // be reached with a single addition.
    const two = tick(exerciseOf(repetitions(8, 10), {}, { minSteps: 2, maxSteps: 3 }), '1', '2');
    const three = addStep(two);
    expect(column(three, 'IsoReps')).toEqual([8, 10, 10]);
    expect(done(three)).toEqual([true, true, false]);
    expect(new Set(three.prescribed!.steps.map(({ id }) => id)).size).toBe(3);
    // `toBe` asks for the same object: at a limit the exercise is returned untouched rather than
    // as an equal copy.
    expect(addStep(three)).toBe(three);
    expect(column(removeStep('1')(three), 'IsoReps')).toEqual([10, 10]);
    expect(removeStep('1')(two)).toBe(two);
  });

  it('neither come nor go where the platform names no limit', () => {
    // A minimum of 0 counts as no limit just like undefined, so it forbids removing sets instead
    // of allowing all of them to go.
    const exercise = exerciseOf(repetitions(8, 10), {}, { minSteps: 0, maxSteps: undefined });
    expect([addStep, removeStep('1')].map((change) => change(exercise))).toEqual([exercise, exercise]);
  });

  it('leave their phase, and the phases after it move up', () => {
    // `start` and `end` count sets from 1 and both belong to the phase, unlike the index of a
    // phase, which counts from 0.
    const group = (start: number, end: number) => ({
      id: `${start}`,
      name: 'Phase',
      position: 1,
      start,
      end,
    });
    const phases = exerciseOf(repetitions(1, 2, 3, 4, 5, 6, 7, 8), {
      stepGroups: [group(1, 3), group(4, 6), group(7, 8)],
    });
    // Set 5 lies in the second phase, index 1. That phase only loses its end, from 4–6 to 4–5,
    // while the one after it moves as a whole, from 7–8 to 6–7.
    const { steps, stepGroups } = removeStep('5', 1)(phases).prescribed!;
    expect(steps).toHaveLength(7);
    expect(stepGroups!.map(({ start, end }) => [start, end])).toEqual([
      [1, 3],
      [4, 5],
      [6, 7],
    ]);
  });
});
