import { findExercise } from './exercises';
import { secondsOf } from './properties';
import type { Load, PrescribedExercise, Value } from './records';

const comparable = ({ data, steps }: Load) =>
  JSON.stringify(
    [data, ...steps.map((step) => step.stepData)].map((values) =>
      values.map(({ name, value, additionalWeight }) => [name, value, Boolean(additionalWeight)]),
    ),
  );

/** The same values in the same steps. */
export const isSameLoad = (one: Load, other: Load): boolean => comparable(one) === comparable(other);

export const valuesOf = ({ data, steps }: Load): Value[] => [
  ...data,
  ...steps.flatMap((step) => step.stepData),
];

export const findValue = (values: Value[], name: string) => values.find((one) => one.name === name);

const secondsARepetition = 4;
const pauseAfterStep = 45;

/** How long an exercise takes: as it says, else by its repetitions and the pauses between. */
export function secondsOfLoad(load: Load): number {
  const times = valuesOf(load).filter(({ name }) => name === 'Duration' || name === 'RestTime');
  const repetitions = valuesOf(load).filter(({ name }) => name === 'IsoReps');
  return (
    times.reduce((sum, value) => sum + secondsOf(value), 0) +
    repetitions.reduce((sum, { value }) => sum + Number(value) * secondsARepetition + pauseAfterStep, 0)
  );
}

export interface Totals {
  minutes: number;
  calories: number;
  move: number;
}

/** What exercises come to for somebody of 70 kilos. */
export function totalsOf(
  exercises: Pick<PrescribedExercise, 'physicalActivityId' | 'physicalActivityData'>[],
): Totals {
  const totals = { minutes: 0, calories: 0, move: 0 };
  for (const { physicalActivityId, physicalActivityData } of exercises) {
    const minutes = secondsOfLoad(physicalActivityData) / 60;
    const effort = findExercise(physicalActivityId)?.isCardio ? 7 : 4.5;
    totals.minutes += minutes;
    totals.calories += minutes * effort * 1.2;
    totals.move += minutes * effort * 2;
  }
  return {
    minutes: Math.round(totals.minutes),
    calories: Math.round(totals.calories),
    move: Math.round(totals.move),
  };
}
