/*
 * Puts a switch at the end of a form row; the row gets no onPress, so it is drawn as a plain view
 * and only the switch answers to a touch.
 */
import type { ReactNode } from 'react';

import { SwitchField } from '@/components/inputs/SwitchField';

import { FormRow } from './FormRow';

interface SwitchRowProps {
  text: string;
  value: boolean;
  disabled?: boolean;
  picture?: ReactNode;
  onChange: (value: boolean) => void;
}

export function SwitchRow({ text, value, disabled, picture, onChange }: SwitchRowProps) {
  return (
    <FormRow
      text={text}
      picture={picture}
      trailing={
        <SwitchField accessibilityLabel={text} value={value} disabled={disabled} onValueChange={onChange} />
      }
    />
  );
}
