import { StyleSheet, View } from 'react-native';

import { color } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

export interface WorkoutItemsPaginationProps {
  /** The item on screen, from 0. */
  activeIndex: number;
  numberOfItems: number;
  /** The places of what is done. */
  doneIndexes: number[];
  /** Of a group that is done round by round: how many exercises a round has. */
  roundsExercises?: number;
}

/** How much wider the item on screen is than it would be among equals. */
const EMPHASIS = 1.6;

/** One mark for every item of a workout: what is done, and where one stands. */
export function WorkoutItemsPagination({
  activeIndex,
  numberOfItems,
  doneIndexes,
  roundsExercises,
}: WorkoutItemsPaginationProps) {
  const others = numberOfItems > 1 ? (numberOfItems - EMPHASIS) / (numberOfItems - 1) : 1;
  const shareOf = (index: number) => (index === activeIndex && numberOfItems > 1 ? EMPHASIS : others);
  const size = roundsExercises ?? numberOfItems;
  const groups = Array.from({ length: Math.floor(numberOfItems / size) || 0 }, (_, group) =>
    Array.from({ length: size }, (__, place) => group * size + place),
  );

  return (
    <View
      role="progressbar"
      accessibilityLabel={t(texts.exercises)}
      aria-valuemin={0}
      aria-valuemax={numberOfItems}
      aria-valuenow={doneIndexes.length}
      style={styles.bar}
    >
      {groups.map((indexes) => (
        <View
          key={indexes[0]}
          style={[
            styles.group,
            { flexGrow: indexes.reduce((sum, index) => sum + shareOf(index), 0) },
            !!roundsExercises && styles.round,
            !!roundsExercises && indexes.includes(activeIndex) && styles.activeRound,
          ]}
        >
          {indexes.map((index) => (
            <View
              key={index}
              style={[
                styles.mark,
                { flexGrow: shareOf(index) },
                index === activeIndex && styles.active,
                doneIndexes.includes(index) && styles.done,
              ]}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 16 },
  group: { flexBasis: 0, flexDirection: 'row', alignItems: 'center', gap: 2, height: 16 },
  round: { paddingHorizontal: 4, borderWidth: 2, borderColor: 'transparent', borderRadius: 8 },
  activeRound: { borderColor: Theme.gray[3] },
  mark: { flexBasis: 0, height: 8, borderRadius: 4, backgroundColor: color(Theme.gray[4], 0.3) },
  active: { backgroundColor: Theme.primary.main },
  done: { backgroundColor: Theme.success.main },
});
