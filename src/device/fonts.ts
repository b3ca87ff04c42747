import { loadAsync } from 'expo-font';

import { fontFiles } from './fontFiles';

/** To be awaited before the first text is drawn: a phone does not draw it again when a font arrives later. */
export const loadFonts = (): Promise<void> => loadAsync(fontFiles);
