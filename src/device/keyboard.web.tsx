import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import type { AboveKeyboardProps, FieldScrollProps } from './keyboard';

// Browsers keep the field in focus in sight on their own.

export const KeyboardFollower = ({ children }: { children: ReactNode }) => children;

export const FieldScroll = (props: FieldScrollProps) => (
  <ScrollView keyboardShouldPersistTaps="handled" {...props} />
);

export const AboveKeyboard = ({ style, children }: AboveKeyboardProps) => (
  <View style={[{ flex: 1 }, style]}>{children}</View>
);
