/*
 * Draws one finished workout as a row that can be pressed, with its date and time above its name.
 * The row keeps no state: a press hands the whole item back to the list that shows it.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import type { ActivityHistoryItem } from '@/services/domain/trainingHistory';
import { dateFormats, I18nService } from '@/services/I18nService';
import { getActivityHistoryShortName } from '@/services/training/activityHistory';

interface ActivityHistoryListItemProps {
  item: ActivityHistoryItem;
  /**
   * Where it is missing, the row can still be pressed, but nothing happens.
   */
  onSelected?: (item: ActivityHistoryItem) => void;
}

/** A workout that a member has done. */
export const ActivityHistoryListItem = ({ item, onSelected }: ActivityHistoryListItemProps) => (
  <ButtonBase disableScale style={styles.row} onPress={() => onSelected?.(item)}>
    <View style={styles.texts}>
      <Typography>
        {I18nService.formatDate(item.date, dateFormats.dateWithMonthNameShort)}
        {' - '}
        {I18nService.formatDate(item.date, dateFormats.time)}
      </Typography>
      <Typography variant="titleblacks" numberOfLines={2}>
        {getActivityHistoryShortName(item)}
      </Typography>
    </View>
    <ChevronRight size={24} color={Theme.text.primary} />
  </ButtonBase>
);

/**
 * Exported so that placeholders can be as tall as rows. It has to stand above `styles`, which
 * reads it as soon as the module loads.
 */
export const ROW_HEIGHT = 88;

/**
 * As a least height it lets a row grow with a name of two lines or larger type. Of the 88, the
 * padding takes 16 above and below, which leaves 56 for the texts.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: ROW_HEIGHT,
    padding: 16,
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.paper,
  },
  texts: { flex: 1, gap: 8 },
});
