import { LibreFranklin_400Regular } from '@expo-google-fonts/libre-franklin/400Regular';
import { LibreFranklin_400Regular_Italic } from '@expo-google-fonts/libre-franklin/400Regular_Italic';
import { LibreFranklin_600SemiBold } from '@expo-google-fonts/libre-franklin/600SemiBold';
import { LibreFranklin_900Black } from '@expo-google-fonts/libre-franklin/900Black';
import { SofiaSansExtraCondensed_900Black } from '@expo-google-fonts/sofia-sans-extra-condensed/900Black';

/**
 * The families of the brand typeface, which may not be shipped with the source. Free cuts of a similar build
 * stand in for it: put the licensed files in `src/assets/fonts` and `require` them here.
 */
export const fontFiles = {
  'AcuminPro-Regular': LibreFranklin_400Regular,
  'AcuminPro-Italic': LibreFranklin_400Regular_Italic,
  'AcuminPro-SemiBold': LibreFranklin_600SemiBold,
  'AcuminPro-Black': LibreFranklin_900Black,
  // One file, called by its own name on iPhones and by that of its file on Android.
  'AcuminProExtraCond-Black': SofiaSansExtraCondensed_900Black,
  'AcuminProExtraCondensed-Black': SofiaSansExtraCondensed_900Black,
};
