/*
 * Draws one day as a strip that scrolls sideways, in layers: availability, events, half hours, the
 * time frame, and on top a transparent surface that takes the taps. Places and widths come from
 * `timelineRules`, where one point is one minute. When the frame moves, an effect scrolls the
 * strip to it. A tap goes the other way: its place becomes a time, which is handed to
 * `onTimeSelected`.
 */
import { memo, useEffect, useRef, useState } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { CircularLoader } from '@/components/status/CircularLoader';
import { color } from '@/components/theme/color';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { type CalendarItem, eventTypes } from '@/services/domain/tasks';

import { HalfHours } from './HalfHours';
import { getOffsetToShow, getTouchedTime, getWidth, getX, type Range, STRIP_WIDTH } from './timelineRules';

interface TasksTimelineProps {
  date: Date;
  /**
   * Those without a start or an end are not drawn.
   */
  events: CalendarItem[];
  /** When the staff member can be had; none: they don't plan their time. */
  availability?: Range[];
  /**
   * The frame is drawn only when both times are there.
   */
  startTime?: Date;
  endTime?: Date;
  /** The time frame is in somebody's way. */
  hasConflict: boolean;
  isLoading: boolean;
  /** Something of the day could not be had: what looks free may be taken. */
  isIncomplete: boolean;
  /** Without it the time can't be chosen here. */
  onTimeSelected?: (start: Date) => void;
}

/**
 * From 10:00 to 11:30 gives left 615, which is 600 minutes and the margin of 15, and width 90.
 */
const placeOf = (range: Range) => ({ left: getX(range.start), width: getWidth(range) });

/** The day of a staff member as a strip, with the time frame of the activity on it. */
export const TasksTimeline = memo(function TasksTimeline({
  date,
  events,
  availability,
  startTime,
  endTime,
  hasConflict,
  isLoading,
  isIncomplete,
  onTimeSelected,
}: TasksTimelineProps) {
  const strip = useRef<ScrollView>(null);
  // Filled when a press begins and read when it ends. Nothing on screen depends on it, so a ref
  // spares a render.
  const touched = useRef<Date>(undefined);
  const { width: windowWidth } = useWindowDimensions();
  const frame = startTime && endTime && { start: startTime, end: endTime };
  // A plain number, so the effect below compares it by value: new `Date` objects for the same
  // times don't scroll the strip again.
  const offset = frame && getOffsetToShow(frame, windowWidth);
  // The first one alone: phones would jump to each new `contentOffset`
  const [firstOffset] = useState({ x: offset ?? 0, y: 0 });

  // Without a frame the strip stays where the user has left it.
  useEffect(() => {
    if (offset !== undefined) strip.current?.scrollTo({ x: offset, animated: true });
  }, [offset]);

  // The order of the children is their order in depth. The white bands of availability must come
  // after the pattern that covers the whole strip, and the `Pressable` must come last to get the
  // taps. An empty `availability` still draws the pattern, so the whole day looks unavailable;
  // undefined leaves it out.
  return (
    <View collapsable={false} style={isIncomplete && styles.incomplete}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentOffset={firstOffset}
        style={styles.strip}
        contentContainerStyle={styles.content}
      >
        {availability && (
          <Image
            source={require('@/assets/images/unavailability.png')}
            resizeMode="repeat"
            style={[styles.band, styles.unavailable]}
          />
        )}
        {availability?.map((range) => (
          <View key={range.start.getTime()} style={[styles.band, styles.available, placeOf(range)]} />
        ))}
        {events.map((event) => (
          <Event key={`${event.type} ${event.id}`} event={event} />
        ))}
        <HalfHours />
        {frame && !isLoading && (
          <View
            style={[
              styles.frame,
              placeOf(frame),
              { borderColor: hasConflict ? Colors.alert : Theme.text.primary },
            ]}
          />
        )}
        <Pressable
          testID="half hours"
          accessible={false}
          tabIndex={-1}
          disabled={!onTimeSelected}
          // `onPress` doesn't say where the strip was tapped
          onPressIn={({ nativeEvent }) => {
            // `locationX` counts from the left of the `Pressable`, which fills the content, so it
            // is on the same scale as `getX`: 560 falls into the half hour from 9:00. A tap at the
            // margin stores undefined, which also clears an earlier time, and `onPress` then does
            // nothing.
            touched.current = getTouchedTime(date, nativeEvent.locationX);
          }}
          onPress={() => touched.current && onTimeSelected?.(touched.current)}
          style={LayoutStyles.absoluteFull}
        />
      </ScrollView>
      {isLoading && (
        <View style={styles.loader}>
          <CircularLoader />
        </View>
      )}
    </View>
  );
});

/**
 * One event as a coloured band. Events may overlap, and the see-through fill made from their own
 * colour lets both be seen.
 */
function Event({ event }: { event: CalendarItem }) {
  const { startTime, endTime, type } = event;
  if (!startTime || !endTime) return null;
  // Events of this type are paler and get a border, which sets them apart from the activities.
  const isOfPhone = type === eventTypes.calendarEvent;
  const fill = event.color ? color(event.color, isOfPhone ? 0.3 : 0.4) : Colors.calendarEventBackground;
  return (
    <View
      style={[
        styles.band,
        placeOf({ start: startTime, end: endTime }),
        { backgroundColor: fill },
        isOfPhone && styles.ofPhone,
      ]}
    />
  );
}

/**
 * The frame is 74 high from the top and the bands 70 from 2 down, so its border of 2 runs just
 * around them. The strip's 95 leave room for the hour labels, which start at 78. The loader takes
 * no touches, so the strip can be scrolled while it loads.
 */
const styles = StyleSheet.create({
  incomplete: { opacity: 0.3 },
  strip: { height: 95 },
  content: { width: STRIP_WIDTH },
  band: { position: 'absolute', top: 2, height: 70 },
  unavailable: { width: STRIP_WIDTH, backgroundColor: Colors.backgroundLight },
  available: { backgroundColor: Colors.backgroundWhite },
  ofPhone: { borderWidth: 1, borderColor: Colors.nativeCalendarEventBorder },
  frame: { position: 'absolute', top: 0, height: 74, borderWidth: 2, borderRadius: 2 },
  loader: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 70,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
