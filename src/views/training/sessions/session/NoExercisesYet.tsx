/*
 * Draws the hint for an empty free workout: a sample exercise card with two bars under it, then a
 * heading and an explanation. It has no state and takes no props, and the card is only a picture
 * that cannot be pressed. The picture is hidden from screen readers, which would otherwise read
 * out an exercise that isn't part of the workout.
 */
import Dumbbell from 'lucide-react-native/icons/dumbbell';
import { StyleSheet, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** How a free workout fills, before anything has been done in it. */
export const NoExercisesYet = () => (
  <View style={styles.column}>
    <View aria-hidden style={styles.stack}>
      <View style={[LayoutStyles.inline, styles.card]}>
        <View style={[LayoutStyles.contentCenter, styles.icon]}>
          <Dumbbell size={24} color={Theme.text.contrast} />
        </View>
        <Typography variant="subtitlem" numberOfLines={2} style={LayoutStyles.fullflex}>
          {t(texts.armExtension)}
        </Typography>
      </View>
      <View style={[styles.bar, styles.second]} />
      <View style={[styles.bar, styles.third]} />
    </View>
    <Typography variant="titleblacks" role="heading" center>
      {t(texts.addExercisesToWorkout)}
    </Typography>
    <Typography color="textSecondary" center style={severalLines}>
      {t(texts.explainTrainingOnEquipment)}
    </Typography>
  </View>
);

/**
 * The widths of 80, 70 and 60 percent, with only the lower corners of the bars rounded, make them
 * look like further cards lying behind the first. The last one is also fainter.
 */
const styles = StyleSheet.create({
  column: { gap: 16, paddingTop: 32, paddingHorizontal: 16 },
  stack: { alignItems: 'center', marginBottom: 16 },
  card: {
    width: '80%',
    gap: 16,
    padding: 16,
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.paper,
  },
  icon: { width: 48, height: 48, borderRadius: Theme.borderRadius, backgroundColor: Theme.primary.main },
  bar: {
    height: 12,
    borderBottomLeftRadius: Theme.borderRadiusLarge,
    borderBottomRightRadius: Theme.borderRadiusLarge,
  },
  second: { width: '70%', backgroundColor: Theme.gray[3] },
  third: { width: '60%', backgroundColor: Theme.gray[3], opacity: 0.6 },
});
