/*
 * Lets a duration be set with one wheel for minutes and one for seconds, and reports it in
 * seconds. The wheels change only local state; the owner hears of it on confirmation, when the sum
 * is held to the bounds and rounded to the step. Cancelling just closes the panel.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { I18nService, t } from '@/services/I18nService';

import { MenuFiltersHeader } from '../menus/MenuFiltersHeader';
import { SlideInPanel } from '../menus/SlideInPanel';
import { LayoutMetrics } from '../theme/metrics';
import { nearestMultiple } from './validNumber';
import { numbersUpTo, WheelPicker } from './WheelPicker';

interface TimePickerPanelProps {
  title?: string;
  /**
   * Counts only when the panel mounts, as the start of both wheels; a later change doesn't move
   * them.
   */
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
    <SlideInPanel open={open} accessibilityLabel={panelProps.title} onClose={panelProps.onClose}>
      <TimePickerPanel {...panelProps} />
    </SlideInPanel>
  );
}

function TimePickerPanel({
  title = '',
  durationInSeconds = 0,
  min = 0,
  max,
  step,
  onConfirm,
  onClose,
}: TimePickerPanelProps) {
  // Capped at `max` so that the minutes are among those the wheel offers. `min` is not applied
  // until the confirmation.
  const initial = I18nService.getDurationParts(Math.min(durationInSeconds, max));
  const [minutes, setMinutes] = useState(initial.totalMinutes);
  const [seconds, setSeconds] = useState(initial.seconds);

  const confirm = () => {
    // The seconds wheel runs to 59 whatever the minutes are, so the sum can pass `max`. With a
    // `max` of 100 and a step of 15, 1:50 is 110, is held to 100, and becomes 7 steps, or 105.
    const chosen = Math.min(Math.max(minutes * 60 + seconds, min), max);
    // The step has the last word, also over a bound that is no multiple of it.
    onConfirm(Math.round(nearestMultiple(chosen, step)));
    // The owner gets the value first and the request to close after it.
    onClose();
  };

  return (
    <View style={styles.panel}>
      <MenuFiltersHeader
        title={title}
        leftButtonText={t(texts.cancel)}
        rightButtonText={t(texts.confirm)}
        onLeftButtonPress={onClose}
        onRightButtonPress={confirm}
      />
      <View style={styles.pickers}>
        <WheelPicker
          label={t(texts.minutes)}
          value={minutes}
          items={numbersUpTo(I18nService.getDurationParts(max).totalMinutes)}
          onChange={setMinutes}
        />
        <WheelPicker
          label={t(texts.seconds)}
          value={seconds}
          items={numbersUpTo(59, 2)}
          onChange={setSeconds}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingBottom: 24 + LayoutMetrics.bottomAreaHeight },
  pickers: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
});
