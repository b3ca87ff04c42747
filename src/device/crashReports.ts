import { getCrashlytics, recordError as record } from '@react-native-firebase/crashlytics';

/** Reports an error that the app survived. */
export function recordError(error: Error): void {
  record(getCrashlytics(), error);
}
