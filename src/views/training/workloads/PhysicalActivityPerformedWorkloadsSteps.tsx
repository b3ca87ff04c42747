/*
 * Sets a header above one row for each performed set. Header and rows get the same item width, so
 * their columns line up: either all share the width of the screen, or all are fixed and the whole
 * table scrolls.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import type { PerformedStep } from '@/services/domain/workloads';
import { mapWorkoutItemsHeaderProperties } from '@/services/training/workloadColumns';

import { EditPhysicalActivityPropertiesHeader } from './EditPhysicalActivityPropertiesHeader';
import { PhysicalActivityPerformedPropertiesRow } from './PhysicalActivityPerformedPropertiesRow';

/** More of them don't fit: they get this width, and scroll sideways. */
const MOST_COLUMNS = 4;
const SCROLLING_WIDTH = 88;

export interface PhysicalActivityPerformedWorkloadsStepsProps {
  steps: PerformedStep[];
  isCardio?: boolean;
}

/** The table of the sets that were performed. */
export function PhysicalActivityPerformedWorkloadsSteps({
  steps,
  isCardio,
}: PhysicalActivityPerformedWorkloadsStepsProps) {
  // The first set decides the columns for all. Each row draws its own properties in their own
  // order, so the sets must agree in both.
  const columns = steps[0]?.properties ?? [];
  const scrolls = columns.length > MOST_COLUMNS;
  // Four columns share the width. Five get 88 each, 440 together, because inside a sideways
  // scroller there is no given width to share.
  const itemWidth = scrolls ? SCROLLING_WIDTH : undefined;
  const table = (
    <View style={styles.table}>
      <EditPhysicalActivityPropertiesHeader
        items={mapWorkoutItemsHeaderProperties(columns, [])}
        itemWidth={itemWidth}
        showActionPlaceholder
      />
      {steps.map((step) => (
        <PhysicalActivityPerformedPropertiesRow
          key={step.id}
          properties={step.properties}
          done={step.done}
          isCardio={isCardio}
          itemWidth={itemWidth}
        />
      ))}
    </View>
  );
  return scrolls ? <ScrollView horizontal>{table}</ScrollView> : table;
}

const styles = StyleSheet.create({ table: { gap: 4 } });
