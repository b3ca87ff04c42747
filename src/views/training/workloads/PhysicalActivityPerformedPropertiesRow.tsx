/*
 * Draws one set as a line of values with a tick at its end. The flag done decides three things
 * together: whether performed or prescribed values are shown, how pale the line is, and whether
 * the tick appears.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import type { PerformedProperty } from '@/services/domain/workloads';

import { ProgressDonePlaceholderWidth } from './columns';
import { PhysicalActivityPerformedProperty } from './PhysicalActivityPerformedProperty';

export interface PhysicalActivityPerformedPropertiesRowProps {
  properties: PerformedProperty[];
  done: boolean;
  /**
   * Handed on to each value, where it takes part in deciding what counts as a deviation.
   */
  isCardio?: boolean;
  /** Without it the values share the width. */
  itemWidth?: number;
}

/** One set as it was performed; one that was not shows what had been prescribed, paler. */
export function PhysicalActivityPerformedPropertiesRow({
  properties,
  done,
  isCardio,
  itemWidth,
}: PhysicalActivityPerformedPropertiesRowProps) {
  // The box of the tick is drawn even when it is empty. Without it the values of a set that was
  // left out would spread wider than those of the sets above and below.
  return (
    <View style={[styles.row, !done && styles.notDone]}>
      {properties.map((property) => (
        <PhysicalActivityPerformedProperty
          key={property.id}
          property={property}
          showPrescribed={!done}
          isCardio={isCardio}
          style={itemWidth === undefined ? LayoutStyles.fullflex : { width: itemWidth }}
        />
      ))}
      <View style={styles.mark}>{done && <Check size={24} color={Theme.success.main} />}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  notDone: { opacity: 0.5 },
  mark: { width: ProgressDonePlaceholderWidth, height: 32, alignItems: 'center', justifyContent: 'center' },
});
