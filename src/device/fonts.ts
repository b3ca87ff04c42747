import { LibreFranklin_400Regular } from '@expo-google-fonts/libre-franklin/400Regular';
import { LibreFranklin_600SemiBold } from '@expo-google-fonts/libre-franklin/600SemiBold';
import { LibreFranklin_900Black } from '@expo-google-fonts/libre-franklin/900Black';
import { SofiaSansExtraCondensed_900Black } from '@expo-google-fonts/sofia-sans-extra-condensed/900Black';
import { FontDisplay, loadAsync } from 'expo-font';
import { Platform } from 'react-native';

/**
 * The families of the brand typeface, which may not be shipped with the source. Free cuts of a similar build
 * stand in for it: put the licensed files in `src/assets/fonts` and `require` them here.
 */
const fonts = {
  'AcuminPro-Regular': LibreFranklin_400Regular,
  'AcuminPro-SemiBold': LibreFranklin_600SemiBold,
  'AcuminPro-Black': LibreFranklin_900Black,
  // One file, called by its own name on iPhones and by that of its file on Android.
  'AcuminProExtraCond-Black': SofiaSansExtraCondensed_900Black,
  'AcuminProExtraCondensed-Black': SofiaSansExtraCondensed_900Black,
};

/**
 * To be awaited before the first text is drawn: a phone does not draw it again when a font arrives later.
 * A browser does, so nothing waits there. Without the fonts the app is still usable.
 */
export async function loadFonts(): Promise<void> {
  const sources = Object.entries(fonts).map(([family, uri]) => [family, { uri, display: FontDisplay.SWAP }]);
  const loading = loadAsync(Object.fromEntries(sources)).catch((error) => console.warn(error));
  if (Platform.OS !== 'web') await loading;
}
