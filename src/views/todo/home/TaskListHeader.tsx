/*
 * Words a section's activity count: 1 takes the singular text, while 0, 2 and more go through
 * activityCount with the number filled in. Title and count share one text baseline although they
 * use different type variants.
 */
import { StyleSheet, View } from 'react-native';

import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** Names a section and counts its activities. */
export function TaskListHeader({ title, tasksCount }: { title: string; tasksCount: number }) {
  return (
    <View style={styles.row}>
      <Typography variant="subtitlem" role="heading">
        {title}{' '}
      </Typography>
      <Typography variant="caption" color="textSecondary">
        • {tasksCount === 1 ? t(texts.oneActivity) : t(texts.activityCount, tasksCount)}
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'baseline',
    marginTop: 16,
    marginBottom: 8,
    paddingHorizontal: 16,
  },
});
