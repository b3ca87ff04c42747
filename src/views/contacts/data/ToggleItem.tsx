/*
 * Shows one boolean of the contact form, as a yes-or-no text while reading and as a switch while
 * editing. In edit mode the line and the switch inside it share one handler, which passes the
 * opposite of the given value to the parent; nothing is stored here.
 */
import { View } from 'react-native';

import { FlipSwitch } from '@/components/inputs/FlipSwitch';
import { outOfReach } from '@/components/touch/outOfReach';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { DataValue, EditDataItem } from './EditDataItem';

interface ToggleItemProps {
  label: string;
  sublabel?: string;
  value: boolean;
  editMode: boolean;
  hideSeparator: boolean;
  onChange: (value: boolean) => void;
}

/** A switch of the form; a tap anywhere on its line flips it. */
export function ToggleItem({ label, sublabel, value, editMode, hideSeparator, onChange }: ToggleItemProps) {
  const layout = { smallValue: true, label, sublabel, hideSeparator };
  if (!editMode) {
    return (
      <EditDataItem {...layout}>
        <DataValue text={t(value ? texts.yes : texts.no)} />
      </EditDataItem>
    );
  }
  // The new value is worked out from the prop, so the parent has to pass the changed value back
  // before another tap can flip it again.
  const flip = () => onChange(!value);
  return (
    <EditDataItem {...layout} role="switch" aria-label={label} aria-checked={value} onPress={flip}>
      <View {...outOfReach}>
        <FlipSwitch accessibilityLabel={label} value={value} onToggle={flip} />
      </View>
    </EditDataItem>
  );
}
