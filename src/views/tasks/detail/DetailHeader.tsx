/*
 * Draws the top of an activity's page: a coloured bar with name and time, and below it the box for
 * done beside the description of who is assigned. Nothing is kept here; a tap on the box calls
 * onDoneChange, and the mark moves when a changed activity comes in.
 */
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { DoneMark } from '@/components/status/DoneMark';
import { Tag } from '@/components/status/Tag';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { defaultActivityColor } from '@/services/domain/tasks';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

import { type ShownActivity, isOverdue } from './ShownActivity';

interface DetailHeaderProps {
  activity: ShownActivity;
  onDoneChange: () => void;
}

/** What there is to do, when, by whom, and whether it is done. */
export function DetailHeader({ activity, onDoneChange }: DetailHeaderProps) {
  // A missing or empty colour falls back to the default one, so the bar is always drawn. The box
  // is announced as a checkbox with its state, which screen readers and the tests rely on.
  const { name, color, done, assignedToDescription } = activity;
  return (
    <View style={LayoutStyles.backgroundPaper}>
      <View style={styles.what}>
        <View style={[styles.bar, { backgroundColor: color || defaultActivityColor }]} />
        <View style={styles.texts}>
          <Typography variant="titleblacks" numberOfLines={2}>
            {name}
          </Typography>
          <When activity={activity} />
        </View>
      </View>
      <View style={styles.bottom}>
        <ButtonBase
          role="checkbox"
          aria-checked={done}
          accessibilityLabel={t(texts.activityDone)}
          disableOverlay
          disableScale={done}
          onPress={onDoneChange}
          style={styles.toggle}
        >
          <DoneMark done={done} />
          <Typography variant="subtitles" uppercase>
            {t(texts.activityDone)}
          </Typography>
        </ButtonBase>
        <Typography variant="subtitles" color="textSecondary" numberOfLines={2} style={styles.assignee}>
          {assignedToDescription}
        </Typography>
      </View>
    </View>
  );
}

/**
 * Times appear only when both start and end are known, as in "21:00 - 22:00", followed by the dot
 * and the day. The dot belongs to the same condition, so an activity without times shows the day
 * alone with no stray separator.
 */
function When({ activity }: { activity: ShownActivity }) {
  const { dueDate, startTime, endTime } = activity;
  // The check is handed over as a function, so that useNow evaluates it and the label doesn't
  // depend on a value worked out here.
  const showsOverdue = useNow(() => isOverdue(activity));
  return (
    <View style={styles.when}>
      <View style={styles.dayAndTimes}>
        {startTime && endTime && (
          <>
            <Typography variant="subtitles">
              {[startTime, endTime].map((time) => I18nService.formatDate(time, dateFormats.time)).join(' - ')}
            </Typography>
            <View style={[CommonStyles.dotSeparator, CommonStyles.dotSeparatorDark]} />
          </>
        )}
        <Typography variant="subtitles" color="textSecondary" numberOfLines={1}>
          {I18nService.formatDateWithDayName(dueDate)}
        </Typography>
      </View>
      {showsOverdue && <Tag text={t(texts.overdue)} color="error" />}
    </View>
  );
}

/**
 * The bar's radius is half its width, which rounds its ends, and as an item of a row it grows with
 * the texts beside it. The assignee takes the width that the box leaves and is aligned to the
 * right. Wrapping in the row of the day and times lets a narrow screen move the overdue label
 * below instead of cutting it off.
 */
const styles = StyleSheet.create({
  what: { flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  bar: { width: 5, minHeight: 50, borderRadius: 2.5 },
  texts: { flex: 1, justifyContent: 'center', gap: 6 },
  when: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  /** Where the day has no room beside the times, it stands below. */
  dayAndTimes: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    rowGap: 4,
    minHeight: 24,
    maxWidth: '100%',
  },
  bottom: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 56, paddingRight: 16 },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 16 },
  assignee: { flex: 1, textAlign: 'right' },
});
