import { initialWindowMetrics } from 'react-native-safe-area-context';

export interface SafeArea {
  /** What the status bar and the camera cover. */
  top: number;
  /** What the home indicator or the navigation bar covers. */
  bottom: number;
}

/** Of the phone held upright, as the system gave it at the launch; unknown when it was started lying on its side. */
export function getSafeArea(): SafeArea | undefined {
  const insets = initialWindowMetrics?.insets;
  return insets && insets.top > 0 ? insets : undefined;
}
