import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import type { AboveKeyboardProps, FieldScrollProps } from './keyboard';

// Browsers keep the field in focus in sight on their own.

export const KeyboardFollower = ({ children }: { children: ReactNode }) => children;

/** As far from the edge as on a phone. */
const aroundField = { scrollPaddingVertical: 24 } as object;

export const FieldScroll = ({ style, ...props }: FieldScrollProps) => (
  <ScrollView keyboardShouldPersistTaps="handled" style={[aroundField, style]} {...props} />
);

export const AboveKeyboard = ({ style, children }: AboveKeyboardProps) => (
  <View style={[{ flex: 1 }, style]}>{children}</View>
);
