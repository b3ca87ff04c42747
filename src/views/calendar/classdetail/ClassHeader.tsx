/*
 * Draws the two groups of text that lie on a class's picture, both from the same occurrence and
 * without state of their own. The upper one gives name, times and day; the lower one sets the
 * place on the left against the staff on the right. They are separate components so that a page
 * can put them at opposite edges of its header.
 */
import RoomIcon from 'lucide-react-native/icons/map-pin';
import { StyleSheet, View } from 'react-native';

import { Tag } from '@/components/status/Tag';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import type { ClassOccurrence } from './classOccurrence';

/** The upper texts on the picture of a class: its name and its time. */
export function ClassHeaderTop({ occurrence }: { occurrence: ClassOccurrence }) {
  const { name, startTime, endTime, date } = occurrence;
  // Both times take the same format, and the array keeps their order: start first, end second.
  const [from, to] = [startTime, endTime].map((time) => I18nService.formatDate(time, dateFormats.time));

  return (
    <View style={styles.top}>
      <Typography role="heading" variant="titleblackm" color="contrast" numberOfLines={3} style={styles.name}>
        {name}
      </Typography>
      <View style={styles.when}>
        <Typography variant="subtitles" color="contrast">{`${from} - ${to}`}</Typography>
        <View style={[CommonStyles.dotSeparator, CommonStyles.dotSeparatorLight]} />
        <Typography variant="subtitles" color="contrast">
          {I18nService.formatDateWithDayName(date)}
        </Typography>
      </View>
    </View>
  );
}

/** The lower texts on the picture of a class: the room, and who gives it. */
export function ClassHeaderBottom({ occurrence }: { occurrence: ClassOccurrence }) {
  // A live stream hides the room even if one is set. With neither, the left side stays empty; the
  // double negation keeps an empty room name from being rendered as bare text outside a text
  // component, which React Native refuses.
  const { liveEvent, room, assignedToDescription } = occurrence;
  // The left box is drawn even when empty: it takes half of the free width, which keeps the staff
  // in the right half.
  return (
    <View style={styles.bottom}>
      <View style={styles.where}>
        {liveEvent && <Tag text={t(texts.liveStream)} color="backgroundDefault" />}
        {!liveEvent && !!room && (
          <>
            <RoomIcon size={16} color={Theme.text.contrast} style={styles.icon} />
            <Typography variant="callout" color="contrast" numberOfLines={2} style={styles.room}>
              {room}
            </Typography>
          </>
        )}
      </View>
      <Typography variant="callout" color="contrast" numberOfLines={2} style={styles.staff}>
        {assignedToDescription}
      </Typography>
    </View>
  );
}

/**
 * In the lower row a long room name gives way and wraps, while the icon keeps its size.
 */
const styles = StyleSheet.create({
  top: { paddingHorizontal: 16, gap: 4 },
  /** Three of these lines leave room for two of the smaller ones below. */
  name: { lineHeight: 26 },
  when: { flexDirection: 'row', alignItems: 'center' },
  bottom: { flexDirection: 'row', alignItems: 'flex-end', gap: 16, paddingHorizontal: 16, paddingBottom: 12 },
  where: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { flexShrink: 0 },
  room: { flexShrink: 1 },
  staff: { flex: 1, minWidth: 0, textAlign: 'right' },
});
