/*
 * Shows one value as "performed / prescribed" and colours the performed part where the two
 * deviate. It serves the cells of a table as well as the grid, where the name and unit stand
 * above. With showPrescribed only the prescribed value is left, without a slash or a mark.
 */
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

/** So many fit into a column of a table, such as "40 / 40"; "10:00 / 10:00" has to be smaller. */
const MOST_LETTERS = 11;

/**
 * In the full variant these get their name without a unit in brackets. The list is typed as plain
 * strings so that it can be asked about other properties too.
 */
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
  // Left is what was performed, right what was prescribed. Without a right value the performed one
  // stands alone.
  const { leftFormattedDisplayValue: performed, rightFormattedDisplayValue: prescribed } = property;
  const isFull = variant === 'full';
  // Counts the whole text with its slash: "40 / 40" has 7 letters and keeps its size, "10:00 /
  // 10:00" has 13 and shrinks. The full variant ignores this, as its cells are not those of the
  // table.
  const isLong = !showPrescribed && !!prescribed && `${performed} / ${prescribed}`.length > MOST_LETTERS;
  const figures = [styles.figures, !isFull && isLong && styles.small];
  const isDifferent = !showPrescribed && isPerformedPropertyDifferentFromPrescribed(property, isCardio);

  return (
    <View style={[styles.cell, style]}>
      {isFull && (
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
          <Typography variant="dataxxs" color={isDifferent ? 'primary' : 'textPrimary'} style={figures}>
            {performed}
          </Typography>
        )}
        {!!prescribed && (
          <Typography variant="dataxxs" style={figures}>
            {showPrescribed ? prescribed : ` / ${prescribed}`}
          </Typography>
        )}
      </View>
    </View>
  );
}

/**
 * The line height stays 28 for small figures too, so a shrunken value doesn't make its row lower.
 * The least height of the label keeps values level where one name is shorter than the next.
 */
const styles = StyleSheet.create({
  cell: { paddingVertical: 4 },
  /** What is still too long takes two lines. */
  values: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  figures: { lineHeight: 28 },
  small: { fontSize: 16 },
  label: { minHeight: 32, paddingBottom: 2 },
});
