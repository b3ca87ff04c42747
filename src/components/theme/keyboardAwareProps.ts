import type { ScrollViewProps } from 'react-native';

/**
 * For the scroll view of a form: on iPhones it brings the focused input above the keyboard; Android moves its whole
 * window. Taps on controls reach them with the keyboard up, and a tap elsewhere closes it.
 */
export const keyboardAwareProps: ScrollViewProps = {
  automaticallyAdjustKeyboardInsets: true,
  keyboardShouldPersistTaps: 'handled',
};
