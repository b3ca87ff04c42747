import { useState } from 'react';

import type { SelectableValue } from '@/components/inputs/SelectableValue';
import { MultipleChoiceMenu, type MultipleChoiceMenuProps } from '@/components/menus/MultipleChoiceMenu';

import { DataValue, EditDataItem } from './EditDataItem';

interface ChoiceItemProps {
  label: string;
  options: SelectableValue<string>[];
  value?: string;
  editMode: boolean;
  /** Rows for many choices, tiles for a few. */
  variant: MultipleChoiceMenuProps<string>['variant'];
  /** Also while it can't be changed and says nothing. */
  alwaysShown?: boolean;
  hideSeparator?: boolean;
  onChange: (value: string) => void;
}

/** A value of the form that is chosen from a sheet. One that the choices lack is not shown, and stays. */
export function ChoiceItem({
  label,
  options,
  value,
  editMode,
  variant,
  alwaysShown = false,
  hideSeparator,
  onChange,
}: ChoiceItemProps) {
  const [open, setOpen] = useState(false);
  const text = options.find((option) => option.value === value)?.label;

  if (!editMode) {
    return (
      (alwaysShown || !!text) && (
        <EditDataItem label={label} hideSeparator={hideSeparator}>
          <DataValue text={text} />
        </EditDataItem>
      )
    );
  }
  return (
    <>
      <EditDataItem
        label={label}
        hideSeparator={hideSeparator}
        focused={open}
        role="button"
        aria-label={[label, text].filter(Boolean).join(', ')}
        onPress={() => setOpen(true)}
      >
        <DataValue text={text} />
      </EditDataItem>
      <MultipleChoiceMenu
        open={open}
        title={label}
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
