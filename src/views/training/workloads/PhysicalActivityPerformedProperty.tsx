import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Typography } from '@/components/theme/Typography';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PerformedProperty } from '@/services/domain/workloads';
import { isPerformedPropertyDifferentFromPrescribed } from '@/services/training/performedResults';

export interface PhysicalActivityPerformedPropertyProps {
  property: PerformedProperty;
  /** "full" has the name and the unit above the value. */
  variant?: 'default' | 'full';
  /** Nothing was performed: the prescribed value stands alone. */
  showPrescribed?: boolean;
  isCardio?: boolean;
  style?: StyleProp<ViewStyle>;
}

const withoutUnit: string[] = [PhysicalProperty.IsoReps, PhysicalProperty.Move, PhysicalProperty.MetsMin];

/** What was performed beside what was prescribed, marked where it deviates. */
export function PhysicalActivityPerformedProperty({
  property,
  variant = 'default',
  showPrescribed = false,
  isCardio,
  style,
}: PhysicalActivityPerformedPropertyProps) {
  const { displayName, unitOfMeasureShortString: unit, physicalProperty } = property;
  const { leftFormattedDisplayValue: performed, rightFormattedDisplayValue: prescribed } = property;
  const figures = variant === 'full' ? 'dataxs' : 'dataxxs';
  const isDifferent = !showPrescribed && isPerformedPropertyDifferentFromPrescribed(property, isCardio);

  return (
    <View style={[styles.cell, style]}>
      {variant === 'full' && (
        <View style={styles.label}>
          <Typography variant="caption" color="textSecondary" center numberOfLines={2}>
            {displayName}
          </Typography>
          {!!unit && !withoutUnit.includes(physicalProperty) && (
            <Typography variant="caption" color="textSecondary" center numberOfLines={1}>
              ({unit})
            </Typography>
          )}
        </View>
      )}
      <View style={styles.values}>
        {!showPrescribed && (
          <Typography variant={figures} color={isDifferent ? 'primary' : 'textPrimary'}>
            {performed}
          </Typography>
        )}
        {!!prescribed && (
          <Typography variant={figures}>{showPrescribed ? prescribed : ` / ${prescribed}`}</Typography>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { paddingVertical: 4 },
  /** Long ones take two lines. */
  values: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  label: { minHeight: 32, paddingBottom: 2 },
});
