/*
 * Checks what `getCoveredHeights` makes of the platform, the reported insets and, where none are
 * reported, the window's height.
 */
import { Dimensions } from 'react-native';

import { deviceInfo } from '@/device/deviceInfo';
import * as safeArea from '@/device/safeArea';

import { getCoveredHeights } from './metrics';

// Without insets, an iPhone 874 high falls back to 44 and 34, one 667 high to 20 and 0; Android's
// 24 and 48 count for nothing.
it.each([
  ['ios', { top: 62, bottom: 34 }, 874, { top: 62, bottom: 34 }],
  ['ios', undefined, 874, { top: 44, bottom: 34 }],
  ['ios', undefined, 667, { top: 20, bottom: 0 }],
  ['android', { top: 24, bottom: 48 }, 844, { top: 0, bottom: 0 }],
] as const)('%s says %j, its window is %i high: %j is covered', (platform, insets, height, covered) => {
  jest.replaceProperty(deviceInfo, 'platform', platform);
  jest.spyOn(safeArea, 'getSafeArea').mockReturnValue(insets);
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 402, height, scale: 3, fontScale: 1 });
  expect(getCoveredHeights()).toEqual(covered);
});
