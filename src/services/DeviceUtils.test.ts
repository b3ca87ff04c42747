/*
 * Checks dialling and the return to the foreground on both platforms. The platform is swapped on
 * the shared deviceInfo object, which DeviceUtils reads anew at each call.
 */
import { deviceInfo } from '@/device/deviceInfo';
import * as links from '@/device/links';

import { DeviceUtils } from './DeviceUtils';
import { LoggingService } from './LoggingService';
import { registerAlert } from './notices';

// Spaces go and the plus sign stays, while "?", "=" and "#" are encoded so that they remain part
// of the number instead of splitting the link.
test.each([
  ['ios', '+39 0547 1234', 'telprompt:+3905471234'],
  ['android', '112?x=#1', 'tel:112%3Fx%3D%231'],
] as const)('on %s the number %s is dialled as %s', async (platform, number, url) => {
  jest.replaceProperty(deviceInfo, 'platform', platform);
  const openLink = jest.spyOn(links, 'openLink').mockResolvedValue();
  expect(await DeviceUtils.callNumber(number)).toBe(true);
  expect(openLink).toHaveBeenCalledWith(url);
});

test('a phone that cannot dial says so', async () => {
  jest.spyOn(links, 'openLink').mockRejectedValue(new Error('no dialler'));
  jest.spyOn(LoggingService, 'error').mockImplementation();
  const addNotification = jest.fn();
  // The failure notice reaches the user through the registered alert, so this must come before the
  // call.
  registerAlert({ addNotification });
  expect(await DeviceUtils.callNumber('112')).toBe(false);
  expect(addNotification).toHaveBeenCalledWith(
    expect.objectContaining({ title: 'An error occurred. Please try again.', variant: 'error' }),
  );
});

test('a return to the foreground is told apart by platform', () => {
  const changes = [
    ['active', 'active'],
    ['background', 'active'],
    ['background', 'inactive'],
  ] as const;
  // A function, so that the same changes are judged again after the platform is swapped.
  const isResuming = () => changes.map(([previous, next]) => DeviceUtils.isResuming(previous, next));
  jest.replaceProperty(deviceInfo, 'platform', 'android');
  expect(isResuming()).toEqual([true, true, false]);
  jest.replaceProperty(deviceInfo, 'platform', 'ios');
  expect(isResuming()).toEqual([false, true, false]);
});
