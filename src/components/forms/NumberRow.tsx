/*
 * Joins a text field to a number: the hook holds the text, and each change goes through its `type`
 * before the owner gets a number.
 */
import { useNumberText } from '../inputs/useNumberText';
import type { NumberRules } from '../inputs/validNumber';
import { TextRow, type TextRowProps } from './TextRow';

export interface NumberRowProps extends NumberRules, Pick<TextRowProps, 'label' | 'error' | 'unit'> {
  value?: number | null;
  /** At every key: the number made valid. */
  onChange: (value: number) => void;
}

/** A number that is typed. */
export function NumberRow({ label, error, unit, value, onChange, ...rules }: NumberRowProps) {
  // `rules` serves twice: for the hook, and for a keyboard with or without a decimal key.
  const number = useNumberText(value, rules);
  return (
    <TextRow
      label={label}
      error={error}
      unit={unit}
      keyboardType={rules.decimals ? 'decimal-pad' : 'number-pad'}
      value={number.text}
      onChange={(text) => onChange(number.type(text))}
      onBlur={number.leave}
    />
  );
}
