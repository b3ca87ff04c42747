import { Networking } from 'react-native';

declare module 'react-native' {
  /** React Native exports it without a type. */
  const Networking: { clearCookies(onDone: (hadCookies: boolean) => void): void };
}

/** Deletes every cookie that the app's requests have brought. */
export function clearAllCookies(): Promise<boolean> {
  return new Promise((resolve) => Networking.clearCookies(resolve));
}
