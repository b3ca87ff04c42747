import { Linking } from 'react-native';

/** Opens an address with whatever the phone has for it; false when it has nothing. */
export async function openLink(url: string): Promise<boolean> {
  if (!(await Linking.canOpenURL(url))) return false;
  await Linking.openURL(url);
  return true;
}

/** Opens the app's own page in the phone's settings. */
export function openSettings(): Promise<void> {
  return Linking.openSettings();
}
