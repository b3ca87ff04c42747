import {
  Text as NativeText,
  TextInput as NativeTextInput,
  type TextInputProps,
  type TextProps,
} from 'react-native';

import { Colors } from './Colors';

/** The layout is drawn for fixed text sizes: neither texts nor inputs follow the phone's font size. */
export function Text({ style = styles.unstyled, ...textProps }: TextProps) {
  return <NativeText allowFontScaling={false} {...textProps} style={style} />;
}

export type TextInput = NativeTextInput;

export function TextInput(inputProps: TextInputProps & { ref?: React.Ref<NativeTextInput> }) {
  return <NativeTextInput allowFontScaling={false} {...inputProps} />;
}

const styles = { unstyled: { color: Colors.primary } };
