import { Dimensions } from 'react-native';

import type { DeviceOrientation } from './orientation';

/** A window stays as its owner shaped it; while the screen is locked, it plays a phone that has turned. */
let locked: DeviceOrientation | undefined;
const listeners = new Set<(orientation: DeviceOrientation) => void>();

function readOrientation(): DeviceOrientation {
  const { width, height } = Dimensions.get('window');
  return locked ?? (width > height ? 'LANDSCAPE-LEFT' : 'PORTRAIT');
}

const tellAll = () => listeners.forEach((listener) => listener(readOrientation()));

async function lock(orientation: DeviceOrientation | undefined): Promise<void> {
  locked = orientation;
  // Where the page has a phone's size in a wide window, it turns
  globalThis.document?.documentElement.classList.toggle('lying', orientation === 'LANDSCAPE-LEFT');
  globalThis.dispatchEvent?.(new Event('resize'));
  tellAll();
}

export const getOrientation = async (): Promise<DeviceOrientation> => readOrientation();

export function followOrientation(listener: (orientation: DeviceOrientation) => void): () => void {
  listeners.add(listener);
  const subscription = Dimensions.addEventListener('change', () => listener(readOrientation()));
  return () => {
    listeners.delete(listener);
    subscription.remove();
  };
}

export const lockPortrait = () => lock('PORTRAIT');
export const lockLandscape = () => lock('LANDSCAPE-LEFT');
export const unlockOrientation = () => lock(undefined);
