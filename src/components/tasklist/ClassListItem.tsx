/*
 * Draws a class as a pressable card that opens its detail page. The times and the enrolment text
 * are worked out once and used twice: in the card and in the label that a screen reader speaks.
 * The picture and a veil fill the card behind the texts.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import type { CalendarItem } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';

import { ButtonBase } from '../buttons/ButtonBase';
import { Picture } from '../pictures/Picture';
import { Colors } from '../theme/older/Colors';
import { Typography } from '../theme/Typography';
import { getEnrolledInClass, getTimes, isFull } from './activityTexts';
import { ActivityTopLine } from './ActivityTopLine';
import { cardStyles } from './cardStyles';

/** One class, on its picture. */
export const ClassListItem = memo(function ClassListItem({ item }: { item: CalendarItem }) {
  const times = getTimes(item);
  const enrolled = getEnrolledInClass(item);
  // The order of the children matters: picture, veil, then the texts, each drawn over the one
  // before. Parts of the label that are missing are filtered out, so no stray commas are left.
  return (
    <ButtonBase
      accessibilityLabel={[times, item.name, enrolled, item.liveEvent && t(texts.liveStream)]
        .filter(Boolean)
        .join(', ')}
      onPress={() => NavigationService.goToClassDetail(item.id, item.partitionDate ?? '')}
      style={[cardStyles.frame, cardStyles.card, styles.card, { borderLeftColor: item.color }]}
    >
      <Picture source={item.pictureUrl} style={StyleSheet.absoluteFill} />
      <View style={[StyleSheet.absoluteFill, styles.veil]} />
      <ActivityTopLine
        when={times}
        whenColor={Colors.white}
        isFull={isFull(item)}
        isLive={item.liveEvent}
        liveColor={Colors.white}
      />
      <Typography variant="titleblackxs" color="contrast" numberOfLines={2}>
        {item.name}
      </Typography>
      <Typography variant="caption" color="contrast" style={styles.enrolled}>
        {enrolled}
      </Typography>
    </ButtonBase>
  );
});

const styles = StyleSheet.create({
  // Dark, so that the texts can be read without a picture too
  card: { paddingLeft: 12, overflow: 'hidden', backgroundColor: Colors.primary },
  veil: { backgroundColor: Colors.overlay },
  enrolled: { marginTop: 6 },
});
