import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { I18nService } from '@/services/I18nService';

import { MenuFiltersHeader } from '../menus/MenuFiltersHeader';
import { SlideInPanel } from '../menus/SlideInPanel';
import { LayoutMetrics } from '../theme/metrics';
import type { DateTimePickerProps } from './DateTimePickerProps';
import { DateTimeWheel } from './DateTimeWheel';

/** A day or a time of day, chosen in the phone's own way (in a browser: the browser's). */
export function DateTimePicker({ open, ...panelProps }: DateTimePickerProps) {
  return (
    <SlideInPanel open={open} onClose={panelProps.onCancel}>
      <Panel {...panelProps} />
    </SlideInPanel>
  );
}

function Panel({
  mode,
  value,
  title = '',
  onConfirm,
  onCancel,
  ...wheelProps
}: Omit<DateTimePickerProps, 'open'>) {
  const [chosen, setChosen] = useState(() => value ?? new Date());

  return (
    <View style={styles.panel}>
      <MenuFiltersHeader
        title={title}
        leftButtonText={I18nService.t('S64')}
        rightButtonText={I18nService.t('S91')}
        onLeftButtonPress={onCancel}
        onRightButtonPress={() => onConfirm(chosen)}
      />
      <DateTimeWheel {...wheelProps} mode={mode} label={title} value={chosen} onChange={setChosen} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingBottom: 16 + LayoutMetrics.bottomAreaHeight },
});
