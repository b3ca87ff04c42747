/*
 * Draws a controlled text input inside the shared input frame, with a label, a unit, a clear icon
 * and a character counter as the props ask. The text belongs to the owner: typing and clearing
 * only call `onChangeText`, and the new text shows when it returns as `value`. The one piece of
 * state kept here is the focus, which drives the border, the start icon and the clear icon. Most
 * of the layout follows from three derived facts: whether there is a value, whether the label
 * stands above it, and whether several lines are allowed.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import { type Ref, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { texts } from '@/i18n/texts';
import { showInputLabel } from '@/services/CommonUtils';
import { DeviceUtils } from '@/services/DeviceUtils';
import { t } from '@/services/I18nService';

import { BaseInput, BaseInputHeight, BaseInputValueMinHeight, type InputSize } from './BaseInput';
import { InputLabel, labelGaps } from './InputLabel';
import { LayoutStyles } from '../theme/LayoutStyles';
import { Spacing } from '../theme/Spacing';
import { TextInput } from '../theme/Text';
import { Theme } from '../theme/Theme';
import { Typography, TypographyVariants } from '../theme/Typography';
import { useCombinedRefs } from '../touch/useCombinedRefs';

/**
 * These go to the inner input through the rest props, so `testID` marks the input and not the
 * frame. They are spread first, and what the field sets itself, such as `multiline` and `value`,
 * wins over them. `returnKeyType` and `scrollEnabled` are taken out only to get a default.
 */
type PassedToInput = Pick<
  TextInputProps,
  | 'autoFocus'
  | 'keyboardType'
  | 'returnKeyType'
  | 'maxLength'
  | 'clearButtonMode'
  | 'underlineColorAndroid'
  | 'scrollEnabled'
  | 'autoCapitalize'
  | 'autoCorrect'
  | 'autoComplete'
  | 'secureTextEntry'
  | 'selectTextOnFocus'
  | 'testID'
>;

export interface TextFieldProps<Id = string> extends PassedToInput {
  /** Reaches the inner text input. */
  ref?: Ref<TextInput>;
  /** Comes with every callback: a form has one handler for all its fields. */
  id?: Id;
  /** Kept by the owner: what is typed shows once it comes back here. */
  value?: string | null;
  /**
   * Stands in the input as a placeholder while it is empty, and moves above the text once there is
   * one, if the size has room for it.
   */
  label?: string;
  /** Its name where it has no label. */
  accessibilityLabel?: string;
  size?: InputSize;
  disabled?: boolean;
  error?: boolean;
  loading?: boolean;
  /**
   * Starts at a height of 82 points and can show a counter; `multilineMinimal` has neither. Either
   * of the two makes the input accept several lines.
   */
  multiline?: boolean;
  /** Grows from a single line. */
  multilineMinimal?: boolean;
  /**
   * With several lines this also keeps 20 points free at the right, whether or not the icon shows,
   * so the text doesn't wrap anew when the focus comes or goes.
   */
  clearable?: boolean;
  /** No insets left and right of the value. */
  noSpacing?: boolean;
  /** The value stands in the middle, and its label above it. */
  centered?: boolean;
  StartIcon?: IconDrawing;
  /**
   * With a unit the input is only as wide as its text, so that the unit stands right beside the
   * value; without one it fills the row.
   */
  unitOfMeasure?: string;
  showUnitOfMeasureBeforeInput?: boolean;
  /**
   * Comes last in the list of styles and so overrides those of the field.
   */
  inputStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /**
   * Also called with an empty string when the clear icon is pressed.
   */
  onChangeText?: (text: string, id?: Id) => void;
  onFocus?: (id?: Id) => void;
  onBlur?: (id?: Id) => void;
  onSubmitEditing?: (id?: Id) => void;
}

