/*
 * Writes the event's name and, if there is one, its subtitle after a dash. The name is nested in
 * the outer text, so both wrap and are cut off as one within `numberOfLines`.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, type TextStyle, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { Text } from '@/components/theme/Text';
import type { CalendarDisplayEvent } from '@/services/agenda/calendarDayEvents';

interface EventTextProps {
  event: CalendarDisplayEvent;
  titleStyle: TextStyle;
  subtitleStyle: TextStyle;
  numberOfLines?: number;
}

/** What takes place, and with whom. */
export function EventText({ event, titleStyle, subtitleStyle, numberOfLines = 1 }: EventTextProps) {
  // "Yoga" with the subtitle "Room 2" reads "Yoga - Room 2"; once done, only "Yoga" is struck
  // through. The text may shrink and the check mark may not, so a long name leaves the mark whole.
  return (
    <View style={styles.row}>
      {event.done && <Check size={14} strokeWidth={3} color={Colors.primary} style={styles.done} />}
      <Text numberOfLines={numberOfLines} style={[subtitleStyle, styles.text]}>
        <Text style={[titleStyle, event.done && styles.doneTitle]}>{event.name}</Text>
        {!!event.subtitle && ` - ${event.subtitle}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexShrink: 1 },
  done: { flexShrink: 0, marginTop: 2, marginRight: 2 },
  doneTitle: { textDecorationLine: 'line-through' },
  text: { flexShrink: 1 },
});
