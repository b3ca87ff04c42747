/*
 * Works out what a prescribed load amounts to: its time, its distance, its averages and its
 * energy, and the same load with other weights. Time is the base of it all: secondsFor turns a
 * single value into seconds, partsOf splits a load into its general data and its steps, and both
 * machineTotals and totalsOf build on the seconds of those parts. The functions give new objects
 * and leave the load they get unchanged.
 */
import { findExercise } from './exercises';
import { secondsOf, valueOf } from './properties';
import type { Load, PrescribedExercise, Value } from './records';

/**
 * Order counts, while units, target and strategy are left out. Boolean makes a missing
 * additionalWeight equal to false, so that the two don't pass for different loads.
 */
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

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

const secondsARepetition = 4;
const pauseAfterStep = 45;
const caloriesAMinute = 8.4;
const floorsAMinute = 8;

/** As the machine is set. */
function kilometresAnHour(values: Value[]): number | undefined {
  // Pace is in minutes for 500 m, so 2.5 gives 30 / 2.5 = 12 km/h. It wins over a speed; with
  // neither, the result is undefined.
  const pace = findValue(values, 'Pace');
  const speed = findValue(values, 'Speed');
  return pace ? 30 / Number(pace.value) : speed && Number(speed.value);
}

const usualKilometresAnHour = 12;

/** How long it takes, by what is prescribed. */
const secondsFor: Record<string, ((value: Value, others: Value[]) => number) | undefined> = {
  Duration: secondsOf,
  RestTime: secondsOf,
  // Twelve repetitions take 12 * 4 + 45 = 93 seconds, the pause included.
  IsoReps: ({ value }) => Number(value) * secondsARepetition + pauseAfterStep,
  // Needs the other values of the same step for the speed: 2 km at 12 km/h are 600 seconds.
  HDistance: ({ value }, others) =>
    (Number(value) / (kilometresAnHour(others) ?? usualKilometresAnHour)) * 3600,
  Calories: ({ value }) => (Number(value) / caloriesAMinute) * 60,
  Floors: ({ value }) => (Number(value) / floorsAMinute) * 60,
};

/**
 * Values without an entry, such as weights and levels, take no time. A rest-pause step is
 * therefore timed by its IsoReps alone, not by its phases as well.
 */
const secondsOfValues = (values: Value[]): number =>
  sum(values.map((value) => secondsFor[value.name]?.(value, values) ?? 0));

const partsOf = ({ data, steps }: Load): Value[][] => [data, ...steps.map((step) => step.stepData)];

const secondsOfLoad = (load: Load): number => sum(partsOf(load).map(secondsOfValues));

/** The same with more weight or less, in steps of the equipment. */
export function withOtherWeight(
  {
    physicalActivityId,
    physicalActivityData: load,
  }: Pick<PrescribedExercise, 'physicalActivityId' | 'physicalActivityData'>,
  offset: number,
): Load {
  // For an unknown exercise the step is 0, which leaves positive weights as they are.
  const weightStep = findExercise(physicalActivityId)?.equipment.weightStep ?? 0;
  // Never goes below one step: 20 kilos with a step of 5 and an offset of -6 would be -10, and
  // become 5. Levels and other values pass through.
  const change = (one: Value): Value =>
    one.name === 'IsoWeight'
      ? { ...one, value: Math.max(weightStep, Number(one.value) + offset * weightStep) }
      : one;
  return { ...load, steps: load.steps.map((step) => ({ ...step, stepData: step.stepData.map(change) })) };
}

/** By the setting that they are the average of. */
const averages = { Speed: 'AvgSpeed', Pace: 'Pace', Power: 'AvgPower', Rpm: 'AvgRpm', Hr: 'AvgHr' };

/** What a cardio machine shows at the end, besides what was done step by step. */
export function machineTotals(load: Load): Value[] {
  const parts = partsOf(load).map((values) => ({ values, seconds: secondsOfValues(values) }));
  const seconds = sum(parts.map((part) => part.seconds));
  // Without any time there is nothing to average, and the division below would give NaN.
  if (seconds === 0) return [];
  // Weighted by time: 10 minutes at 6 and 5 minutes at 9 average (60 + 45) / 15 = 7. A timed part
  // without the setting counts as 0.
  const averageOf = (name: string): number =>
    sum(parts.map((part) => Number(findValue(part.values, name)?.value ?? 0) * part.seconds)) / seconds;
  const kilometres = sum(parts.map((part) => ((kilometresAnHour(part.values) ?? 0) * part.seconds) / 3600));
  const totals = [
    valueOf('Duration', seconds / 60),
    ...(kilometres > 0 ? [valueOf('HDistance', kilometres)] : []),
    valueOf('Calories', Math.round((seconds / 60) * caloriesAMinute)),
    ...Object.entries(averages)
      .filter(([name]) => averageOf(name) > 0)
      .map(([name, average]) => valueOf(average, averageOf(name))),
  ];
  // What already stands in the load's general data is not repeated; values in the steps don't
  // matter here.
  return totals.filter(({ name }) => !findValue(load.data, name));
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
    // For cardio 7 * 1.2 gives the same 8.4 calories a minute as caloriesAMinute, so the two must
    // change together. Ten such minutes make 84 calories and 140 move. An unknown exercise counts
    // as 4.5.
    const effort = findExercise(physicalActivityId)?.isCardio ? 7 : 4.5;
    totals.minutes += minutes;
    totals.calories += minutes * effort * 1.2;
    totals.move += minutes * effort * 2;
  }
  // Rounded only after adding up, so that many short exercises don't pile up rounding errors.
  return {
    minutes: Math.round(totals.minutes),
    calories: Math.round(totals.calories),
    move: Math.round(totals.move),
  };
}
