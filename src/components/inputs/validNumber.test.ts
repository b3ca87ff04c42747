/*
 * Runs a table of typed numbers and rules through the validation, one edge case a row: bounds,
 * steps, ties, allowed values and decimals.
 */
import { toValidNumber, type NumberRules } from './validNumber';

/**
 * The gaps are uneven, so 11 lies exactly between 10 and 12 and shows which one wins a tie.
 */
const stack = { stepValues: [0, 10, 12, 20, 22] };

it.each<[string, number, NumberRules, number]>([
  ['below the minimum', 0, { min: 1, max: 255 }, 1],
  ['above the maximum', 300, { min: 1, max: 255 }, 255],
  ['a step counted from zero, not from the minimum', 4, { min: 1, step: 2 }, 4],
  ['a bound that is no multiple of the step', 1, { min: 1, step: 4 }, 1],
  ['half way between two steps', 12.5, { step: 5 }, 15],
  ['half way where the division is not exact', 1.15, { step: 0.1, decimals: 1 }, 1.2],
  ['a negative number', -12, { step: 5 }, -10],
  ['a step that leaves a tail of digits', 0.3, { step: 0.1, decimals: 1 }, 0.3],
  ['the nearest of the allowed values, the later of two', 11, stack, 12],
  ['more than the largest of the allowed values', 25, stack, 22],
  ['allowed values in the place of a step', 19, { ...stack, step: 5 }, 20],
  ['no decimals asked for', 2.55, { decimals: 0 }, 2.55],
])('%s', (_, typed, rules, expected) => {
  // `toBe` allows no tolerance: 3 * 0.1 is 0.30000000000000004 and would fail the row that expects
  // 0.3.
  expect(toValidNumber(typed, rules)).toBe(expected);
});
