import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';

import { BaseInput, type InputSize } from './BaseInput';
import { CircularLoader } from '../status/CircularLoader';
import { InputValue } from './InputValue';
import { MultipleChoiceMenu } from '../menus/MultipleChoiceMenu';
import type { SelectableValue } from './SelectableValue';
import type { TypographyVariant } from '../theme/Typography';

const MOST_ROWS_WITHOUT_SCROLLING = 6;

const SubmittingIcon: IconDrawing = () => <CircularLoader size="xs" />;

export interface DropdownProps<Value extends string | number> {
  /** Handed back with every report. */
  id?: string;
  value?: Value | null;
  selectableValues: SelectableValue<Value>[];
  /** Stands in the empty field, above a value, and over the choices. */
  label?: string;
  /** Its name, and that of its choices, where it has no label. */
  accessibilityLabel?: string;
  size?: InputSize;
  style?: StyleProp<ViewStyle>;
  valueStyle?: StyleProp<TextStyle>;
  valueVariant?: TypographyVariant;
  /** A centred value without an arrow. */
  compact?: boolean;
  disabled?: boolean;
  loading?: boolean;
  submitting?: boolean;
  /** Doesn't open; made to be the trigger of something else. */
  readOnly?: boolean;
  StartIcon?: IconDrawing;
  error?: boolean;
  onChange?: (value: Value, id?: string) => void;
  /** The choices closed; comes before `onChange`. */
  onBlur?: (id?: string) => void;
}

/** A field whose value is chosen from a list. */
export function Dropdown<Value extends string | number>({
  id,
  value,
  selectableValues,
  label,
  accessibilityLabel = label,
  size = 'm',
  valueStyle,
  valueVariant = 'subtitlem',
  compact = false,
  submitting = false,
  readOnly = false,
  onChange,
  onBlur,
  ...frame
}: DropdownProps<Value>) {
  const [open, setOpen] = useState(false);

  const isEmpty = value == null || value === '';
  const valueLabel = isEmpty ? undefined : selectableValues.find((item) => item.value === value)?.label;

  return (
    <>
      <BaseInput
        {...frame}
        size={size}
        startIconActive={!isEmpty}
        EndIcon={compact ? undefined : submitting ? SubmittingIcon : ChevronDown}
        role={readOnly ? undefined : 'button'}
        accessibilityLabel={[accessibilityLabel, valueLabel].filter(Boolean).join(', ')}
        onPress={readOnly ? undefined : () => setOpen(true)}
      >
        <InputValue
          label={label}
          hasValue={!isEmpty}
          text={valueLabel}
          size={size}
          variant={valueVariant}
          compact={compact}
          afterIcon={!!frame.StartIcon}
          style={valueStyle}
        />
      </BaseInput>
      <MultipleChoiceMenu
        open={open}
        title={accessibilityLabel}
        items={selectableValues}
        value={value ?? undefined}
        variant={selectableValues.length > MOST_ROWS_WITHOUT_SCROLLING ? 'scrollable' : 'simple'}
        onClose={() => {
          onBlur?.(id);
          setOpen(false);
        }}
        onChange={(chosen) => onChange?.(chosen, id)}
      />
    </>
  );
}
