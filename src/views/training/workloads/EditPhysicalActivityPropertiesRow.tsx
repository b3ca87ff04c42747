import { memo, startTransition, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Checkbox } from '@/components/inputs/Checkbox';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityConstraint, PhysicalActivityStep } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { I18nService } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';
import { findProperty } from '@/services/training/propertyValues';
import { showAdditionalWeight } from '@/services/training/workloadColumns';

import { AdditionalWeightToggle } from './AdditionalWeightToggle';
import type { ExerciseChange, RowValueChange } from './changeWorkloads';
import { getColumnStyle, getFieldWidth, getFigures, ProgressDonePlaceholderWidth } from './columns';
import { PhysicalPropertyControl } from './PhysicalPropertyControl';
import { findConstraint } from './properties';
import { StepOptions, type StepOptionsProps } from './StepOptions';
import { getConstraintInPyramid } from './strategies';
import { ValueCell } from './ValueCell';
import type { ValueChange } from './valueField';

/** What all rows of a table share. */
interface RowsTable {
  constraints: PhysicalActivityConstraint[];
  strategy?: string;
  /** How many rows there are. */
  length: number;
  editable: boolean;
  /** Of the member, where the heart rate is shown in per cent of it. */
  maxHr?: number;
  changeValue: RowValueChange;
  onChange: (change: ExerciseChange) => void;
}

interface Tick {
  /** "Set 2", for those who can't see where it stands. */
  name: string;
  done: boolean;
  disabled: boolean;
  onDoneChange: (id: string, done: boolean) => void;
}

export interface EditPhysicalActivityPropertiesRowProps {
  /** The set or the round. */
  row: Pick<PhysicalActivityStep, 'id' | 'properties'>;
  /** From 0. */
  position: number;
  table: RowsTable;
  /** The row ends with a box to tick … */
  tick?: Tick;
  /** … or with what can be done with the set. */
  options?: Omit<StepOptionsProps, 'id'>;
}

/**
 * One set or round: a field for every value. It is drawn anew only when it says something else, so the functions that it
 * is given stay the same.
 */
export const EditPhysicalActivityPropertiesRow = memo(function EditPhysicalActivityPropertiesRow({
  row: { id, properties },
  position,
  table: { constraints, strategy, length, editable, maxHr, changeValue, onChange },
  tick,
  options,
}: EditPhysicalActivityPropertiesRowProps) {
  /** While a field is typed into: the exercise as it was before that, once something has been typed. */
  const typing = useRef<{ before?: PhysicalActivity }>(undefined);
  const change = (propertyId: string, valueChange: ValueChange) =>
    onChange((latest) => {
      const { current } = typing;
      if (current) current.before ??= latest;
      return changeValue(id, propertyId, valueChange, current?.before)(latest);
    });

  const { width: screenWidth } = useWindowDimensions();
  const columns = properties.map(({ physicalProperty }) => findConstraint(constraints, physicalProperty));
  const figures = getFigures(getFieldWidth(screenWidth, columns));
  const hr = findProperty(properties, PhysicalProperty.Hr);

  return (
    <View style={[styles.row, properties.length > 5 && styles.crowded]}>
      {properties.map((property, index) => {
        const constraint = columns[index];
        if (!constraint) return <View key={property.id} style={LayoutStyles.fullflex} />;
        return (
          <View key={property.id} style={[styles.cell, getColumnStyle(constraint)]}>
            <PhysicalPropertyControl
              property={property}
              constraint={getConstraintInPyramid(constraint, strategy, position, length)}
              editable={editable}
              compact
              size="s"
              textVariant={figures}
              style={LayoutStyles.fullflex}
              // The field itself shows what is typed: the rest of the screen must not keep the next key waiting
              onChange={(value) => startTransition(() => change(property.id, { value }))}
              onFocus={() => {
                typing.current = {};
              }}
              onBlur={() => {
                typing.current = undefined;
              }}
            />
            {property.additionalWeight !== undefined && showAdditionalWeight(constraint) && (
              <AdditionalWeightToggle
                checked={!!property.additionalWeight}
                disabled={!editable}
                onChange={(additionalWeight) => change(property.id, { additionalWeight })}
              />
            )}
          </View>
        );
      })}
      {!!maxHr && hr && typeof hr.displayValue === 'number' && (
        <ValueCell text={I18nService.formatNumber((hr.displayValue / maxHr) * 100, 0)} size="s" />
      )}
      {tick && (
        <Checkbox
          accessibilityLabel={tick.name}
          variant="filledSuccess"
          checked={tick.done}
          disabled={tick.disabled}
          style={styles.tick}
          onChange={(done) => tick.onDoneChange(id, done)}
        />
      )}
      {options && <StepOptions {...options} id={id} />}
    </View>
  );
}, isEqual);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  crowded: { gap: 2 },
  cell: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  tick: { width: ProgressDonePlaceholderWidth, height: 48 },
});
