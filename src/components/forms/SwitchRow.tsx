/*
 * Puts a switch at the end of a form row and lets the whole row work it. The row reports the
 * opposite of `value`, the switch reports its own new state, and both end in `onChange`.
 */
import type { ReactNode } from 'react';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { SwitchField } from '../inputs/SwitchField';
import { Typography } from '../theme/Typography';
import { FormRow, type FormRowProps } from './FormRow';

export interface SwitchRowProps extends Pick<FormRowProps, 'picture' | 'note'> {
  label: string;
  value: boolean;
  /** Before the switch: a button that explains it. */
  help?: ReactNode;
  disabled?: boolean;
  readOnly?: boolean;
  onChange: (value: boolean) => void;
}

/** Something that is on or off; a tap anywhere on the row turns it. */
export function SwitchRow({
  label,
  value,
  help,
  disabled = false,
  readOnly = false,
  onChange,
  ...rowProps
}: SwitchRowProps) {
  // The label goes in as the row's `value`, to be drawn large. `readOnly` swaps the switch for yes
  // or no, while `disabled` keeps the switch; either one takes the tap from the row.
  return (
    <FormRow
      {...rowProps}
      value={label}
      muted={readOnly}
      hasControl
      onPress={readOnly || disabled ? undefined : () => onChange(!value)}
      controls={
        <>
          {help}
          {readOnly ? (
            <Typography color="textSecondary">{t(value ? texts.yes : texts.no)}</Typography>
          ) : (
            <SwitchField
              accessibilityLabel={label}
              value={value}
              disabled={disabled}
              onValueChange={onChange}
            />
          )}
        </>
      }
    />
  );
}
