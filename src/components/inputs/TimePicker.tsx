import { Picker } from '@react-native-picker/picker';
import { useState } from 'react';
import { Platform, StyleSheet, TouchableOpacity, View } from 'react-native';

import { I18nService } from '@/services/I18nService';

import { SlideInPanel } from '../menus/SlideInPanel';
import { Colors } from '../theme/Colors';
import { CommonStyles } from '../theme/CommonStyles';
import { LayoutMetrics } from '../theme/metrics';
import { Text } from '../theme/Text';
import { Theme } from '../theme/Theme';
import { FontWeights, TypographyVariants } from '../theme/Typography';
import { nearestMultiple } from './validNumber';

interface TimePickerPanelProps {
  durationInSeconds?: number;
  min?: number;
  max: number;
  step: number;
  onConfirm: (seconds: number) => void;
  /** The picker closes, with or without a confirmation. */
  onClose: () => void;
}

export interface TimePickerProps extends TimePickerPanelProps {
  open: boolean;
}

/** A panel in which a duration is put together from minutes and seconds. */
export function TimePicker({ open, ...panelProps }: TimePickerProps) {
  return (
    <SlideInPanel open={open} onClose={panelProps.onClose}>
      <TimePickerPanel {...panelProps} />
    </SlideInPanel>
  );
}

function TimePickerPanel({
  durationInSeconds = 0,
  min = 0,
  max,
  step,
  onConfirm,
  onClose,
}: TimePickerPanelProps) {
  const initial = I18nService.getDurationParts(Math.min(durationInSeconds, max));
  const [minutes, setMinutes] = useState(initial.totalMinutes);
  const [seconds, setSeconds] = useState(initial.seconds);

  const confirm = () => {
    const chosen = Math.min(Math.max(minutes * 60 + seconds, min), max);
    // The step has the last word, also over a bound that is no multiple of it.
    onConfirm(Math.round(nearestMultiple(chosen, step)));
    onClose();
  };

  return (
    <View style={styles.panel}>
      <View style={styles.header}>
        <TouchableOpacity role="button" onPress={onClose} style={styles.button}>
          <Text style={CommonStyles.headerButtonText}>{I18nService.t('S64')}</Text>
        </TouchableOpacity>
        <TouchableOpacity role="button" onPress={confirm} style={styles.button}>
          <Text style={[CommonStyles.headerButtonText, styles.confirm]}>{I18nService.t('S258')}</Text>
        </TouchableOpacity>
      </View>
      <View style={styles.pickers}>
        <NumberPicker
          label={I18nService.t('a11y_minutes')}
          value={minutes}
          last={I18nService.getDurationParts(max).totalMinutes}
          onChange={setMinutes}
        />
        <NumberPicker
          label={I18nService.t('a11y_seconds')}
          value={seconds}
          last={59}
          digits={2}
          onChange={setSeconds}
        />
      </View>
    </View>
  );
}

interface NumberPickerProps {
  label: string;
  value: number;
  last: number;
  digits?: number;
  onChange: (value: number) => void;
}

const figures = { ...TypographyVariants.dataxxs, color: Colors.primary };

/** A wheel on iPhones, a list that drops down elsewhere, also in a browser that plays an iPhone. */
function NumberPicker({ label, value, last, digits = 1, onChange }: NumberPickerProps) {
  return (
    <View style={Platform.OS === 'ios' ? styles.wheel : styles.dropDown}>
      <Picker
        accessibilityLabel={label}
        mode="dropdown"
        selectedValue={value}
        onValueChange={(chosen) => onChange(Number(chosen))}
        style={[figures, styles.picker]}
        itemStyle={figures}
      >
        {Array.from({ length: last + 1 }, (_, number) => (
          <Picker.Item
            key={number}
            value={number}
            label={String(number).padStart(digits, '0')}
            style={figures}
          />
        ))}
      </Picker>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingBottom: 24 + LayoutMetrics.bottomAreaHeight },
  header: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { padding: 16 },
  confirm: { fontWeight: FontWeights.Bold },
  pickers: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  wheel: { flex: 1 },
  dropDown: {
    width: '30%',
    paddingHorizontal: 8,
    borderRadius: Theme.borderRadius,
    backgroundColor: Theme.gray[3],
  },
  picker: { minHeight: 48, borderWidth: 0, backgroundColor: 'transparent' },
});
