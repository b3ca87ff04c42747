import type { ReactNode, Ref } from 'react';
import { type ScrollView, type ScrollViewProps, type StyleProp, View, type ViewStyle } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
  KeyboardProvider,
} from 'react-native-keyboard-controller';

/** Stands around the app: it follows the keyboard, for the two below. */
export const KeyboardFollower = ({ children }: { children: ReactNode }) => (
  <KeyboardProvider>{children}</KeyboardProvider>
);

export interface FieldScrollProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
}

/** Scrolls the field in focus above the keyboard. Taps on controls reach them with the keyboard up. */
export const FieldScroll = ({ ref, ...props }: FieldScrollProps) => (
  <KeyboardAwareScrollView
    keyboardShouldPersistTaps="handled"
    bottomOffset={24}
    {...props}
    ref={ref as Ref<KeyboardAwareScrollViewRef>}
  />
);

export interface AboveKeyboardProps {
  /** What may lie behind the keyboard: the room for the phone's home indicator. */
  overlap: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Ends where the keyboard begins: for what stands at the end of the screen. */
export const AboveKeyboard = ({ overlap, style, children }: AboveKeyboardProps) => (
  <KeyboardAvoidingView
    behavior="padding"
    automaticOffset
    keyboardVerticalOffset={-overlap}
    style={[{ flex: 1 }, style]}
  >
    {/* What lies absolutely in it would reach below the keyboard */}
    <View style={{ flex: 1, pointerEvents: 'box-none' }}>{children}</View>
  </KeyboardAvoidingView>
);
