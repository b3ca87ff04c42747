import { getSafeArea, type SafeArea } from '@/device/safeArea';
import { DeviceUtils } from '@/services/DeviceUtils';

/** What an iPhone's status bar and home indicator cover. Android's bars get their room at the app's root. */
export function getCoveredHeights(): SafeArea {
  if (!DeviceUtils.isiOS()) return { top: 0, bottom: 0 };
  return (
    getSafeArea() ?? (DeviceUtils.isIphoneWithSafeArea() ? { top: 44, bottom: 34 } : { top: 20, bottom: 0 })
  );
}

/** Measured once, when the app loads: the app is held upright, and landscape screens ask `getLandscapeSafeArea`. */
const { top: topInset, bottom: homeIndicator } = getCoveredHeights();

/** For the screens styled with `CommonStyles`; their bottom inset is one point more than the home indicator. */
const layoutBottomInset = homeIndicator && homeIndicator + 1;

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
