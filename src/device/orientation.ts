import * as ScreenOrientation from 'expo-screen-orientation';

export type DeviceOrientation =
  'PORTRAIT' | 'PORTRAIT-UPSIDEDOWN' | 'LANDSCAPE-LEFT' | 'LANDSCAPE-RIGHT' | 'UNKNOWN';

/** Named after the side that the phone's top points to; the system names the side of its bottom. */
const names: Record<ScreenOrientation.Orientation, DeviceOrientation> = {
  [ScreenOrientation.Orientation.UNKNOWN]: 'UNKNOWN',
  [ScreenOrientation.Orientation.PORTRAIT_UP]: 'PORTRAIT',
  [ScreenOrientation.Orientation.PORTRAIT_DOWN]: 'PORTRAIT-UPSIDEDOWN',
  [ScreenOrientation.Orientation.LANDSCAPE_LEFT]: 'LANDSCAPE-RIGHT',
  [ScreenOrientation.Orientation.LANDSCAPE_RIGHT]: 'LANDSCAPE-LEFT',
};

export async function getOrientation(): Promise<DeviceOrientation> {
  return names[await ScreenOrientation.getOrientationAsync()];
}

/** Hears of every turn of the screen, until the function that it gives is called. */
export function followOrientation(listener: (orientation: DeviceOrientation) => void): () => void {
  const subscription = ScreenOrientation.addOrientationChangeListener(({ orientationInfo }) =>
    listener(names[orientationInfo.orientation]),
  );
  return () => subscription.remove();
}

export function lockPortrait(): Promise<void> {
  return ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.PORTRAIT_UP);
}

/** On the side that the phone lies on. */
export function lockLandscape(): Promise<void> {
  return ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.LANDSCAPE);
}

/** The screen turns with the phone, until it is locked again. */
export function unlockOrientation(): Promise<void> {
  return ScreenOrientation.unlockAsync();
}
