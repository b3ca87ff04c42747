/*
 * Renders the short weekday names in the order I18nService gives them, each with an equal share of
 * the width, so that they line up with the day columns below.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/theme/Text';
import { I18nService } from '@/services/I18nService';

import { textStyles } from './textStyles';

/** The names of the weekdays, above the month list. */
export const CalendarWeekDays = memo(function CalendarWeekDays() {
  // Hidden from screen readers, as each DayButton has the name of its day in its own label.
  return (
    <View style={styles.row} aria-hidden>
      {I18nService.getWeekDays().map(({ isoWeekday, nameShort }) => (
        <Text key={isoWeekday} style={[textStyles.label, styles.name]}>
          {nameShort}
        </Text>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginBottom: 4 },
  name: { flex: 1, textAlign: 'center' },
});
