/*
 * Passes screen views, events and the switch for collecting them on to Firebase Analytics.
 */
import { getAnalytics, logEvent, setAnalyticsCollectionEnabled } from '@react-native-firebase/analytics';

export interface Analytics {
  setCollectionEnabled: (enabled: boolean) => Promise<void>;
  logScreenView: (name: string) => void;
  logEvent: (name: string, parameters?: Record<string, string>) => void;
}

export const analytics: Analytics = {
  setCollectionEnabled: (enabled) => setAnalyticsCollectionEnabled(getAnalytics(), enabled),
  // One name fills both fields: "Home" is sent as screen_name and as screen_class.
  logScreenView: (name) => logEvent(getAnalytics(), 'screen_view', { screen_name: name, screen_class: name }),
  logEvent: (name, parameters) => logEvent(getAnalytics(), name, parameters),
};
