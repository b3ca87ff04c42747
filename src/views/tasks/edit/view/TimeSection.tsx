import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { DateTimePicker } from '@/components/inputs/DateTimePicker';
import { MultipleChoiceMenu } from '@/components/menus/MultipleChoiceMenu';
import { ComponentError } from '@/components/status/ComponentError';
import { Colors } from '@/components/theme/Colors';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import type { EditTaskFormState } from '../form/EditTaskFormState';
import { withEnd, withStart } from '../form/timeFrame';
import type { FreeSlots } from '../timeline/useFreeSlots';
import type { EditorActions } from './EditorActions';

interface TimeSectionProps {
  form: EditTaskFormState;
  /** Where the activity can start at certain times only. */
  freeSlots?: FreeSlots;
  /** It follows from the start. */
  isEndFixed: boolean;
  actions: EditorActions;
}

/** From when to when. */
export function TimeSection({
  form: { startTime, endTime },
  freeSlots,
  isEndFixed,
  actions,
}: TimeSectionProps) {
  const [picker, setPicker] = useState<'start' | 'end'>();
  const close = () => setPicker(undefined);
  const setStart = (start: Date) => actions.change(withStart(start));

  if (freeSlots && !freeSlots.isLoading && !freeSlots.slots)
    return <ComponentError text={t(texts.errorOccurredTryAgain)} onRetry={freeSlots.retry} />;
  if (freeSlots?.slots?.length === 0)
    return <Typography style={styles.noSlots}>{t(texts.noTimeSlots)}</Typography>;

  return (
    <View style={styles.halves}>
      <TimeButton
        label={t(texts.start)}
        time={startTime}
        onPress={freeSlots?.isLoading ? undefined : () => setPicker('start')}
      />
      <View style={styles.line} />
      <TimeButton
        label={t(texts.end)}
        time={endTime}
        onPress={isEndFixed ? undefined : () => setPicker('end')}
      />
      {freeSlots ? (
        <MultipleChoiceMenu
          open={picker === 'start'}
          variant="scrollable"
          centered
          title={t(texts.startTime)}
          value={startTime?.getTime()}
          items={(freeSlots.slots ?? []).map((slot) => ({
            value: slot.getTime(),
            label: I18nService.formatDate(slot, dateFormats.time),
          }))}
          onClose={close}
          onChange={(time) => setStart(new Date(time))}
        />
      ) : (
        <DateTimePicker
          key={picker}
          open={!!picker}
          mode="time"
          value={picker === 'end' ? endTime : startTime}
          title={t(picker === 'end' ? texts.endTime : texts.startTime)}
          onConfirm={(time) => {
            close();
            if (picker === 'end') actions.change(withEnd(time));
            else setStart(time);
          }}
          onCancel={close}
        />
      )}
    </View>
  );
}

function TimeButton({ label, time, onPress }: { label: string; time?: Date; onPress?: () => void }) {
  const text = I18nService.formatDate(time, dateFormats.time);
  return (
    <Pressable
      role="button"
      aria-label={`${label}, ${text}`}
      aria-disabled={!onPress}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.half, pressed && styles.pressed]}
    >
      <Typography color="textSecondary">{label}</Typography>
      <Typography variant="subtitlem" color={onPress ? 'textPrimary' : 'textSecondary'}>
        {text}
      </Typography>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  halves: { flexDirection: 'row', minHeight: 64 },
  half: {
    flex: 1,
    flexDirection: 'row',
    // Beside a long label the time takes a line of its own
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-between',
    gap: 4,
    paddingHorizontal: 16,
  },
  pressed: { backgroundColor: Colors.listItemPressedBackground },
  line: { width: 1, marginVertical: 16, backgroundColor: Colors.listItemSeparator },
  noSlots: { padding: 16, color: Colors.availabilitiesErrorText },
});
