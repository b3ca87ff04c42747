import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';

import { color } from '../theme/color';
import { LayoutStyles } from '../theme/LayoutStyles';
import { TextInput } from '../theme/Text';
import { Theme } from '../theme/Theme';
import { severalLines, Typography, TypographyVariants } from '../theme/Typography';
import { FormRow, type FormRowProps } from './FormRow';

export interface TextRowProps
  extends
    Pick<FormRowProps, 'label' | 'error' | 'controls'>,
    Pick<TextInputProps, 'keyboardType' | 'maxLength' | 'autoCorrect' | 'autoCapitalize'> {
  value: string;
  /** Stands in the empty field. */
  placeholder?: string;
  /** The return key begins a new line, and what is typed is counted; otherwise it ends the editing. */
  severalParagraphs?: boolean;
  /** Before the text, on its line. */
  prefix?: ReactNode;
  /** After it. */
  unit?: string;
  readOnly?: boolean;
  onChange: (text: string) => void;
  /** The field is left. */
  onBlur?: () => void;
}

/** A text that is typed. However long it is, all of it shows. */
export function TextRow({
  label,
  value,
  placeholder = label,
  severalParagraphs = false,
  prefix,
  unit,
  readOnly = false,
  error,
  controls,
  onChange,
  onBlur,
  ...inputProps
}: TextRowProps) {
  const input = useRef<TextInput>(null);
  const [focused, setFocused] = useState(false);
  const { maxLength } = inputProps;
  // It stands in the field already
  const isLabelSaid = !value && placeholder === label;

  return (
    <FormRow
      label={isLabelSaid ? undefined : label}
      error={error}
      controls={controls}
      hasControl
      onPress={readOnly ? undefined : () => input.current?.focus()}
    >
      <View style={[LayoutStyles.inline, styles.line]}>
        {prefix}
        {readOnly ? (
          <Typography variant="subtitlem" selectable style={[severalLines, styles.text]}>
            {value}
          </Typography>
        ) : (
          <TextInput
            autoCorrect={false}
            autoComplete="off"
            {...inputProps}
            ref={input}
            accessibilityLabel={label ?? placeholder}
            multiline
            scrollEnabled={false}
            submitBehavior={severalParagraphs ? 'newline' : 'blurAndSubmit'}
            // What browsers know it by
            blurOnSubmit={!severalParagraphs}
            returnKeyType={severalParagraphs ? 'default' : 'done'}
            placeholder={placeholder}
            placeholderTextColor={error ? Theme.error.main : color(Theme.text.primary, 0.35)}
            selectionColor={Theme.primary.main}
            value={value}
            onChangeText={onChange}
            onFocus={() => setFocused(true)}
            onBlur={() => {
              setFocused(false);
              onBlur?.();
            }}
            style={[styles.input, styles.text, !unit && LayoutStyles.fullflex]}
          />
        )}
        {!!unit && <Typography color="textSecondary">{unit}</Typography>}
      </View>
      {severalParagraphs && !readOnly && !!maxLength && (
        <Typography variant="caption" color="textSecondary" style={LayoutStyles.alignSelfEnd}>
          {value.length}/{maxLength}
        </Typography>
      )}
      {focused && <View style={styles.focus} />}
    </FormRow>
  );
}

const styles = StyleSheet.create({
  line: { gap: 8 },
  text: { flexShrink: 1, minWidth: 0 },
  input: {
    ...TypographyVariants.subtitlem,
    ...severalLines,
    marginBottom: 0,
    padding: 0,
    color: Theme.text.primary,
    // Phones size it by its text on their own; browsers want to be told
    ...{ fieldSizing: 'content' },
  },
  focus: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -12,
    height: 1,
    backgroundColor: Theme.primary.main,
  },
});
