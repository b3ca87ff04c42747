import type { StyleProp, ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { showInputLabel } from '@/services/CommonUtils';

import type { InputSize } from './BaseInput';
import { TextField } from './TextField';
import { LayoutStyles } from '../theme/LayoutStyles';
import { type TypographyVariant, TypographyVariants } from '../theme/Typography';
import { useNumberText } from './useNumberText';
import type { NumberRules } from './validNumber';

export interface NumericControlProps extends NumberRules {
  /** Handed back with every change. */
  id?: string;
  value?: number | null;
  label?: string;
  /** Its name where it has no label. */
  accessibilityLabel?: string;
  size?: InputSize;
  /** A centred number in large figures. */
  compact?: boolean;
  /** The figures of a compact one. */
  textVariant?: TypographyVariant;
  editable?: boolean;
  loading?: boolean;
  unitOfMeasure?: string;
  showUnitOfMeasureBeforeInput?: boolean;
  error?: boolean;
  StartIcon?: IconDrawing;
  style?: StyleProp<ViewStyle>;
  /** At every key: the number made valid, and the text as typed. */
  onChangeValue: (value: number, text: string, id?: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
}

/** A field for a number, which typing replaces. What is typed stays until the field is left; then it shows its owner's value. */
export function NumericControl({
  id,
  value,
  label,
  accessibilityLabel = label,
  min,
  max,
  step,
  stepValues,
  decimals,
  size = '2xs',
  compact = false,
  textVariant = 'dataxs',
  editable = true,
  style,
  onChangeValue,
  onBlur,
  ...field
}: NumericControlProps) {
  const number = useNumberText(value, { min, max, step, stepValues, decimals });

  return (
    <TextField
      {...field}
      value={number.text}
      label={showInputLabel(size) ? label : undefined}
      accessibilityLabel={accessibilityLabel}
      size={size}
      keyboardType={decimals ? 'decimal-pad' : 'number-pad'}
      returnKeyType="done"
      selectTextOnFocus
      clearable={false}
      noSpacing={compact || !!field.StartIcon}
      centered={compact}
      disabled={!editable}
      style={[LayoutStyles.fullWidth, style]}
      inputStyle={compact && TypographyVariants[textVariant]}
      onChangeText={(text) => onChangeValue(number.type(text), text, id)}
      onBlur={() => {
        number.leave();
        onBlur?.();
      }}
    />
  );
}
