/*
 * Shows a number of seconds as minutes and seconds in a pressable frame and opens a time picker to
 * change it. The owner holds the duration; only the open flag lives here. A confirmed number goes
 * up through `onChangeValue`, while closing is reported separately through `onBlur`, also when
 * nothing was changed.
 */
import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { DurationFormat } from '@/services/domain/training';
import { durationFormats, I18nService } from '@/services/I18nService';

import { BaseInput, type InputSize } from './BaseInput';
import { InputValue } from './InputValue';
import { LayoutStyles } from '../theme/LayoutStyles';
import type { TypographyVariant } from '../theme/Typography';
import { TimePicker } from './TimePicker';

export interface DurationControlProps {
  /** In seconds, like `step`, `min` and `max`. */
  value?: number | null;
  /**
   * Rounding to it follows the limits, so a result can leave them: with `min` 1 and `step` 5,
   * choosing 0:00 reports 0.
   */
  step: number;
  min?: number;
  max: number;
  /** Only durations in minutes and seconds can be changed; for another format nothing is drawn. */
  durationFormat?: DurationFormat;
  size?: InputSize;
  label?: string;
  /** Its name where it has no label. */
  accessibilityLabel?: string;
  /**
   * Also makes the default text smaller, unless `textVariant` is given.
   */
  compact?: boolean;
  style?: StyleProp<ViewStyle>;
  textVariant?: TypographyVariant;
  /** Fills the width. */
  full?: boolean;
  editable?: boolean;
  error?: boolean;
  StartIcon?: IconDrawing;
  onChangeValue?: (seconds: number) => void;
  onBlur?: () => void;
}

/** A duration that is changed in a picker of minutes and seconds. */
export function DurationControl({
  value,
  step,
  min,
  max,
  durationFormat,
  size = '2xs',
  label,
  accessibilityLabel = label,
  compact = false,
  style,
  textVariant = compact ? 'dataxs' : 'subtitlem',
  full = true,
  editable = true,
  onChangeValue,
  onBlur,
  ...frame
}: DurationControlProps) {
  // Must stay above the early return, because hooks have to run in the same order on every render.
  const [open, setOpen] = useState(false);
  if (durationFormat !== DurationFormat.MinutesSeconds) return null;

  // Zero counts as a value and is shown as a duration; only null and undefined leave the field
  // empty.
  const hasValue = value != null;
  const duration = hasValue ? I18nService.formatDuration(value, durationFormats.minutesSeconds) : undefined;

  return (
    <>
      <BaseInput
        {...frame}
        size={size}
        style={[full && LayoutStyles.fullWidth, style]}
        disabled={!editable}
        startIconActive={hasValue}
        role="button"
        accessibilityLabel={[accessibilityLabel, duration].filter(Boolean).join(', ')}
        onPress={() => setOpen(true)}
      >
        <InputValue
          label={label}
          hasValue={hasValue}
          text={duration}
          size={size}
          variant={textVariant}
          compact={compact}
          afterIcon={!!frame.StartIcon}
        />
      </BaseInput>
      <TimePicker
        open={open}
        title={label}
        durationInSeconds={value ?? undefined}
        min={min}
        max={max}
        step={step}
        onConfirm={(seconds) => onChangeValue?.(seconds)}
        onClose={() => {
          // The picker closes only through this flag, so it is cleared even when the owner passes
          // no `onBlur`.
          setOpen(false);
          onBlur?.();
        }}
      />
    </>
  );
}
