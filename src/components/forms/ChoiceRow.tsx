import { useState } from 'react';

import { isSameChoice, type SelectableValue } from '../inputs/SelectableValue';
import { MultipleChoiceMenu, type MultipleChoiceMenuProps } from '../menus/MultipleChoiceMenu';
import { FormRow, type FormRowProps } from './FormRow';

export interface ChoiceRowProps<Value>
  extends
    Pick<FormRowProps, 'label' | 'placeholder' | 'error' | 'muted'>,
    Pick<MultipleChoiceMenuProps<Value>, 'variant'> {
  /** Over the choices, where the row has no label. */
  title?: string;
  options: SelectableValue<Value>[];
  /** One that the choices lack is not shown, and stays. */
  value?: Value;
  readOnly?: boolean;
  onChange: (value: Value) => void;
}

/** One of several values, chosen from a sheet. What is chosen on a screen of its own is a `FormRow` with `onPress`. */
export function ChoiceRow<Value>({
  label,
  title = label,
  options,
  value,
  variant,
  readOnly = false,
  onChange,
  ...rowProps
}: ChoiceRowProps<Value>) {
  const [open, setOpen] = useState(false);
  const text = options.find((option) => isSameChoice(option.value, value))?.label;

  return (
    <>
      <FormRow
        {...rowProps}
        label={label}
        value={text}
        accessibilityLabel={[title, text].filter(Boolean).join(', ')}
        onPress={readOnly ? undefined : () => setOpen(true)}
      />
      <MultipleChoiceMenu
        open={open}
        title={title}
        items={options}
        value={value}
        centered
        variant={variant}
        onClose={() => setOpen(false)}
        onChange={onChange}
      />
    </>
  );
}
