import Constants from 'expo-constants';

import type { DeviceInfo } from './deviceInfo';
import { pageSettings } from './pageSettings';

const isIphone = pageSettings.DEVICE_PLATFORM === 'ios';
const osVersion = Number(pageSettings.DEVICE_OS_VERSION) || (isIphone ? 18 : 35);

/** The phone that the browser plays: a current Android phone unless the page says otherwise. */
export const deviceInfo: DeviceInfo = {
  platform: isIphone ? 'ios' : 'android',
  osVersion,
  // Android's versions have lagged twenty behind its API levels since version 13.
  systemVersion: String(isIphone ? osVersion : osVersion - 20),
  brand: isIphone ? 'Apple' : 'Google',
  model: isIphone ? 'iPhone' : 'Pixel',
  appVersion: `${Constants.expoConfig?.version ?? '1.0.0'}.1`,
  language: (globalThis.navigator?.language ?? 'en').split('-')[0] ?? '',
  isPhone: true,
};

export async function isRooted(): Promise<boolean> {
  return false;
}
