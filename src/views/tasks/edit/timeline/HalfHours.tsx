/*
 * Draws the fixed background of the day strip: a box for each half hour and a label for each full
 * hour. The places come from `getX`, the same function that places events and the time frame, so
 * the lines agree with them. It takes no props and is memoized, so a render of the strip doesn't
 * draw it again.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { Typography } from '@/components/theme/Typography';
import { dateFormats, I18nService } from '@/services/I18nService';

import { getX } from './timelineRules';

/**
 * Half of it is taken off the left, so that the label is centred on its line: 9:00 is at 555, its
 * label starts at 535.
 */
const LABEL_WIDTH = 40;
/**
 * Only the time of day is read from the slots, so one date serves whichever day is shown.
 */
const someDay = new Date(2000, 0, 1);
/**
 * Index 19 gives hour 9 and minute 30.
 */
const slots = Array.from({ length: 48 }, (_, index) =>
  I18nService.getDateTime(someDay, Math.floor(index / 2), (index % 2) * 30),
);

/** The day's 48 half hours, and the name of each hour under its line. */
export const HalfHours = memo(function HalfHours() {
  return (
    <>
      {slots.map((time) => (
        <View key={time.getTime()} style={[styles.slot, { left: getX(time) }]} />
      ))}
      {slots
        .filter((time) => time.getMinutes() === 0)
        .map((time) => (
          <Typography
            key={time.getTime()}
            variant="note"
            center
            style={[styles.label, { left: getX(time) - LABEL_WIDTH / 2 }]}
          >
            {I18nService.formatDate(time, dateFormats.hoursShort)}
          </Typography>
        ))}
    </>
  );
});

const styles = StyleSheet.create({
  slot: {
    position: 'absolute',
    top: 2,
    width: 30,
    height: 70,
    borderColor: Colors.taskTimelineHalfHourSlot,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderLeftWidth: 0.5,
    borderRightWidth: 0.5,
  },
  label: { position: 'absolute', top: 78, width: LABEL_WIDTH },
});
