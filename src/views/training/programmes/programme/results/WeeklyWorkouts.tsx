/*
 * Draws the number of workouts per week as a row of bars, scaled to the busiest week. It expects
 * the weeks in order, oldest first, because the caption on the left is taken from the first one
 * and the right end is labelled as today.
 */
import { StyleSheet, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import type { Week } from './countByWeek';

/**
 * What the highest bar has on top of the 4 that every bar gets, so it is 76 tall.
 */
const BAR_HEIGHT = 72;

/** How steadily a member trains: a bar for each of the last weeks. */
export function WeeklyWorkouts({ weeks }: { weeks: Week[] }) {
  // The 1 prevents a division by zero when no week has a workout or the list is empty. Counts of
  // 0, 1, 0 and 2 give heights of 4, 40, 4 and 76.
  const most = Math.max(1, ...weeks.map(({ count }) => count));
  const title = t(texts.workoutsPerWeek);
  return (
    <View
      role="img"
      accessibilityLabel={`${title}: ${weeks.map(({ count }) => count).join(', ')}`}
      style={[LayoutStyles.backgroundPaper, LayoutStyles.roundedLarge, styles.panel]}
    >
      <Typography variant="subtitlem">{title}</Typography>
      <View style={styles.weeks}>
        {weeks.map(({ start, count }) => (
          <View key={Number(start)} style={styles.week}>
            <Typography variant="dataxxs" color={count ? 'textPrimary' : 'textSecondary'}>
              {count}
            </Typography>
            <View style={[styles.bar, { height: 4 + (count / most) * BAR_HEIGHT }, !count && styles.none]} />
          </View>
        ))}
      </View>
      <View style={[LayoutStyles.inline, LayoutStyles.justifyBetween]}>
        <Typography variant="caption" color="textSecondary">
          {I18nService.formatDate(weeks[0]?.start, dateFormats.dateWithMonthNameShort)}
        </Typography>
        <Typography variant="caption" color="textSecondary">
          {t(texts.today)}
        </Typography>
      </View>
    </View>
  );
}

/**
 * `flex-end` puts all bars on one base line; `none` greys the stub of a week without workouts.
 */
const styles = StyleSheet.create({
  panel: { gap: 12, padding: 16 },
  weeks: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  week: { flex: 1, alignItems: 'center', gap: 4 },
  bar: { alignSelf: 'stretch', borderRadius: 4, backgroundColor: Theme.primary.main },
  none: { backgroundColor: Theme.gray[3] },
});
