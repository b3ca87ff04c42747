/*
 * Draws a pill with the date of a day, or with the word for today. The check is handed to useNow
 * as a function, rather than being worked out once by whoever passes the day.
 */
import { StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { DateUtils } from '@/services/DateUtils';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { useNow } from '@/services/useNow';

/** Stands above the first message of a day. */
export function ConversationDayHeader({ day }: { day: Date }) {
  const isToday = useNow(() => DateUtils.isToday(day));
  return (
    <View role="listitem" style={styles.pill}>
      <Typography variant="callout" role="heading" style={styles.text}>
        {isToday ? t(texts.today) : I18nService.formatDate(day, dateFormats.dateWithMonthName)}
      </Typography>
    </View>
  );
}

/**
 * Without alignSelf the pill would stretch across the whole row; centred, it is as wide as its
 * text and padding.
 */
const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    marginTop: 20,
    marginBottom: 10,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderRadius: 12,
    backgroundColor: Colors.conversationDayBackground,
  },
  text: { fontSize: 11, marginBottom: 0, color: Colors.light },
});
