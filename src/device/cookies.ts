import { Networking } from 'react-native';

declare module 'react-native' {
  /** React Native exports it without a type. */
  const Networking: { clearCookies(onDone: (hadCookies: boolean) => void): void };
}

const patienceMsec = 1000;

/** Deletes every cookie that the app's requests have brought. Android never answers while it updates its web view. */
export function clearAllCookies(): Promise<boolean> {
  return new Promise((resolve, reject) => {
    setTimeout(() => reject(new Error('Clearing the cookies takes too long')), patienceMsec);
    Networking.clearCookies(resolve);
  });
}