/** The kit's text field. */
export function TextField<Id = string>({
  ref,
  id,
  value,
  label,
  accessibilityLabel = label,
  size = 's',
  disabled = false,
  error,
  loading,
  multiline = false,
  multilineMinimal = false,
  clearable = true,
  noSpacing = false,
  centered = false,
  StartIcon,
  unitOfMeasure,
  showUnitOfMeasureBeforeInput = false,
  inputStyle,
  style,
  returnKeyType,
  scrollEnabled = false,
  onChangeText,
  onFocus,
  onBlur,
  onSubmitEditing,
  ...inputProps
}: TextFieldProps<Id>) {
  const [focused, setFocused] = useState(false);
  // The field needs a ref of its own, because a press anywhere on the frame puts the focus into
  // the input. `attachInput` serves this one and the owner's together.
  const inputRef = useRef<TextInput>(null);
  const attachInput = useCombinedRefs(inputRef, ref);

  // Null and undefined become an empty string, which keeps the input controlled and lets the
  // length be read below.
  const text = value ?? '';
  const hasValue = text !== '';
  const labelAbove = hasValue && !!label && showInputLabel(size);
  const severalLines = multiline || multilineMinimal;
  // Read but left in the rest props: the input has to get it to enforce the limit, and the counter
  // shows it, as in 12/300.
  const { maxLength } = inputProps;

  // An empty unit becomes false here and not an empty string, so the checks below never put bare
  // text into a `View`.
  const unit = !!unitOfMeasure && (
    <Typography numberOfLines={1} style={styles.unit}>
      {unitOfMeasure}
    </Typography>
  );

  return (
    <BaseInput
      accessible={false}
      size={size}
      disabled={disabled}
      error={error}
      loading={loading}
      style={style}
      borderActive={focused}
      StartIcon={StartIcon}
      startIconActive={focused || hasValue}
      EndIcon={focused && hasValue && clearable ? CircleX : undefined}
      endIconLabel={t(texts.clear)}
      endIconStyle={severalLines && styles.endIconAtTop}
      onEndIconPress={() => onChangeText?.('', id)}
      onPress={() => inputRef.current?.focus()}
    >
      <View
        style={[styles.column, !noSpacing && !StartIcon && styles.insetLeft, !noSpacing && styles.insetRight]}
      >
        {labelAbove && (
          <>
            {severalLines && <Spacing size={1} />}
            <InputLabel label={label} style={centered && LayoutStyles.textAlignCenter} />
            <View style={{ height: labelGaps[size] ?? 0 }} />
          </>
        )}
        <View style={[LayoutStyles.inline, centered && LayoutStyles.justifyCenter]}>
          {unit && showUnitOfMeasureBeforeInput && (
            <>
              {unit}
              <Spacing size={1} horizontal />
            </>
          )}
          <TextInput
            {...inputProps}
            ref={attachInput}
            accessibilityLabel={accessibilityLabel}
            aria-disabled={disabled}
            allowFontScaling={false}
            editable={!disabled}
            keyboardAppearance={Theme.type}
            multiline={severalLines}
            placeholder={hasValue ? undefined : label}
            placeholderTextColor={Theme.text.secondary}
            returnKeyType={returnKeyType ?? (severalLines ? undefined : 'done')}
            scrollEnabled={scrollEnabled}
            selectionColor={Theme.primary.main}
            value={text}
            onChangeText={(changed: string) => onChangeText?.(changed, id)}
            onFocus={() => {
              // The state is set before the owner is told, and the id is the only argument: the
              // native event goes no further.
              setFocused(true);
              onFocus?.(id);
            }}
            onBlur={() => {
              // Takes the clear icon away too, since that needs both the focus and a text.
              setFocused(false);
              onBlur?.(id);
            }}
            onSubmitEditing={() => onSubmitEditing?.(id)}
            style={[
              styles.input,
              (!!unit || severalLines) && styles.sizedByText,
              !unit && LayoutStyles.fullflex,
              !severalLines && valueLine(size, labelAbove),
              severalLines && clearable && styles.besideEndIcon,
              multiline && styles.multiline,
              multiline && labelAbove && styles.belowLabel,
              multiline && !!maxLength && styles.aboveCounter,
              multilineMinimal && styles.multilineMinimal,
              centered && LayoutStyles.textAlignCenter,
              inputStyle,
            ]}
          />
          {unit && !showUnitOfMeasureBeforeInput && (
            <>
              <Spacing size={1} horizontal />
              {unit}
            </>
          )}
        </View>
        {multiline && !!maxLength && (
          <Typography variant="caption" color="textSecondary" style={styles.counter}>
            {text.length}/{maxLength}
          </Typography>
        )}
      </View>
    </BaseInput>
  );
}

/** Without a label above it the text stands in the middle of the frame, and all of the frame takes its touches. */
function valueLine(size: InputSize, labelAbove: boolean): TextStyle {
  // The border is drawn inside the frame's height, so its two edges are taken off: a frame of 40
  // would leave 40 - 2 * 1 = 38 for the text.
  const height = labelAbove ? BaseInputValueMinHeight[size] : BaseInputHeight[size] - 2 * BORDER;
  // On iOS the line may grow past this height; elsewhere it is fixed.
  return DeviceUtils.isiOS() ? { minHeight: height } : { height };
}

/**
 * Width of one edge of the frame. It must match the border that the frame draws, or the text line
 * no longer fits inside.
 */
const BORDER = 1;

/**
 * The order in which the input lists these matters. `paddingTop` and `paddingBottom` replace one
 * side each of the 12 points that `multiline` sets, so a long text with both a label and a counter
 * ends up with 4 above and 24 below.
 */
const styles = StyleSheet.create({
  column: { flex: 1, justifyContent: 'center' },
  insetLeft: { paddingLeft: 16 },
  insetRight: { paddingRight: 16 },
  input: {
    ...TypographyVariants.subtitlem,
    marginBottom: 0,
    padding: 0,
    // Browsers give an input a width of its own.
    minWidth: 0,
    includeFontPadding: false,
    textAlignVertical: 'center',
    color: Theme.text.primary,
  },
  /** Phones do this by themselves; browsers want to be told. */
  sizedByText: { flexShrink: 1, ...{ fieldSizing: 'content' } },
  /** On the line of the number, and gives way before it does. */
  unit: { marginBottom: -2, flexShrink: 1000, minWidth: 0 },
  multiline: { minHeight: 82, paddingVertical: 12, textAlignVertical: 'top' },
  belowLabel: { paddingTop: 4 },
  aboveCounter: { paddingBottom: 24 },
  besideEndIcon: { paddingRight: 20 },
  multilineMinimal: { paddingBottom: 4, paddingTop: DeviceUtils.isiOS() ? 4 : 0 },
  counter: { position: 'absolute', right: 8, bottom: 8 },
  /** Over the text's own margin, so that the text doesn't move when the icon comes. */
  endIconAtTop: { position: 'absolute', top: 0, right: 0, paddingTop: 8, paddingHorizontal: 8 },
});
