/*
 * Draws an event as a pressable box in the frame it is given and lets `form` choose the layout of
 * its text. A turned event has its text rotated here; the other forms go to EventContent, which
 * works out how many lines fit. Phone events differ from the rest by their border, a paler tint
 * and a lock.
 */
import Lock from 'lucide-react-native/icons/lock';
import { Pressable, StyleSheet, View } from 'react-native';

import { color as colorAt } from '@/components/theme/color';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Text } from '@/components/theme/Text';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import type { CalendarDisplayEvent } from '@/services/agenda/calendarDayEvents';
import { defaultActivityColor, eventTypes } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import type { EventPlace } from './dayGeometry';
import { EventText } from './EventText';
import { getEventLabel, isFull } from './eventTexts';
import { textStyles } from './textStyles';

/**
 * Stands above and below the text in the `lines` style, and is therefore taken off twice when the
 * lines are counted.
 */
const PADDING = 4;
/**
 * Also the height in the `footer` style; the line count relies on the two being equal.
 */
const FOOTER_HEIGHT = 16;

interface DayEventProps {
  event: CalendarDisplayEvent;
  place: EventPlace;
  onPress: () => void;
}

/** One event among the hours, as high as it is long. */
export function DayEvent({ event, place: { form, ...frame }, onPress }: DayEventProps) {
  // The default steps in only where `color` is undefined.
  const { type, color = defaultActivityColor } = event;
  const isOfPhone = type === eventTypes.calendarEvent;
  // What is left of the place is used as a style as it stands, so its fields have to be style
  // names. For a turned event the text box swaps width and height and pivots on its top left
  // corner, which swings it to the left; starting at `frame.width` brings it back. In a frame 30
  // wide and 100 high, a box of 100 by 30 starts at 30 and ends up covering exactly the frame.
  return (
    <Pressable
      role="button"
      aria-label={getEventLabel(event)}
      onPress={onPress}
      style={({ pressed }) => [styles.box, frame, isOfPhone && styles.ofPhone, pressed && styles.pressed]}
    >
      <View style={[StyleSheet.absoluteFill, { backgroundColor: colorAt(color, isOfPhone ? 0.3 : 0.4) }]} />
      {form === 'turned' ? (
        <View style={[styles.turned, { left: frame.width, width: frame.height, height: frame.width }]}>
          <EventText event={event} titleStyle={textStyles.smallBold} subtitleStyle={textStyles.small} />
        </View>
      ) : (
        <EventContent event={event} form={form} height={frame.height} />
      )}
    </Pressable>
  );
}

function EventContent({
  event,
  form,
  height,
}: Pick<EventPlace, 'form' | 'height'> & Pick<DayEventProps, 'event'>) {
  const isCompact = form === 'compact';
  const isOfPhone = event.type === eventTypes.calendarEvent;
  // An empty participation text counts as none, so such an event keeps the footer's height for its
  // text unless it is a phone event.
  const hasFooter = isOfPhone || !!event.participationInformation;
  // At a height of 60 with a footer, 60 - 8 - 16 = 36 is left; a line height of 12 would give 3
  // lines. Rounding down keeps a line from being cut in half. The compact form has one line
  // whatever the result.
  const textHeight = height - 2 * PADDING - (hasFooter ? FOOTER_HEIGHT : 0);
  // Title first, then subtitle. Their line height also enters the line count, so a change of style
  // changes how much text is shown.
  const [titleStyle, subtitleStyle] =
    form === 'normal'
      ? [textStyles.normalBold, textStyles.normal]
      : [textStyles.compactBold, textStyles.compact];
  return (
    <View style={[LayoutStyles.fullflex, isCompact ? styles.compact : styles.lines]}>
      <EventText
        event={event}
        titleStyle={titleStyle}
        subtitleStyle={subtitleStyle}
        numberOfLines={isCompact ? 1 : Math.floor(textHeight / subtitleStyle.lineHeight)}
      />
      {hasFooter && (
        <View style={[styles.footer, !isCompact && LayoutStyles.alignSelfEnd]}>
          {!!event.participationInformation && <Participation event={event} />}
          {isOfPhone && <Lock size={isCompact ? 12 : 16} color={Colors.primary} />}
        </View>
      )}
    </View>
  );
}

function Participation({ event }: Pick<DayEventProps, 'event'>) {
  // A full class shows the word and a dot in place of its participation text.
  if (!isFull(event)) return <Text style={textStyles.smallBold}>{event.participationInformation}</Text>;
  return (
    <>
      <Text style={textStyles.smallBold}>{TextUtils.toUpperCase(t(texts.full))}</Text>
      <View style={styles.fullDot} />
    </>
  );
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    borderRadius: Theme.borderRadius / 2,
    backgroundColor: Theme.background.default,
    // A line above each event: short ones that follow each other would look like one
    borderTopWidth: 1,
    borderTopColor: Theme.background.default,
    overflow: 'hidden',
  },
  ofPhone: {
    borderWidth: 1,
    borderColor: Colors.nativeCalendarEventBorder,
    borderTopColor: Colors.nativeCalendarEventBorder,
  },
  pressed: { opacity: 0.6 },
  compact: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
    // Raises the text: an event of a quarter of an hour has just room for one line
    paddingBottom: 3,
    paddingHorizontal: 6,
  },
  lines: { justifyContent: 'space-between', paddingVertical: PADDING, paddingHorizontal: 6 },
  turned: {
    position: 'absolute',
    top: 0,
    justifyContent: 'center',
    paddingHorizontal: 4,
    transform: [{ rotate: '90deg' }],
    transformOrigin: 'top left',
  },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 4, height: FOOTER_HEIGHT },
  fullDot: { width: 9, height: 9, borderRadius: 4.5, backgroundColor: Colors.tagBackgroundAlert },
});
