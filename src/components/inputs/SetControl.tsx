/*
 * Narrows a dropdown to a small set of props and adds the label of the chosen value to what it
 * reports. Most props pass straight through; the size, the full width and the text variant get
 * defaults here, and `editable` is turned round into `disabled`.
 */
import type { StyleProp, ViewStyle } from 'react-native';

import { Dropdown, type DropdownProps } from './Dropdown';
import { LayoutStyles } from '../theme/LayoutStyles';
import type { TypographyVariant } from '../theme/Typography';

/**
 * Props handed on untouched. A name added here reaches the dropdown through the rest props with no
 * other change.
 */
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
  | 'StartIcon'
  | 'onBlur';

export interface SetControlProps<Value extends string | number> extends Pick<
  DropdownProps<Value>,
  SharedWithDropdown
> {
  style?: StyleProp<ViewStyle>;
  editable?: boolean;
  /** The value of a compact one. */
  textVariant?: TypographyVariant;
  /**
   * The label is that of the first item whose value is strictly equal, or an empty string where
   * none matches.
   */
  onChangeValue?: (value: Value, label: string) => void;
}

/** The control of a workout property that takes one of a few values. */
export function SetControl<Value extends string | number>({
  size = '2xs',
  editable = true,
  textVariant = 'dataxs',
  style,
  onChangeValue,
  ...dropdownProps
}: SetControlProps<Value>) {
  // Read from the rest props without being taken out of them, because the dropdown needs both as
  // well.
  const { compact, selectableValues } = dropdownProps;

  return (
    <Dropdown
      {...dropdownProps}
      size={size}
      disabled={!editable}
      style={[LayoutStyles.fullWidth, style]}
      valueVariant={compact ? textVariant : undefined}
      onChange={(value) =>
        onChangeValue?.(value, selectableValues.find((item) => item.value === value)?.label ?? '')
      }
    />
  );
}
