/*
 * Draws the events that have no place among the hours as a strip with a label on the left and a
 * list on the right that scrolls by itself. The label takes the width of the hour column, so the
 * list lines up with the events below. A pressed row hands its event to the parent; nothing is
 * kept or opened here.
 */
import Lock from 'lucide-react-native/icons/lock';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { verticalScroll } from '@/components/page/Pager';
import { Colors } from '@/components/theme/older/Colors';
import { Text } from '@/components/theme/Text';
import { texts } from '@/i18n/texts';
import type { CalendarDisplayEvent } from '@/services/agenda/calendarDayEvents';
import { defaultActivityColor, eventTypes } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';

import { getLabelColumnWidth } from './dayGeometry';
import { EventText } from './EventText';
import { getEventLabel } from './eventTexts';
import { textStyles } from './textStyles';

interface AllDayEventsProps {
  /**
   * Drawn in the given order. Type and id together form the React key, so two types may share an
   * id, but the same pair must not occur twice.
   */
  events: CalendarDisplayEvent[];
  /**
   * Receives the whole event, since its type decides how it is opened.
   */
  onEventSelected: (event: CalendarDisplayEvent) => void;
}

/** Stays above the hours while they scroll. */
export function AllDayEvents({ events, onEventSelected }: AllDayEventsProps) {
  // An empty list would still draw the label, so CalendarDay leaves the strip out then.
  return (
    <View style={styles.strip}>
      <Text style={[textStyles.label, styles.label, { width: getLabelColumnWidth() }]}>
        {t(texts.allDay)}
      </Text>
      <ScrollView style={verticalScroll} nestedScrollEnabled>
        {events.map((event) => (
          <Pressable
            key={`${event.type} ${event.id}`}
            role="button"
            aria-label={getEventLabel(event)}
            onPress={() => onEventSelected(event)}
            style={({ pressed }) => [styles.event, pressed && styles.pressed]}
          >
            <View style={[styles.dot, { backgroundColor: event.color ?? defaultActivityColor }]} />
            <EventText
              event={event}
              titleStyle={textStyles.normalBold}
              subtitleStyle={textStyles.normal}
              numberOfLines={2}
            />
            {event.type === eventTypes.calendarEvent && (
              <Lock size={16} color={Colors.primary} style={styles.lock} />
            )}
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * `maxHeight` lets a short list take just the height it needs, while a longer one scrolls inside
 * the strip instead of pushing the hours down.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    maxHeight: 62.5,
    backgroundColor: Colors.info,
    borderBottomWidth: 1,
    borderBottomColor: Colors.listItemSeparator,
  },
  label: { paddingTop: 6, paddingRight: 8, textAlign: 'right' },
  // The dot stands beside the first line of the text, which may have two
  event: { flexDirection: 'row', gap: 6, paddingVertical: 3.5, paddingRight: 16 },
  pressed: { opacity: 0.6 },
  dot: { width: 10, height: 10, marginTop: 4, borderRadius: 5 },
  lock: { marginTop: 1 },
});
