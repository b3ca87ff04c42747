/*
 * Wraps the text input for the sign-in forms, with defaults that suit addresses and passwords: no
 * capitals and no corrections. A caller can override these, but not the label, the style or the
 * focus handlers, which come after the caller's properties.
 */
import { type Ref, useState } from 'react';
import { type TextInputProps } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { lineInputStyles } from '@/components/theme/older/lineInputStyles';
import { TextInput } from '@/components/theme/Text';

import { selectText, selectTextOnFocus } from './selectText';

export interface LineInputProps extends TextInputProps {
  /** Also what a screen reader calls the field. */
  placeholder: string;
  /**
   * Travels with the other properties to the input itself, so that a form can move the focus here.
   */
  ref?: Ref<TextInput>;
}

/** A field of the sign-in forms: a line that darkens while one types. */
export function LineInput({ placeholder, ...inputProps }: LineInputProps) {
  const [focused, setFocused] = useState(false);
  return (
    <TextInput
      autoCapitalize="none"
      autoCorrect={false}
      selectTextOnFocus={selectTextOnFocus}
      placeholderTextColor={Colors.secondary}
      {...inputProps}
      placeholder={placeholder}
      aria-label={placeholder}
      onFocus={(event) => {
        setFocused(true);
        // Needs the focus event to reach the field whose text is to be selected.
        selectText(event);
      }}
      onBlur={() => setFocused(false)}
      style={[lineInputStyles.textInputTransparent, focused && lineInputStyles.textInputTransparentSelected]}
    />
  );
}
