/*
 * Slides in a panel with a header of two buttons above a wheel or calendar. What is picked stays
 * in the panel's own state until the right button hands it to `onConfirm`; the left button and
 * closing the panel both end in `onCancel`, which carries no date.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { MenuFiltersHeader } from '../menus/MenuFiltersHeader';
import { SlideInPanel } from '../menus/SlideInPanel';
import { LayoutMetrics } from '../theme/metrics';
import type { DateTimePickerProps } from './DateTimePickerProps';
import { DateTimeWheel } from './DateTimeWheel';

/** A day or a time of day, chosen in the phone's own way (in a browser: the browser's). */
export function DateTimePicker({ open, ...panelProps }: DateTimePickerProps) {
  return (
    <SlideInPanel open={open} accessibilityLabel={panelProps.title} onClose={panelProps.onCancel}>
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
  // Read once per mount: a `value` that changes later doesn't overwrite a choice under way.
  // Confirming untouched returns this starting date, or the moment of mounting where there was
  // none.
  const [chosen, setChosen] = useState(() => value ?? new Date());

  return (
    <View style={styles.panel}>
      <MenuFiltersHeader
        title={title}
        leftButtonText={t(texts.cancel)}
        rightButtonText={t(texts.ok)}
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
