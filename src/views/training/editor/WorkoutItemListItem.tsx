/*
 * Draws one row of a workout list: a picture, up to three kinds of text and, once the item is done
 * or added, a mark on the picture. A group is described by its size, a single exercise by a
 * preview of its workloads. A press hands the item's id to `onSelected`. `memo` compares the props
 * one by one by identity, so a row is only skipped if its item and its callback are the same
 * objects as before.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Plus from 'lucide-react-native/icons/plus';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { ImageWithOverlay } from '@/components/pictures/ImageWithOverlay';
import { color } from '@/components/theme/color';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { WorkoutItemKind } from '@/services/domain/training';
import type { WorkoutItem } from '@/services/domain/workouts';
import { getWorkoutItemPerformedTypeLabel } from '@/services/training/performedResults';
import { getPhysicalActivityWorkloadsPreview } from '@/services/training/workloadsPreview';

import { getGroupSize } from './groupSize';
import { WorkoutItemGroupImage } from './WorkoutItemGroupImage';

export interface WorkoutItemListItemProps {
  workoutItem: WorkoutItem;
  /** Off: a press is reported all the same, but the row doesn't ask for one. */
  tappable?: boolean;
  /**
   * Counts for single exercises only: a group shows its size either way.
   */
  showWorkloadsPreview?: boolean;
  onSelected?: (itemId: string) => void;
}

/**
 * An exercise or a group in a list: what it is, what is prescribed, and whether it is done. The list may lie under the
 * editor: what is typed there must not wait for the rows that say the same as before.
 */
export const WorkoutItemListItem = memo(function WorkoutItemListItem({
  workoutItem,
  tappable = true,
  showWorkloadsPreview = true,
  onSelected,
}: WorkoutItemListItemProps) {
  const { id, title, subtitle, pictureUrl, group, done, added } = workoutItem;
  // Group first, then the preview: the switch for workloads is not even looked at for a group.
  const lines = group ? [getGroupSize(workoutItem)] : showWorkloadsPreview ? getPreview(workoutItem) : [];
  return (
    <ButtonBase
      disableScale={!tappable}
      disableOverlay={!tappable}
      style={styles.row}
      onPress={() => onSelected?.(id)}
    >
      {group ? (
        <WorkoutItemGroupImage type={group.type} style={styles.picture} />
      ) : (
        <ImageWithOverlay source={pictureUrl} overlayColor={tint} style={styles.picture} />
      )}
      {(done || added) && <PerformedMark item={workoutItem} />}
      <View style={styles.texts}>
        {!!subtitle && (
          <Typography variant="caption" color="textSecondary" numberOfLines={1}>
            {subtitle}
          </Typography>
        )}
        <Typography variant="subtitlem" numberOfLines={2} style={severalLines}>
          {title}
        </Typography>
        {lines.map((line, index) => (
          <Typography key={index} variant="caption" numberOfLines={3}>
            {line}
          </Typography>
        ))}
      </View>
      {tappable && <ChevronRight size={24} color={Theme.text.primary} />}
    </ButtonBase>
  );
});

/**
 * The lines under the title. Of five sets with two in the preview it returns these two and '...';
 * three sets that all fit come back without dots.
 */
function getPreview({ type, physicalActivities: [exercise] }: WorkoutItem): string[] {
  // Other kinds of items, and an item without an exercise, have no lines.
  if (type !== WorkoutItemKind.PhysicalActivity || !exercise) return [];
  const { equalRoundsWorkloads } = exercise;
  const { previewItems, items } = getPhysicalActivityWorkloadsPreview(
    exercise,
    equalRoundsWorkloads ? 1 : undefined,
  );
  // With equal rounds the dots are left out, even if `items` is longer than the preview.
  return !equalRoundsWorkloads && items.length > previewItems.length
    ? [...previewItems, '...']
    : previewItems;
}

/**
 * Rendered only for an item that is done or added. The icon has no text, so the label has to say
 * what it means.
 */
function PerformedMark({ item }: { item: WorkoutItem }) {
  const { added, doneDifferently } = item;
  // Added comes before done: an item that is both gets the plus, not the tick.
  const Icon = added ? Plus : Check;
  // The accent colour marks what departs from the plan, whether added or done differently; what
  // was done as planned gets the text colour.
  const backgroundColor = added || doneDifferently ? Theme.primary.main : Theme.text.primary;
  return (
    <View
      role="img"
      accessibilityLabel={getWorkoutItemPerformedTypeLabel(item)}
      style={[LayoutStyles.contentCenter, styles.mark, { backgroundColor }]}
    >
      <Icon size={16} strokeWidth={3} color={Theme.text.contrast} />
    </View>
  );
}

const tint = color(Theme.text.primary, 0.1);
/**
 * The least height of a row and the width of its picture, which is therefore square until long
 * texts make the row higher; then it stretches along.
 */
const SIDE = 112;

/**
 * The mark is positioned absolutely over the corner of the picture, so it takes no room from the
 * texts and rows with and without it line up.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: SIDE,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 8,
    borderRadius: Theme.borderRadiusLarge,
    backgroundColor: Theme.background.paper,
  },
  picture: {
    width: SIDE,
    alignSelf: 'stretch',
    borderTopLeftRadius: Theme.borderRadiusLarge,
    borderBottomLeftRadius: Theme.borderRadiusLarge,
  },
  mark: {
    position: 'absolute',
    top: 8,
    left: 8,
    width: 24,
    height: 24,
    borderWidth: 2,
    borderColor: Theme.background.default,
    borderRadius: 4,
  },
  texts: { flex: 1, gap: 4, paddingHorizontal: 16, paddingVertical: 8 },
});
