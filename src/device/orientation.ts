export type DeviceOrientation =
  'PORTRAIT' | 'PORTRAIT-UPSIDEDOWN' | 'LANDSCAPE-LEFT' | 'LANDSCAPE-RIGHT' | 'UNKNOWN';

export async function lockPortrait(): Promise<void> {}

export async function getOrientation(): Promise<DeviceOrientation> {
  return 'PORTRAIT';
}
