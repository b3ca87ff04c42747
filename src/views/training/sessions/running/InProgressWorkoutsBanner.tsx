/*
 * Draws a bar that reads the running workouts from the context and decides by their number how a
 * press leads back to them. Exactly one is opened straight away; otherwise the bar shows the count
 * and a press opens a list in a bottom modal, which does the opening itself. Whether that list is
 * open is the one thing kept in state here.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { useInProgressWorkouts } from '@/services/contexts/InProgressWorkoutsContext';
import { t } from '@/services/I18nService';
import { openRunningWorkout } from '@/services/workouts/running/openRunningWorkout';

import { InProgressWorkoutsListBottomModal } from './InProgressWorkoutsListBottomModal';

/** Stands below every screen while members train whose workouts this phone has started, and leads back to them. */
export function InProgressWorkoutsBanner() {
  const { inProgressWorkouts: workouts } = useInProgressWorkouts();
  const [isListOpen, setIsListOpen] = useState(false);

  // Everything below branches on this. One workout gives a right arrow, the singular text and no
  // count; three give an up arrow, the plural text and a 3 in the circle. An empty list takes the
  // second path as well.
  const only = workouts.length === 1 ? workouts[0] : undefined;
  const Arrow = only ? ChevronRight : ChevronUp;
  return (
    <View style={styles.ground}>
      <Pressable
        role="button"
        onPress={() => (only ? openRunningWorkout(only) : setIsListOpen(true))}
        style={({ pressed }) => [styles.bar, pressed && styles.pressed]}
      >
        {!only && (
          <View style={[LayoutStyles.contentCenter, styles.count]}>
            <Typography variant="subtitles">{workouts.length}</Typography>
          </View>
        )}
        <Typography variant="subtitlem" numberOfLines={1} style={[LayoutStyles.fullflex, styles.label]}>
          {t(only ? texts.workoutInProgress : texts.workoutsInProgress)}
        </Typography>
        <Arrow size={24} color={Theme.primary.contrastText} />
      </Pressable>
      <View style={LayoutStyles.safeAreaViewBottom} />
      <InProgressWorkoutsListBottomModal
        open={isListOpen}
        workouts={workouts}
        onClose={() => setIsListOpen(false)}
      />
    </View>
  );
}

/**
 * The ground has a colour of its own because it reaches beyond the 48 of the bar, down through the
 * bottom safe area. The count is a circle because its radius of 12 is half of its side of 24.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: Theme.primary.main },
  bar: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  pressed: { opacity: 0.7 },
  count: { width: 24, height: 24, borderRadius: 12, backgroundColor: Theme.background.default },
  label: { color: Theme.primary.contrastText },
});
