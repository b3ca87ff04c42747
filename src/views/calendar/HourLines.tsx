import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Text } from '@/components/theme/Text';
import { dateFormats, I18nService } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

import { getHourAt, getLabelColumnWidth, getPosition } from './dayGeometry';
import { textStyles } from './textStyles';

const hours = Array.from({ length: 25 }, (_, hour) => hour);

/** As on a day on which no clock changes: the scale is the same on every day. */
const getLabel = (hour: number) => I18nService.formatDate(new Date(2000, 0, 1, hour), dateFormats.time);

/** The scale on which the day's events stand. */
export const HourLines = memo(function HourLines({ isToday }: { isToday: boolean }) {
  // Its line makes way for the one of the current time
  const hiddenHour = useNow(() => (isToday ? getHourAt(new Date()) : undefined));
  return (
    <View style={[LayoutStyles.absoluteFull, styles.layer]} aria-hidden>
      {hours.map((hour) => (
        <View key={hour} style={[styles.hour, { top: getPosition(hour) - 8 }]}>
          <Text style={[textStyles.label, styles.label, { width: getLabelColumnWidth() }]}>
            {getLabel(hour)}
          </Text>
          {hour !== hiddenHour && <View style={styles.line} />}
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  layer: { pointerEvents: 'none' },
  hour: { position: 'absolute', left: 0, right: 0, flexDirection: 'row', height: 17 },
  label: { paddingRight: 8, lineHeight: 17, textAlign: 'right' },
  line: { flex: 1, height: 1, marginTop: 8, backgroundColor: Colors.calendarHourSeparator },
});
