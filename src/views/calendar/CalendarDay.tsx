/*
 * Draws one page of the calendar: an error on top if the day is unknown, the all-day strip, and
 * below it the scrolling hours. Inside the hours, layers of the same height lie on one another,
 * and `dayGeometry` translates between times and heights for them. The pages share a `scroll`
 * object: the visible page reports its offset to it, and every page registers its scroller there.
 * Touches leave through callbacks, either as an event or as a time.
 */
import { useLayoutEffect, useRef } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { RefreshControl } from '@/components/lists/RefreshControl';
import { ComponentError } from '@/components/status/ComponentError';
import { verticalScroll } from '@/components/page/Pager';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { CalendarDayEvents, CalendarDisplayEvent } from '@/services/agenda/calendarDayEvents';
import { DateUtils } from '@/services/DateUtils';
import type { StaffAvailabilityItem } from '@/services/domain/calendar';
import { t } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

import { AllDayEvents } from './AllDayEvents';
import { DayEvents } from './DayEvents';
import { getBand, getTouchedTime, GRID_HEIGHT } from './dayGeometry';
import { HourLines } from './HourLines';
import { NowLine } from './NowLine';
import type { SharedScroll } from './SharedScroll';

interface CalendarDayProps {
  day: Date;
  /**
   * Missing until something has been loaded; the hours are drawn without events then.
   */
  events?: CalendarDayEvents;
  /** What takes place could not be loaded. */
  isUnknown: boolean;
  /**
   * Missing means not known, and nothing is marked. An empty list means no availability, so the
   * whole day can be marked.
   */
  availability?: StaffAvailabilityItem[];
  /** Once it is known, what lies outside the availability is marked. */
  showAvailabilities: boolean;
  calendarWidth: number;
  /** The other pages only follow this one's hours. */
  isShown: boolean;
  /**
   * Must be the same object for all pages, or they would not keep to the same hours.
   */
  scroll: SharedScroll;
  refreshing: boolean;
  onRefresh: () => void;
  onTimeSelected: (time: Date) => void;
  onEventSelected: (event: CalendarDisplayEvent) => void;
}

/** The hours of one day with what takes place in them. */
export function CalendarDay({
  day,
  events,
  isUnknown,
  availability,
  showAvailabilities,
  calendarWidth,
  isShown,
  scroll,
  refreshing,
  onRefresh,
  onTimeSelected,
  onEventSelected,
}: CalendarDayProps) {
  const hours = useRef<ScrollView>(null);
  // A layout effect runs before the page is painted, so the scroller is registered by the time it
  // can be seen. What `add` returns serves React as the cleanup.
  useLayoutEffect(() => (hours.current ? scroll.add(hours.current) : undefined), [scroll]);

  // Carries the time from `onPressIn` to `onPress`. A ref is enough, as nothing on screen depends
  // on it.
  const touched = useRef<Date>(undefined);
  // Asked through `useNow` and not just once, so a page left open past midnight can lose or gain
  // its line of the current time.
  const isToday = useNow(() => DateUtils.isToday(day));

  // The order inside the grid is the order of the layers. The touch area lies above the
  // availability but below the events, so a press on an event reaches the event and one beside it
  // reaches the free time.
  return (
    <View style={LayoutStyles.fullflex}>
      {isUnknown && (
        <ComponentError text={t(texts.errorOccurredTryAgain)} onRetry={onRefresh} retrying={refreshing} />
      )}
      {!!events?.allDay.length && <AllDayEvents events={events.allDay} onEventSelected={onEventSelected} />}
      <ScrollView
        ref={hours}
        style={verticalScroll}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => isShown && scroll.note(nativeEvent.contentOffset.y)}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      >
        <View collapsable={false} style={[styles.grid, isUnknown && styles.unknown]}>
          {availability && showAvailabilities && (
            <Image
              source={require('@/assets/images/unavailability.png')}
              resizeMode="repeat"
              style={styles.unavailability}
            />
          )}
          {availability?.map((period, index) => (
            <View key={index} style={[styles.available, getBand(period)]} />
          ))}
          <Pressable
            testID="free time"
            accessible={false}
            tabIndex={-1}
            onPressIn={({ nativeEvent }) => {
              // The area fills the grid, so `locationY` counts from the top of the day however far
              // the hours are scrolled: 95 gives 01:30 of `day`.
              touched.current = getTouchedTime(day, nativeEvent.locationY);
            }}
            onPress={() => touched.current && onTimeSelected(touched.current)}
            style={LayoutStyles.absoluteFull}
          />
          <HourLines isToday={isToday} />
          {isToday && <NowLine />}
          {events && (
            <DayEvents
              rows={events.timeFrame}
              calendarWidth={calendarWidth}
              onEventSelected={onEventSelected}
            />
          )}
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * The padding belongs to the scrolled content and not to the grid, so it leaves room above the
 * first hour without shifting the heights that are turned into times.
 */
const styles = StyleSheet.create({
  content: { paddingVertical: 10 },
  grid: { height: GRID_HEIGHT },
  unknown: { opacity: 0.3 },
  unavailability: {
    position: 'absolute',
    width: '100%',
    height: GRID_HEIGHT,
    backgroundColor: Colors.backgroundLight,
  },
  available: { position: 'absolute', left: 0, right: 0, backgroundColor: Colors.info },
});
