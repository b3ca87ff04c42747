import { type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Text } from '@/components/theme/Text';
import { DateUtils } from '@/services/DateUtils';
import { dateFormats, I18nService } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

import type { DateGrid } from './dateGrid';
import { textStyles } from './textStyles';

/** What both pickers need to know to draw a day. */
export interface PickerDates extends Pick<DateGrid, 'firstSelectableDate' | 'lastSelectableDate'> {
  selectedDate: Date;
}

interface DayButtonProps extends PickerDates {
  date: Date;
  onPress: () => void;
  /** Of another month than the one shown. */
  isDimmed?: boolean;
  /** Above the number. */
  label?: string;
  /** At the foot of the selected day, which rises to make room for it; then today has no mark of its own. */
  selectedMark?: ReactNode;
}

/** One day of a picker. Days that can't be chosen leave their place empty. */
export function DayButton({
  date,
  selectedDate,
  firstSelectableDate,
  lastSelectableDate,
  onPress,
  isDimmed = false,
  label,
  selectedMark,
}: DayButtonProps) {
  const isToday = useNow(() => DateUtils.isToday(date));
  if (date < firstSelectableDate || date > lastSelectableDate) return <View style={LayoutStyles.fullflex} />;

  const isSelected = DateUtils.countDays(date, selectedDate) === 0;
  const isMarked = isSelected && !!selectedMark;
  const ink = isSelected ? Colors.primary : Colors.secondary;
  const name = `${I18nService.formatDate(date, dateFormats.dayName)} ${I18nService.formatDate(date, dateFormats.dateWithMonthName)}`;
  return (
    <Pressable
      role="radio"
      aria-label={name}
      aria-checked={isSelected}
      onPress={onPress}
      style={[
        LayoutStyles.fullflex,
        LayoutStyles.contentCenter,
        isDimmed && styles.dimmed,
        isMarked && styles.raised,
      ]}
    >
      {!!label && <Text style={[textStyles.label, { color: ink }]}>{label}</Text>}
      <Text style={[textStyles.normalBold, { color: ink }]}>
        {I18nService.formatDate(date, dateFormats.dayOfMonth)}
      </Text>
      <View style={styles.mark}>
        {isToday && !isMarked && <View style={[styles.today, { backgroundColor: ink }]} />}
      </View>
      {isMarked && selectedMark}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  dimmed: { opacity: 0.5 },
  /** Room for the mark below. The content is centred, so it rises by half of this. */
  raised: { paddingBottom: 8 },
  mark: { height: 13 },
  today: { width: 20, height: 1 },
});
