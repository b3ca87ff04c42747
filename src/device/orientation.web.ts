import type { DeviceOrientation } from './orientation';

export async function getOrientation(): Promise<DeviceOrientation> {
  return window.innerWidth > window.innerHeight ? 'LANDSCAPE-LEFT' : 'PORTRAIT';
}

/** A window stays as its owner shaped it. */
export async function lockPortrait(): Promise<void> {}
export async function unlockOrientation(): Promise<void> {}
