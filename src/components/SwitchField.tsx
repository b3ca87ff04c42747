import { Switch } from 'react-native';

import { BaseColors, Theme } from './theme/Theme';

export interface SwitchFieldProps<Id = string> {
  /** What is switched here, for those who can't see it. */
  accessibilityLabel: string;
  value: boolean;
  /** Tells the switches of one callback apart. */
  id?: Id;
  disabled?: boolean;
  onValueChange: (value: boolean, id?: Id) => void;
}

/** The browser colours the thumb of a switch that is on by a name of its own. */
const browserColors = { activeThumbColor: BaseColors.White };

export function SwitchField<Id = string>({
  accessibilityLabel,
  value,
  id,
  disabled,
  onValueChange,
}: SwitchFieldProps<Id>) {
  return (
    <Switch
      accessibilityLabel={accessibilityLabel}
      value={value}
      disabled={disabled}
      trackColor={{ false: Theme.gray[4], true: Theme.primary.main }}
      thumbColor={BaseColors.White}
      {...browserColors}
      onValueChange={(changed) => onValueChange(changed, id)}
    />
  );
}
