import { Linking } from 'react-native';

/** Opens an address with whatever the phone has for it; rejects when it has nothing. */
export async function openLink(url: string): Promise<void> {
  // Asking first whether it can be opened would need every scheme to be declared in the build.
  await Linking.openURL(url);
}

/** Opens the app's own page in the phone's settings. */
export async function openSettings(): Promise<void> {
  await Linking.openSettings();
}
