/*
 * Shows the given weekdays as a row of checkboxes. It keeps no state: a tap builds a new list in
 * which that one day is flipped and hands it to the caller, whose next list is what gets drawn.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check-big';
import Circle from 'lucide-react-native/icons/circle';
import { Pressable, StyleSheet, View } from 'react-native';

import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';

import type { AvailabilityDay } from './availabilityTimes';

export interface WeekdayStripProps {
  days: AvailabilityDay[];
  onChange: (days: AvailabilityDay[]) => void;
}

/** The week in one row, each day to be ticked. */
export function WeekdayStrip({ days, onChange }: WeekdayStripProps) {
  // Finds the day by identity, so it has to be an object out of the present list. The other days
  // keep their objects and their order, and neither the list nor the tapped day is changed in
  // place.
  const toggle = (day: AvailabilityDay) =>
    onChange(days.map((one) => (one === day ? { ...one, isSelected: !one.isSelected } : one)));

  return (
    <View style={styles.week}>
      {days.map((day) => {
        const Mark = day.isSelected ? CircleCheck : Circle;
        return (
          <Pressable
            key={day.isoWeekday}
            role="checkbox"
            aria-checked={day.isSelected}
            accessibilityLabel={day.name}
            onPress={() => toggle(day)}
            style={({ pressed }) => [styles.day, pressed && !day.isSelected && styles.pressed]}
          >
            <Mark size={28} color={day.isSelected ? Theme.text.primary : Theme.gray[4]} />
            <Typography variant="callout" numberOfLines={1}>
              {day.nameMin}
            </Typography>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  week: { flexDirection: 'row', paddingHorizontal: 8 },
  day: { flex: 1, alignItems: 'center', gap: 6, paddingVertical: 16 },
  pressed: { opacity: 0.2 },
});
