/*
 * Checks that a new opacity replaces an old one, that unknown notations pass unchanged, and how
 * ink mixes with its ground.
 */
import { color, colorOn } from './color';

it.each([
  ['#43AAE0', 'rgba(67, 170, 224, 0.5)'],
  ['rgba(13, 13, 13, 0.7)', 'rgba(13, 13, 13, 0.5)'],
  ['rgb(1,2,3)', 'rgba(1, 2, 3, 0.5)'],
  ['transparent', 'transparent'],
])('%s at half opacity is %s', (value, expected) => {
  expect(color(value, 0.5)).toBe(expected);
});

it('says what a pale ink looks like on its ground', () => {
  // Each channel is 0 * 0.2 + 255 * 0.8 = 204.
  expect(colorOn('#FFFFFF', '#000000', 0.2)).toBe('rgb(204, 204, 204)');
});
