import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { showInputLabel } from '@/services/CommonUtils';
import { I18nService } from '@/services/I18nService';

import type { InputSize } from './BaseInput';
import { TextField } from './TextField';
import { LayoutStyles } from '../theme/LayoutStyles';
import { TypographyVariants } from '../theme/Typography';
import { toValidNumber, type NumberRules } from './validNumber';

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

interface Draft {
  text: string;
  /** The numbers made from what was typed: an owner may be late to store them. */
  reported: unknown[];
  /** The owner's value when it was last looked at. */
  value: unknown;
  /** The owner has yet to store what was typed last, and may store it rounded in a way of its own. */
  isAwaited: boolean;
}

/** What stays of the typing when its owner has another value. A value that doesn't come from it takes its place. */
function follow(draft: Draft, value: unknown): Draft | undefined {
  const isAnswer = draft.isAwaited || draft.reported.includes(value);
  return isAnswer ? { ...draft, value, isAwaited: false } : undefined;
}

/** A field for a number. What is typed stays until the field is left; then it shows its owner's value. */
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
  editable = true,
  loading,
  unitOfMeasure,
  showUnitOfMeasureBeforeInput,
  error,
  StartIcon,
  style,
  onChangeValue,
  onFocus,
  onBlur,
}: NumericControlProps) {
  const [draft, setDraft] = useState<Draft>();
  if (draft && draft.value !== value) setDraft(follow(draft, value));

  const change = (text: string) => {
    const valid = toValidNumber(I18nService.parseNumber(text), { min, max, step, stepValues, decimals });
    setDraft({ text, reported: [...(draft?.reported ?? []), valid], value, isAwaited: true });
    onChangeValue(valid, text, id);
  };

  return (
    <TextField
      value={draft?.text ?? I18nService.formatNumber(value, decimals)}
      label={showInputLabel(size) ? label : undefined}
      accessibilityLabel={accessibilityLabel}
      size={size}
      keyboardType={decimals ? 'decimal-pad' : 'number-pad'}
      returnKeyType="done"
      clearable={false}
      noSpacing={compact || !!StartIcon}
      centered={compact}
      disabled={!editable}
      loading={loading}
      error={error}
      unitOfMeasure={unitOfMeasure}
      showUnitOfMeasureBeforeInput={showUnitOfMeasureBeforeInput}
      StartIcon={StartIcon}
      style={[LayoutStyles.fullWidth, style]}
      inputStyle={compact && TypographyVariants.dataxs}
      onChangeText={change}
      onFocus={() => onFocus?.()}
      onBlur={() => {
        setDraft(undefined);
        onBlur?.();
      }}
    />
  );
}
