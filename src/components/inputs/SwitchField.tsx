import { Platform, Switch } from 'react-native';

import { BaseColors, Theme } from '../theme/Theme';

export interface SwitchFieldProps<Id = string> {
  /** What is switched here, for those who can't see it. */
  accessibilityLabel: string;
  value: boolean;
  /** Tells the switches of one callback apart. */
  id?: Id;
  disabled?: boolean;
  onValueChange: (value: boolean, id?: Id) => void;
}

/** The browser has a name of its own for the thumb of a switch that is on, and doesn't fade a disabled one. */
const browserLook = (disabled: boolean) =>
  Platform.OS === 'web' && { activeThumbColor: BaseColors.White, style: disabled && { opacity: 0.3 } };

export function SwitchField<Id = string>({
  accessibilityLabel,
  value,
  id,
  disabled = false,
  onValueChange,
}: SwitchFieldProps<Id>) {
  return (
    <Switch
      accessibilityLabel={accessibilityLabel}
      value={value}
      disabled={disabled}
      trackColor={{ false: Theme.gray[4], true: Theme.primary.main }}
      thumbColor={BaseColors.White}
      {...browserLook(disabled)}
      onValueChange={(changed) => onValueChange(changed, id)}
    />
  );
}
