import { Dimensions } from 'react-native';

import type { DeviceOrientation } from './orientation';

export async function getOrientation(): Promise<DeviceOrientation> {
  const { width, height } = Dimensions.get('window');
  return width > height ? 'LANDSCAPE-LEFT' : 'PORTRAIT';
}

/** A window stays as its owner shaped it. */
export async function lockPortrait(): Promise<void> {}
export async function unlockOrientation(): Promise<void> {}
