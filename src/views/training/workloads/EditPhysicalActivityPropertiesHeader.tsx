import { StyleSheet, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { t } from '@/services/I18nService';
import type { WorkoutItemsHeaderProperty } from '@/services/training/workloadColumns';

/** The column of the ticks, or of what else can be done with a row. */
export const ProgressDonePlaceholderWidth = 40;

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
  const width = itemWidth === undefined ? LayoutStyles.fullflex : { width: itemWidth };
  return (
    <View style={styles.row}>
      {items.map(({ id, name, unitOfMeasureShortString, physicalProperty }) => (
        <View key={id} style={width}>
          <Typography variant="caption" color="textSecondary" center numberOfLines={2}>
            {name}
          </Typography>
          {!!unitOfMeasureShortString && physicalProperty !== PhysicalProperty.IsoReps && (
            <Typography variant="caption" color="textSecondary" center numberOfLines={1}>
              ({unitOfMeasureShortString})
            </Typography>
          )}
        </View>
      ))}
      {!!maxHr && maxHr > 0 && (
        <View style={width}>
          <Typography variant="caption" color="textSecondary" center>
            {t(texts.percentHeartRate)}
          </Typography>
        </View>
      )}
      {showActionPlaceholder && <View style={{ width: ProgressDonePlaceholderWidth }} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8, paddingVertical: 8 },
});
