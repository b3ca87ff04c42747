/*
 * Judges the time frame of an activity against the day of its staff member and shows the outcome
 * twice: as a strip with the frame on it, and as warnings below. Two checks run side by side, one
 * against the periods that fit the activity and one against the events of the day. Either of them
 * turns the frame to the alert colour, and each has its own text. A tap on the strip travels back
 * through `change` as a new start, and the next render judges the form again.
 */
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { ComponentError } from '@/components/status/ComponentError';
import { Colors } from '@/components/theme/older/Colors';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { type ActivityForm, isStaffScheduled } from '../form/ActivityForm';
import { withStart } from '../form/timeFrame';
import type { EditorActions } from '../view/EditorActions';
import { TasksTimeline } from './TasksTimeline';
import { getFittingAvailability, isAvailable, isTaken, toRange } from './timelineRules';
import type { DayTimeline } from './useDayTimeline';

interface DaySectionProps {
  form: ActivityForm;
  day: DayTimeline;
  /** The id of the edited activity, which is no conflict with itself. */
  editedId?: string;
  /** The service has no free time that day: then there is no time frame to judge. */
  hasNoSlots: boolean;
  change: EditorActions['change'];
}

/** Whether the hour is free: the day of whoever the activity is assigned to, and what the time frame collides with. */
export function DaySection({ form, day, editedId, hasNoSlots, change }: DaySectionProps) {
  const { activityType, operator, liveEvent, date, startTime, endTime } = form;
  const { periods, isPlanned } = day.availability ?? {};
  // While `periods` is undefined the result is undefined too, and nothing is judged. An empty list
  // is different: any time frame then lies outside. The memo keeps the same array between renders,
  // which `TasksTimeline` needs to skip its own.
  const availability = useMemo(
    () =>
      periods &&
      getFittingAvailability({ activityType, operator, liveEvent }, periods).map((period) =>
        toRange(date, period),
      ),
    [periods, activityType, operator, liveEvent, date],
  );
  const selectTime = useMemo(() => (start: Date) => change(withStart(start)), [change]);

  // False or undefined unless both times are set, so a half-filled form gets no warning.
  const frame = !hasNoSlots && startTime && endTime && { start: startTime, end: endTime };
  // With periods from 9:00 to 12:00, a frame from 11:30 to 13:00 is outside. `isPlanned` plays no
  // part here; it decides only whether the strip draws the periods.
  const isOutside = !!frame && !!availability && !isAvailable(frame, availability);
  const hasConflict = !!frame && isTaken(frame, day.events, editedId);

  return (
    <>
      {day.failure !== undefined && (
        <ComponentError text={day.failure} onRetry={day.retry} retrying={day.isRetrying} />
      )}
      <TasksTimeline
        date={date}
        events={day.events}
        availability={isPlanned ? availability : undefined}
        startTime={hasNoSlots ? undefined : startTime}
        endTime={endTime}
        hasConflict={isOutside || hasConflict}
        isLoading={day.isLoading}
        isIncomplete={day.failure !== undefined}
        onTimeSelected={isStaffScheduled(activityType) ? undefined : selectTime}
      />
      <View style={styles.warnings}>
        {(isOutside || hasConflict) && <TriangleAlert size={24} color={Colors.alert} />}
        <View role="alert" style={styles.texts}>
          {isOutside && <Warning text={t(texts.outsideAvailability)} />}
          {hasConflict && <Warning text={t(texts.conflictsWithOtherActivity)} />}
        </View>
      </View>
    </>
  );
}

const Warning = ({ text }: { text: string }) => (
  <Typography variant="caption" style={[severalLines, styles.warning]}>
    {text}
  </Typography>
);

const styles = StyleSheet.create({
  /** As high without a warning as with one, so that nothing below jumps. */
  warnings: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingBottom: 8,
  },
  texts: { flex: 1 },
  warning: { color: Colors.alert },
});
