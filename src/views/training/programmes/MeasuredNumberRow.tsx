import { useState } from 'react';

import { TextRow } from '@/components/forms/TextRow';
import { type NumberRules, toValidNumber } from '@/components/inputs/validNumber';
import { I18nService } from '@/services/I18nService';

interface MeasuredNumberRowProps {
  label?: string;
  unit?: string;
  rules: NumberRules;
  value?: number;
  /** At every key; none for an empty field, and for what can't have been measured. */
  onChange: (value: number | undefined) => void;
}

function readMeasured(text: string, rules: NumberRules): number | undefined {
  const { min = -Infinity, max = Infinity } = rules;
  const number = I18nService.parseNumber(text);
  return /\d/.test(text) && number >= min && number <= max ? toValidNumber(number, rules) : undefined;
}

/**
 * A number that was read off a scale. Nothing is made of a wrong one, as it would stand in the member's records: the row
 * says what is possible.
 */
export function MeasuredNumberRow({ label, unit, rules, value, onChange }: MeasuredNumberRowProps) {
  const [typed, setTyped] = useState<string>();
  const [isLeft, setIsLeft] = useState(false);
  const isWrong = isLeft && value === undefined;
  const { min, max, decimals } = rules;
  const range = [min, max].map((limit) => I18nService.formatNumber(limit)).join(' – ');

  return (
    <TextRow
      label={label}
      unit={unit}
      keyboardType={decimals ? 'decimal-pad' : 'number-pad'}
      value={typed ?? I18nService.formatNumber(value, decimals)}
      error={isWrong && (typed ? `${range} ${unit ?? ''}` : true)}
      onChange={(text) => {
        setTyped(text);
        setIsLeft(false);
        onChange(readMeasured(text, rules));
      }}
      onBlur={() => {
        setIsLeft(true);
        if (value !== undefined) setTyped(undefined);
      }}
    />
  );
}
