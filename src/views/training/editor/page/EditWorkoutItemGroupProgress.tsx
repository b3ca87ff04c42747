/*
 * Shows a group in progress as an accordion with one section per round, each listing the group's
 * exercises as they stand in that round. The header offers a checkbox until the round is done,
 * then a tick and, for those who may edit, a button for the perceived exertion. Nothing is stored
 * here but which sections are open: presses are reported to the caller, and the ticks follow from
 * the `workoutItem` that comes back.
 */
import Bars from 'lucide-react-native/icons/chart-no-axes-column-increasing';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { Checkbox } from '@/components/inputs/Checkbox';
import { Accordion } from '@/components/lists/Accordion';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { PhysicalActivityStatus } from '@/services/domain/training';
import type { PhysicalActivity, WorkoutItem } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { getPhysicalActivityInRound, isPhysicalActivityDoneAtRound } from '@/services/training/rounds';
import { mapPhysicalActivityToWorkoutItem } from '@/services/training/workoutItems';

import { isGroupRoundDone } from '../pages';
import { WorkoutItemListItem } from '../WorkoutItemListItem';

export interface EditWorkoutItemGroupProgressProps {
  workoutItem: WorkoutItem;
  /** Off for those who may only look. */
  editable: boolean;
  /** The page in the group's own carousel. */
  onPhysicalActivitySelected: (pageIndex: number) => void;
  /**
   * Rounds are passed counting from 0; only the labels add one, so "round 1" on the screen reports
   * 0.
   */
  onWorkoutItemRoundDoneSelected: (round: number) => void;
  onWorkoutItemRoundRPESelected: (round: number) => void;
}

/** The rounds of a group that is being done. The first one to do is open. */
export function EditWorkoutItemGroupProgress({
  workoutItem,
  editable,
  onPhysicalActivitySelected,
  onWorkoutItemRoundDoneSelected,
  onWorkoutItemRoundRPESelected,
}: EditWorkoutItemGroupProgressProps) {
  const { group, physicalActivities } = workoutItem;
  // The indexes of the rounds: three rounds give 0, 1 and 2. Without a round count there are no
  // sections.
  const rounds = Array.from({ length: group?.rounds ?? 0 }, (_, round) => round);
  // Worked out at the first render only. With round 0 done, 1 and 2 are left and `slice` keeps 1;
  // with all done nothing is open. Later the user decides: completing a round doesn't close it or
  // open the next.
  const [open, setOpen] = useState(() =>
    rounds.filter((round) => !isGroupRoundDone(workoutItem, round)).slice(0, 1),
  );

  // The carousel has a page for each exercise in each round, one round after another. With three
  // exercises, the last one of the second round is page 1 * 3 + 2 = 5. The checkbox never ticks
  // itself: it stays empty after a press until the round counts as done, and is then replaced by
  // the icon. Those who may only look see it disabled.
  return (
    <Accordion
      sections={rounds}
      open={open}
      onChange={setOpen}
      framed
      renderHeader={(round, isOpen) => (
        <View style={[LayoutStyles.inline, styles.header]}>
          {isOpen ? <ChevronUp size={24} /> : <ChevronDown size={24} />}
          <Typography variant="subtitlem">{t(texts.roundNumber, round + 1)}</Typography>
        </View>
      )}
      renderActions={(round) => (
        <View style={[LayoutStyles.inline, styles.actions]}>
          {isGroupRoundDone(workoutItem, round) ? (
            <>
              {editable && (
                <IconButton
                  Icon={Bars}
                  accessibilityLabel={`${t(texts.rateOfPerceivedExertion)}: ${t(texts.roundNumber, round + 1)}`}
                  size="3xs"
                  color="contrastPrimary"
                  onPress={() => onWorkoutItemRoundRPESelected(round)}
                />
              )}
              <View role="img" accessibilityLabel={t(texts.doneExercise)} style={styles.done}>
                <CircleCheck size={24} color={Theme.success.main} />
              </View>
            </>
          ) : (
            <Checkbox
              accessibilityLabel={`${t(texts.markAsCompleted)}: ${t(texts.roundNumber, round + 1)}`}
              // The results tick it, when they have come
              checked={false}
              variant="filledSuccess"
              disabled={!editable}
              style={LayoutStyles.backgroundDefault}
              onChange={() => onWorkoutItemRoundDoneSelected(round)}
            />
          )}
        </View>
      )}
      renderContent={(round) => (
        <View style={styles.list}>
          {physicalActivities.map((exercise, index) => (
            <WorkoutItemListItem
              key={exercise.position}
              workoutItem={mapPhysicalActivityToWorkoutItem(getInRound(exercise, round), index, round)}
              onSelected={() => onPhysicalActivitySelected(round * physicalActivities.length + index)}
            />
          ))}
        </View>
      )}
    />
  );
}

/** As the row of one round shows it: what is prescribed for it, and whether it is done. */
function getInRound(exercise: PhysicalActivity, round: number): PhysicalActivity {
  // The prescription of this round alone, which can differ from that of the others.
  const { prescribed } = getPhysicalActivityInRound(exercise, round);
  // A copy, so the exercise of the workout stays as it is. Its `equalRoundsWorkloads` is switched
  // off because the row would otherwise leave out the dots after a shortened preview. The rounds
  // are taken out of the prescription, as only one is shown. The status is always overwritten: an
  // exercise done in round 0 but not in round 1 has a mark in the first section and none in the
  // second.
  return {
    ...exercise,
    equalRoundsWorkloads: false,
    prescribed: prescribed && { ...prescribed, rounds: undefined },
    status: isPhysicalActivityDoneAtRound(exercise, round) ? PhysicalActivityStatus.Done : undefined,
  };
}

const styles = StyleSheet.create({
  header: { gap: 8, paddingHorizontal: 12 },
  actions: { gap: 8, paddingHorizontal: 12 },
  done: { width: 32, alignItems: 'center' },
  list: { gap: 8, padding: 8 },
});
