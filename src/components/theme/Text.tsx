import {
  StyleSheet,
  Text as NativeText,
  TextInput as NativeTextInput,
  type TextInputProps,
  type TextProps,
} from 'react-native';

import { Colors } from './older/Colors';

/** The layout is drawn for fixed text sizes: neither texts nor inputs follow the phone's font size. */
export function Text({ style = styles.unstyled, ...textProps }: TextProps) {
  // Korean breaks between words, as browsers are told by the page
  return (
    <NativeText allowFontScaling={false} lineBreakStrategyIOS="hangul-word" {...textProps} style={style} />
  );
}

export type TextInput = NativeTextInput;

export function TextInput({ style, ...inputProps }: TextInputProps & { ref?: React.Ref<NativeTextInput> }) {
  return <NativeTextInput allowFontScaling={false} {...inputProps} style={[styles.withoutOutline, style]} />;
}

const styles = StyleSheet.create({
  unstyled: { color: Colors.primary },
  // Browsers draw a frame of their own around the input in focus.
  withoutOutline: { outlineStyle: 'solid', outlineWidth: 0 },
});
