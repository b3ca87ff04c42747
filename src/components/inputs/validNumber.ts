import { roundToNumberOfDecimals } from '@/services/CommonUtils';

export interface NumberRules {
  min?: number;
  max?: number;
  /** The value is a multiple of it, counted from zero. */
  step?: number;
  /** The values that are allowed, in place of the multiples of a step. */
  stepValues?: number[];
  decimals?: number;
}

/** The nearest multiple of a step; half way between two, the higher one. */
export function nearestMultiple(value: number, step: number): number {
  // 1.15 / 0.1 gives 11.499999999999998; its last digits are no part of the number.
  const steps = Math.round(Number((value / step).toPrecision(12)));
  return steps * step || 0;
}

/** Of two that are equally near, the later one. */
const nearestOf = (value: number, allowed: number[]) =>
  allowed.reduce((nearest, candidate) =>
    Math.abs(candidate - value) <= Math.abs(nearest - value) ? candidate : nearest,
  );

function hold(value: number, { min, max, step, stepValues }: NumberRules): number {
  // The bounds come first: they stand even where they are no multiples of the step.
  if (min !== undefined && value <= min) return min;
  if (max !== undefined && value >= max) return max;
  if (stepValues?.length)
    return value >= Math.max(...stepValues) ? Math.max(...stepValues) : nearestOf(value, stepValues);
  return step ? nearestMultiple(value, step) : value;
}

/** The number that a control reports for one that was typed. */
export function toValidNumber(value: number, rules: NumberRules): number {
  const held = hold(value, rules);
  return rules.decimals ? roundToNumberOfDecimals(held, rules.decimals) : held;
}
