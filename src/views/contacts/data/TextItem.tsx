import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';

import { TextInput } from '@/components/theme/Text';
import { Theme } from '@/components/theme/Theme';
import { TypographyVariants } from '@/components/theme/Typography';

import { DataValue, dataStyles, EditDataItem, type EditDataItemProps } from './EditDataItem';

export interface TextItemProps
  extends
    Pick<EditDataItemProps, 'label' | 'invalid' | 'onLayout'>,
    Pick<TextInputProps, 'keyboardType' | 'maxLength' | 'autoCorrect' | 'autoCapitalize'> {
  value: string;
  placeholder?: string;
  editMode: boolean;
  /** The return key begins a new line; otherwise it ends the editing. */
  severalParagraphs?: boolean;
  /** The label is marked, the text is not what is wrong. */
  invalidOnlyLabel?: boolean;
  StartComponent?: ReactNode;
  /** Beside the text while it can't be changed. */
  action?: ReactNode;
  onChange: (text: string) => void;
}

/** A text of the form. Nothing is drawn for an empty one that can't be changed. */
export function TextItem({
  label,
  value,
  placeholder = label,
  editMode,
  invalid = false,
  invalidOnlyLabel = false,
  severalParagraphs = false,
  StartComponent,
  action,
  onLayout,
  onChange,
  ...inputProps
}: TextItemProps) {
  const input = useRef<TextInput>(null);
  const [focused, setFocused] = useState(false);

  if (!editMode) {
    return (
      !!value && (
        <EditDataItem label={label} onLayout={onLayout}>
          {StartComponent}
          <DataValue text={value} isAtStart={!label} />
          {action}
        </EditDataItem>
      )
    );
  }
  return (
    <EditDataItem
      label={label}
      invalid={invalid}
      focused={focused}
      onPress={() => input.current?.focus()}
      onLayout={onLayout}
    >
      {StartComponent}
      <TextInput
        autoCorrect={false}
        autoComplete="off"
        {...inputProps}
        ref={input}
        accessibilityLabel={placeholder}
        multiline
        scrollEnabled={false}
        submitBehavior={severalParagraphs ? 'newline' : 'blurAndSubmit'}
        // What browsers know it by
        blurOnSubmit={!severalParagraphs}
        returnKeyType={severalParagraphs ? 'default' : 'done'}
        placeholder={placeholder}
        placeholderTextColor={dataStyles.placeholder.color}
        selectionColor={Theme.primary.main}
        value={value}
        onChangeText={onChange}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[
          styles.input,
          dataStyles.value,
          label ? dataStyles.right : styles.wide,
          invalid && !invalidOnlyLabel && dataStyles.invalid,
        ]}
      />
    </EditDataItem>
  );
}

const styles = StyleSheet.create({
  input: {
    ...TypographyVariants.body,
    color: Theme.text.primary,
    padding: 0,
    // Phones size it by its text on their own; browsers want to be told
    ...{ fieldSizing: 'content' },
  },
  wide: { flex: 1 },
});
