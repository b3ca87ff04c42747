import type { StyleProp, ViewStyle } from 'react-native';

import { Dropdown, type DropdownProps } from './Dropdown';
import { LayoutStyles } from '../theme/LayoutStyles';

type SharedWithDropdown =
  | 'value'
  | 'label'
  | 'accessibilityLabel'
  | 'selectableValues'
  | 'size'
  | 'compact'
  | 'loading'
  | 'submitting'
  | 'error'
  | 'StartIcon';

export interface SetControlProps<Value extends string | number> extends Pick<
  DropdownProps<Value>,
  SharedWithDropdown
> {
  style?: StyleProp<ViewStyle>;
  editable?: boolean;
  onChangeValue?: (value: Value, label: string) => void;
  onBlur?: () => void;
}

/** The control of a workout property that takes one of a few values. */
export function SetControl<Value extends string | number>({
  size = '2xs',
  editable = true,
  style,
  onChangeValue,
  onBlur,
  ...dropdownProps
}: SetControlProps<Value>) {
  const { compact, selectableValues } = dropdownProps;

  return (
    <Dropdown
      {...dropdownProps}
      size={size}
      disabled={!editable}
      style={[LayoutStyles.fullWidth, style]}
      valueVariant={compact ? 'dataxs' : undefined}
      onChange={(value) =>
        onChangeValue?.(value, selectableValues.find((item) => item.value === value)?.label ?? '')
      }
      onBlur={() => onBlur?.()}
    />
  );
}
