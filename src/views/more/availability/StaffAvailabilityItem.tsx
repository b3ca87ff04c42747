/*
 * Draws one availability as a row of a list: when it applies and for which roles, with marks at
 * the side. What it shows comes in through the props, and the row keeps no state; dates are turned
 * into text here, and the two place flags into an icon. A tap passes the id on, if the caller has
 * given a handler.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { Tag } from '@/components/status/Tag';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import type { StaffAvailabilityRow } from './ownAvailabilities';

export interface StaffAvailabilityItemProps extends StaffAvailabilityRow {
  /** Shows where the staff member can be booked. */
  showsPlace: boolean;
  /** Without it the row can't be tapped. */
  onPress?: (id: string) => void;
}

/**
 * Joins days as well as times: '09:00' and '17:00' become '09:00 - 17:00'.
 */
const span = (start: string, end: string) => `${start} - ${end}`;

export function StaffAvailabilityItem({
  id,
  startDate,
  endDate,
  startTime,
  endTime,
  hasRecurrence,
  days,
  roles,
  inFacility,
  live,
  showsPlace,
  onPress,
}: StaffAvailabilityItemProps) {
  const day = (date: Date) => I18nService.formatDate(date, dateFormats.date);
  const time = (date: Date) => I18nService.formatDate(date, dateFormats.time);
  // The icon is renamed with a capital, because JSX takes a lower-case name for a built-in
  // element. The text serves as its label, since the icon alone says nothing to a screen reader.
  const { icon: PlaceIcon, text: place } = TaskUtils.getAvailabilityTypeTextAndIcon({ live, inFacility });

  // Without a handler the row loses the role of a button along with the press, so a screen reader
  // doesn't offer an action that isn't there. Of the weekdays, it hears only the selected ones:
  // the others are merely paler, which can't be heard, and are therefore hidden from it.
  return (
    <Pressable
      role={onPress && 'button'}
      disabled={!onPress}
      onPress={() => onPress?.(id)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <Typography variant="subtitlem">
          {hasRecurrence ? span(day(startDate), day(endDate)) : day(startDate)}
        </Typography>
        {hasRecurrence && (
          <View style={[LayoutStyles.inline, styles.days]}>
            {days.map(({ isoWeekday, nameMin, isSelected }) => (
              <Typography
                key={isoWeekday}
                variant={isSelected ? 'callout' : 'caption'}
                aria-hidden={!isSelected}
                style={!isSelected && styles.dayOff}
              >
                {nameMin}
              </Typography>
            ))}
          </View>
        )}
        <Typography style={severalLines}>{span(time(startTime), time(endTime))}</Typography>
        <Typography color="textSecondary" style={severalLines}>
          {roles.join(', ')}
        </Typography>
      </View>
      <View style={styles.marks}>
        <Tag text={t(texts.available)} size="s" color="highlight" />
        {showsPlace && (
          <View role="img" aria-label={place}>
            <PlaceIcon size={24} color={Theme.text.primary} />
          </View>
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, padding: 16 },
  pressed: { backgroundColor: color(Theme.text.primary, 0.1) },
  texts: { flex: 1, gap: 4 },
  days: { gap: 6 },
  dayOff: { color: color(Theme.text.primary, 0.6) },
  marks: { alignItems: 'flex-end', justifyContent: 'space-between' },
});
