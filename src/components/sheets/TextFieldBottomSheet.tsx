import { useState } from 'react';

import { TextField, type TextFieldProps } from '../inputs/TextField';

export interface TextFieldBottomSheetProps extends Omit<
  TextFieldProps,
  'value' | 'onChangeText' | 'onFocus' | 'onBlur'
> {
  /** Another text replaces what was typed; none leaves it alone. */
  initialValue?: string;
  onChangeText?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
}

/** A text field that keeps its own text, so that typing doesn't draw the whole sheet around it anew. */
export function TextFieldBottomSheet({
  initialValue,
  onChangeText,
  onFocus,
  onBlur,
  ...fieldProps
}: TextFieldBottomSheetProps) {
  const [text, setText] = useState(initialValue ?? '');
  const [knownInitialValue, setKnownInitialValue] = useState(initialValue);
  if (initialValue !== knownInitialValue) {
    setKnownInitialValue(initialValue);
    if (initialValue !== undefined) setText(initialValue);
  }

  return (
    <TextField
      {...fieldProps}
      value={text}
      scrollEnabled
      onChangeText={(typed) => {
        setText(typed);
        onChangeText?.(typed);
      }}
      onFocus={() => onFocus?.()}
      onBlur={() => onBlur?.()}
    />
  );
}
