/*
 * Renders the row of column heads over a table of workloads, with a name and, where there is one,
 * a unit for each item. Column widths come either from a fixed itemWidth or from the constraints
 * and the width of the screen. The same field width also sets the font size of the names. A heart
 * rate column and an empty space for the action can follow.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { t } from '@/services/I18nService';
import type { WorkoutItemsHeaderProperty } from '@/services/training/workloadColumns';

import { GAP, getColumnStyle, getFieldWidth, getNameSize, ProgressDonePlaceholderWidth } from './columns';

export interface EditPhysicalActivityPropertiesHeaderProps {
  items: WorkoutItemsHeaderProperty[];
  showActionPlaceholder?: boolean;
  /** Of the member: adds a column of the heart rate in per cent of it. */
  maxHr?: number;
  /** Without it the columns share the width. */
  itemWidth?: number;
}

/** The names and units over a table of workloads. */
export function EditPhysicalActivityPropertiesHeader({
  items,
  showActionPlaceholder = false,
  maxHr,
  itemWidth,
}: EditPhysicalActivityPropertiesHeaderProps) {
  const { width: screenWidth } = useWindowDimensions();
  const columns = items.map(({ constraint }) => constraint);
  // The extra column has no constraint but still has to be in the list from which the field width
  // is worked out. A maxHr of 0 adds none, in step with the check further down.
  if (maxHr) columns.push(undefined);
  const fieldWidth = itemWidth ?? getFieldWidth(screenWidth, columns);
  // Names are trimmed before the search for a space, so "Load " stays on one line while "Heart
  // rate" may take two. IsoReps shows its name alone, even if it has a unit.
  return (
    <View style={styles.row}>
      {items.map(({ id, name, unitOfMeasureShortString, physicalProperty, constraint }) => (
        <View
          key={id}
          style={itemWidth === undefined ? getColumnStyle(constraint) : { width: itemWidth + GAP }}
        >
          <Typography
            variant="caption"
            color="textSecondary"
            center
            // No line may end in the middle of a word
            numberOfLines={name.trim().includes(' ') ? 2 : 1}
            style={{ fontSize: getNameSize(name, fieldWidth) }}
          >
            {name}
          </Typography>
          {!!unitOfMeasureShortString && physicalProperty !== PhysicalProperty.IsoReps && (
            <Typography variant="caption" color="textSecondary" center numberOfLines={1}>
              ({unitOfMeasureShortString})
            </Typography>
          )}
        </View>
      ))}
      {!!maxHr && (
        <View style={LayoutStyles.fullflex}>
          <Typography variant="caption" color="textSecondary" center>
            {t(texts.percentHeartRate)}
          </Typography>
        </View>
      )}
      {showActionPlaceholder && <View style={{ width: ProgressDonePlaceholderWidth + GAP }} />}
    </View>
  );
}

/**
 * Columns of a fixed width are one GAP wider than their field. Drawing the row out by half a gap
 * on either side makes up for the outer halves.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: -GAP / 2 },
});
