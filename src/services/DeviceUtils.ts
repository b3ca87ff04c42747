import { Appearance, type AppStateStatus, Dimensions } from 'react-native';

import { deviceInfo, isRooted } from '@/device/deviceInfo';
import { openLink } from '@/device/links';
import { getOrientation } from '@/device/orientation';
import { getSafeArea } from '@/device/safeArea';

import { showGeneralFailure } from './notices';

/** The window sizes, in points, of the iPhones with a home bar: for when the system doesn't say what it covers. */
const safeAreaIphoneSizes = [812, 844, 852, 874, 896, 912, 926, 932, 956];

const isiOS = () => deviceInfo.platform === 'ios';
const isAndroid = () => deviceInfo.platform === 'android';

export const DeviceUtils = {
  isiOS,
  isAndroid,

  /** Android's API level, iOS's major version. */
  getOSVersion: (): number => deviceInfo.osVersion,

  isIphoneWithSafeArea(): boolean {
    if (!isiOS() || !deviceInfo.isPhone) return false;
    const safeArea = getSafeArea();
    if (safeArea) return safeArea.bottom > 0;
    const { width, height } = Dimensions.get('window');
    return safeAreaIphoneSizes.includes(width) || safeAreaIphoneSizes.includes(height);
  },

  /** Opens the phone's dialler; true when it opened. */
  async callNumber(number: string): Promise<boolean> {
    const dialled = encodeURIComponent(number.replace(/\s/g, '')).replace(/%2B/g, '+');
    try {
      // "telprompt" lets an iPhone ask before it dials.
      await openLink(`${isiOS() ? 'telprompt' : 'tel'}:${dialled}`);
      return true;
    } catch (error) {
      showGeneralFailure(error);
      return false;
    }
  },

  /** Android also reports a return when the app was active all along. */
  isResuming: (previous: AppStateStatus, next: AppStateStatus): boolean =>
    next === 'active' && (isAndroid() || previous === 'inactive' || previous === 'background'),

  getDeviceOrientation: getOrientation,
  isDarkThemeEnabled: (): boolean => Appearance.getColorScheme() === 'dark',
  /** Whether the phone's own protections were removed. */
  isRooted,
};
