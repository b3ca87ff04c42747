/*
 * Draws one month as a grid of days, with wheels for month and year above it. The month on view is
 * local state, so turning the wheels only browses; the chosen date belongs to the owner and
 * changes when a day is pressed. Each render works the grid out anew from the month on view, the
 * limits and `value`.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { atTimeOf } from '@/services/activityTimes';
import { DateUtils } from '@/services/DateUtils';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';
import type { DateTimeWheelProps } from './DateTimeWheel';
import { WheelPicker } from './WheelPicker';

/**
 * How far the year wheel reaches from the current year on a side without a limit.
 */
const YEARS_AROUND = 100;
/**
 * Six full weeks. A month of 31 days that starts in the last column needs 6 + 31 = 37 cells, more
 * than five weeks hold.
 */
const DAYS_IN_GRID = 42;

/**
 * Both ends are included, so `range(0, 11)` gives the twelve months.
 */
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

/** The days of one month to choose from, under its name and year. */
export function MonthCalendar({
  value,
  minimumDate,
  maximumDate,
  onChange,
}: Pick<DateTimeWheelProps, 'value' | 'minimumDate' | 'maximumDate' | 'onChange'>) {
  // Taken from `value` on mount only; a later change of `value` moves the mark but not the month
  // on view.
  const [shown, setShown] = useState({ month: value.getMonth(), year: value.getFullYear() });
  const first = new Date(shown.year, shown.month);
  const firstInGrid = I18nService.getStartUnitDate(first, 'week');
  const thisYear = new Date().getFullYear();

  // Days of the neighbouring months fill the grid's edges and are ruled out here. The limits
  // compare whole days, so a minimum of 14 July at noon still allows 14 July.
  const canChoose = (day: Date) =>
    day.getMonth() === shown.month &&
    !(minimumDate && DateUtils.countDays(minimumDate, day) < 0) &&
    !(maximumDate && DateUtils.countDays(day, maximumDate) < 0);
  /** The time of day stays. */
  const choose = (day: Date) => onChange(atTimeOf(day, value));

  return (
    <View style={styles.page}>
      <View style={styles.heads}>
        <WheelPicker
          label={t(texts.month)}
          value={shown.month}
          items={range(0, 11).map((month) => ({
            value: month,
            label: I18nService.formatDate(new Date(shown.year, month), dateFormats.monthName),
          }))}
          onChange={(month) => setShown({ ...shown, month })}
          style={styles.head}
        />
        <WheelPicker
          label={t(texts.year)}
          value={shown.year}
          items={range(
            minimumDate?.getFullYear() ?? thisYear - YEARS_AROUND,
            maximumDate?.getFullYear() ?? thisYear + YEARS_AROUND,
          ).map((year) => ({ value: year, label: String(year) }))}
          onChange={(year) => setShown({ ...shown, year })}
          style={styles.head}
        />
      </View>
      <View role="radiogroup" style={styles.grid}>
        {I18nService.getWeekDays().map(({ isoWeekday, nameMin }) => (
          <Typography
            key={isoWeekday}
            variant="caption"
            color="textSecondary"
            center
            aria-hidden
            style={styles.weekday}
          >
            {nameMin}
          </Typography>
        ))}
        {range(0, DAYS_IN_GRID - 1).map((index) => {
          // In July 2026, with weeks starting on Monday, index 0 is 29 June and index 2 is 1 July.
          const day = I18nService.dateAdd(firstInGrid, 'days', index);
          const isChosen = DateUtils.countDays(day, value) === 0;
          // An empty cell of the same size keeps the following days under their weekdays.
          if (!canChoose(day)) return <View key={index} style={styles.day} />;
          return (
            <Pressable
              key={index}
              role="radio"
              aria-checked={isChosen}
              aria-label={I18nService.formatDate(day, dateFormats.dateWithMonthName)}
              onPress={() => choose(day)}
              style={[styles.day, isChosen && styles.chosen]}
            >
              <Typography variant="subtitlem" color={isChosen ? 'contrast' : 'textPrimary'}>
                {day.getDate()}
              </Typography>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: 16, gap: 12 },
  heads: { flexDirection: 'row', gap: 8 },
  head: { flex: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  weekday: { width: `${100 / 7}%`, paddingVertical: 4 },
  day: { width: `${100 / 7}%`, height: 44, alignItems: 'center', justifyContent: 'center' },
  chosen: { borderRadius: Theme.borderRadius, backgroundColor: Theme.text.primary },
});
