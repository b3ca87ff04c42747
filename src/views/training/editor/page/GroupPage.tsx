/*
 * Shows a group as one page: an icon for its type, its texts and size, then its exercises. While
 * the workout runs, the body can report a tapped exercise, a round that is done and a round to be
 * rated; otherwise it reports only the tapped exercise. `inProgress` is looked at first, so
 * `showPerformed` has no effect during a running workout, and `editable` has none outside of it.
 */
import { createElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { Divider } from '@/components/page/Divider';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { getWorkoutItemGroupImage } from '@/services/training/customGroups';

import { getGroupSize } from '../groupSize';
import { EditWorkoutItemGroup } from './EditWorkoutItemGroup';
import { EditWorkoutItemGroupProgress } from './EditWorkoutItemGroupProgress';
import type { EditWorkoutItemProps } from './PageActions';

/** A circuit, a super set or a sequence as a whole. */
export function GroupPage({
  workoutItem,
  inProgress,
  showPerformed = false,
  editable = false,
  actions,
}: EditWorkoutItemProps) {
  // The item has to be a group: the heading reads `group.type` without a check and would throw for
  // a single exercise.
  const { id, group, title, subtitle } = workoutItem;
  // Adds the group's id to the index that the body reports. Both bodies share it. Where the action
  // isn't given, a tap does nothing.
  const openPage = (pageIndex: number) => actions.onWorkoutItemGroupPhysicalActivitySelected?.(id, pageIndex);
  return (
    <>
      <View style={styles.heading}>
        {createElement(getWorkoutItemGroupImage(group!.type), {
          size: 32,
          color: color(Theme.text.primary, 0.2),
        })}
        <View style={[LayoutStyles.fullflex, styles.texts]}>
          <Typography variant="caption" color="textSecondary" uppercase>
            {subtitle}
          </Typography>
          <Typography variant="titlesemibolds" numberOfLines={5}>
            {title}
          </Typography>
          <Typography variant="caption">{getGroupSize(workoutItem)}</Typography>
        </View>
      </View>
      <Divider />
      {inProgress ? (
        <EditWorkoutItemGroupProgress
          workoutItem={workoutItem}
          editable={editable}
          onPhysicalActivitySelected={openPage}
          onWorkoutItemRoundDoneSelected={(round) => actions.onWorkoutItemRoundDoneSelected?.(id, round)}
          onWorkoutItemRoundRPESelected={(round) => actions.onWorkoutItemRoundRPESelected?.(id, round)}
        />
      ) : (
        <EditWorkoutItemGroup
          workoutItem={workoutItem}
          showPerformed={showPerformed}
          onPhysicalActivitySelected={openPage}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', gap: 16 },
  texts: { gap: 4 },
});
