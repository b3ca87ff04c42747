/*
 * Lets the user set a number of seconds and start a timer with it. The minus and plus buttons, the
 * duration control and the presets all write through setDuration, and the shown duration is
 * derived from that pick and the default of the moment. Starting forgets the pick and hands the
 * seconds to onStart; closing the sheet is left to the owner.
 */
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { DurationControl } from '@/components/inputs/DurationControl';
import { BottomModal } from '@/components/sheets/BottomModal';
import { Tag } from '@/components/status/Tag';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { DurationFormat } from '@/services/domain/training';
import { I18nService, t } from '@/services/I18nService';

/**
 * In seconds. They have to lie within the range below, as a tapped preset is taken over without
 * being clamped.
 */
const presets = [10, 15, 20, 30, 45, 60];
/**
 * In seconds, up to one hour. The duration control and the two buttons beside it share these
 * limits, so neither can go where the other cannot; the lower one keeps 0 from being chosen.
 */
const range = { min: 1, max: 3600, step: 1 };

interface TimerSheetProps {
  open: boolean;
  /**
   * In seconds. It is also what a pick is compared with, so a new default brings its own value on
   * screen.
   */
  defaultDuration: number;
  onClose: () => void;
  onStart: (seconds: number) => void;
}

export function TimerSheet({ open, defaultDuration, onClose, onStart }: TimerSheetProps) {
  /** Holds until another exercise comes on screen, or a run has started. */
  const [picked, setPicked] = useState<{ insteadOf: number; seconds: number }>();
  // With a default of 60 and 45 picked, the pick is { insteadOf: 60, seconds: 45 } and 45 is
  // shown. Once the default becomes 90, the two no longer match and 90 is shown, without an effect
  // that would have to reset anything.
  const duration = picked?.insteadOf === defaultDuration ? picked.seconds : defaultDuration;
  // The default is stored with the choice, since the line above could not tell otherwise what the
  // choice was made against.
  const setDuration = (seconds: number) => setPicked({ insteadOf: defaultDuration, seconds });
  return (
    <BottomModal
      open={open}
      title={t(texts.setTimer)}
      onClose={onClose}
      FixedContent={
        <Button
          text={t(texts.startAction)}
          variant="contained"
          color="primary"
          onPress={() => {
            // The duration was fixed when this render began, so onStart still gets the picked
            // seconds although the pick is dropped first.
            setPicked(undefined);
            onStart(duration);
          }}
        />
      }
    >
      <View style={styles.duration}>
        <IconButton
          Icon={Minus}
          accessibilityLabel={t(texts.decrease)}
          color="secondary"
          onPress={() => setDuration(Math.max(duration - 1, range.min))}
        />
        <DurationControl
          {...range}
          compact
          size="s"
          full={false}
          accessibilityLabel={t(texts.timer)}
          value={duration}
          durationFormat={DurationFormat.MinutesSeconds}
          style={LayoutStyles.fullflex}
          onChangeValue={setDuration}
        />
        <IconButton
          Icon={Plus}
          accessibilityLabel={t(texts.increase)}
          color="secondary"
          onPress={() => setDuration(Math.min(duration + 1, range.max))}
        />
      </View>
      <View style={styles.presets}>
        {presets.map((seconds) => (
          <Tag
            key={seconds}
            text={I18nService.formatDuration(seconds)}
            size="m"
            color={seconds === duration ? 'highlight' : 'default'}
            style={styles.preset}
            onPress={() => setDuration(seconds)}
          />
        ))}
      </View>
    </BottomModal>
  );
}

/**
 * With a basis of 30% three presets fit in a row, as four would need 120%. They grow to fill it,
 * so the six of them form two even rows.
 */
const styles = StyleSheet.create({
  duration: { flexDirection: 'row', gap: 8 },
  presets: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 16, paddingBottom: 24 },
  preset: { flexGrow: 1, flexBasis: '30%', height: 48, borderRadius: Theme.borderRadius },
});
