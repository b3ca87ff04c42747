/*
 * Draws the days of one week side by side and reports a tap as an index over the whole range of
 * weeks. The third day of the second week gives 1 * 7 + 2 = 9, which is right only while every
 * week holds seven dates.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { Colors } from '@/components/theme/older/Colors';
import { dateFormats, I18nService } from '@/services/I18nService';

import { DayButton, type PickerDates } from './DayButton';

interface CalendarWeekProps extends PickerDates {
  week: Date[];
  weekIndex: number;
  onDaySelected: (index: number) => void;
}

/** One page of the week strip. */
export function CalendarWeek({ week, weekIndex, onDaySelected, ...dates }: CalendarWeekProps) {
  return (
    <View role="radiogroup" style={styles.row}>
      {week.map((date, position) => (
        <DayButton
          {...dates}
          key={position}
          date={date}
          label={I18nService.formatDate(date, dateFormats.dayOfWeekNameShort)}
          selectedMark={<Pointer />}
          onPress={() => onDaySelected(weekIndex * 7 + position)}
        />
      ))}
    </View>
  );
}

/** The small triangle under the selected day, which points to its hours below. */
function Pointer() {
  // The path climbs from the lower left to the middle of the top and falls to the lower right.
  // Being absolute, the triangle takes no room in the button's centred column.
  return (
    <Svg width={16} height={6} viewBox="0 0 16 6" style={styles.pointer}>
      <Path d="M0 6L8 0l8 6z" fill={Colors.white} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 50 },
  pointer: { position: 'absolute', bottom: 0 },
});
