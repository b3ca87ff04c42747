/*
 * Lays out the top line of an activity: its time or date on the left, and on the right an optional
 * second time, the tag for a full activity and a camera icon for a live one. The caller picks the
 * colours, because the line also stands on a picture, as in ClassListItem, which passes white for
 * both.
 */
import Video from 'lucide-react-native/icons/video';
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import { CommonStyles } from '../theme/older/CommonStyles';
import { Text } from '../theme/Text';
import { Typography } from '../theme/Typography';

export function FullTag() {
  return (
    <View style={CommonStyles.tagError}>
      <Text style={CommonStyles.tagText}>{TextUtils.toUpperCase(t(texts.full))}</Text>
    </View>
  );
}

export interface ActivityTopLineProps {
  when?: string;
  whenColor: string;
  /** A second time, beside a date. */
  times?: string;
  isFull?: boolean;
  isLive?: boolean;
  liveColor: string;
}

/** When an activity takes place, and what is special about it. */
export function ActivityTopLine({ when, whenColor, times, isFull, isLive, liveColor }: ActivityTopLineProps) {
  return (
    <View style={styles.line}>
      <Typography variant="subtitles" numberOfLines={1} style={[styles.time, { color: whenColor }]}>
        {when}
      </Typography>
      <View style={styles.right}>
        {!!times && (
          <Typography variant="subtitles" numberOfLines={1} style={styles.time}>
            {times}
          </Typography>
        )}
        {isFull && <FullTag />}
        {isLive && <Video size={20} color={liveColor} fill={liveColor} />}
      </View>
    </View>
  );
}

/**
 * The line wraps when both sides don't fit beside each other. The right side is at least 24 high,
 * the line height of the times, so its height is the same with or without small content.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 8 },
  time: { lineHeight: 24 },
  right: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 24 },
});
