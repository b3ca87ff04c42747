import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import * as Device from 'expo-device';
import { getLocales } from 'expo-localization';
import { Platform } from 'react-native';

export interface DeviceInfo {
  platform: 'ios' | 'android';
  /** Android's API level, iOS's major version. */
  osVersion: number;
  systemVersion: string;
  brand: string;
  model: string;
  /** Version and build number in one, for example "3.12.1.845". */
  appVersion: string;
  /** The language alone that the phone's owner prefers most, for example "it". */
  language: string;
  /** Neither a tablet nor a television. */
  isPhone: boolean;
}

const systemVersion = Device.osVersion ?? '';

export const deviceInfo: DeviceInfo = {
  platform: Platform.OS === 'ios' ? 'ios' : 'android',
  osVersion: Device.platformApiLevel ?? parseInt(systemVersion, 10),
  systemVersion,
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  appVersion: [nativeApplicationVersion, nativeBuildVersion].filter(Boolean).join('.'),
  language: getLocales()[0]?.languageCode ?? '',
  isPhone: Device.deviceType === Device.DeviceType.PHONE,
};

/** Whether the phone's own protections were removed (rooted, jailbroken). A check that cannot be made locks nobody out. */
export function isRooted(): Promise<boolean> {
  return Device.isRootedExperimentalAsync().catch(() => false);
}
