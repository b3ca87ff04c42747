import { Platform } from 'react-native';

/** For a button that shows whether something is on: phones say that it is selected, browsers that it is pressed. */
export const marked = (isOn: boolean) =>
  Platform.OS === 'web' ? { 'aria-pressed': isOn } : { 'aria-selected': isOn };
