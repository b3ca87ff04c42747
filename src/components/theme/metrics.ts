import { DeviceUtils } from '@/services/DeviceUtils';

/** Measured once, when the app loads: the app is held upright, and landscape screens ask `getLandscapeSafeArea`. */
const isNotched = DeviceUtils.isIphoneWithSafeArea();
const topInset = isNotched ? 44 : DeviceUtils.isiOS() ? 20 : 0;
const homeIndicator = isNotched ? 34 : 0;

/** For the screens styled with `CommonStyles`; their bottom inset is one point more than the home indicator. */
const layoutBottomInset = isNotched ? 35 : 0;

export const LayoutMetrics = {
  safeAreaTopHeight: topInset,
  safeAreaBottomHeight: layoutBottomInset,
  tabBarHeight: 48 + layoutBottomInset,
  bottomAreaHeight: homeIndicator,
} as const;

/** For the kit's components and the screens styled with `LayoutStyles`. */
export const SafeAreaMetrics = {
  safeAreaTopHeight: topInset,
  safeAreaBottomHeight: homeIndicator,
  tabBarHeight: 64 + homeIndicator,
  tabBarHeightInner: 64,
} as const;

export interface LandscapeOrientation {
  direction: 'left' | 'right';
}

/** The side insets of a screen shown in landscape. */
export function getLandscapeSafeArea(orientation?: LandscapeOrientation): { left: number; right: number } {
  if (!orientation) return { left: 0, right: 0 };

  const { safeAreaTopHeight, safeAreaBottomHeight } = SafeAreaMetrics;
  return orientation.direction === 'right'
    ? { left: safeAreaBottomHeight, right: safeAreaTopHeight }
    : { left: safeAreaTopHeight, right: safeAreaBottomHeight };
}
