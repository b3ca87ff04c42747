import Copy from 'lucide-react-native/icons/copy';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import Trash from 'lucide-react-native/icons/trash-2';
import { memo, startTransition, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { Checkbox } from '@/components/inputs/Checkbox';
import { BottomModalOptions } from '@/components/sheets/BottomModalOptions';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityConstraint, PhysicalActivityProperty } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { I18nService, t } from '@/services/I18nService';
import { findProperty } from '@/services/training/propertyValues';
import { showAdditionalWeight } from '@/services/training/workloadColumns';

import { AdditionalWeightToggle } from './AdditionalWeightToggle';
import type { ExerciseChange, RowValueChange } from './changeWorkloads';
import { getColumnStyle, getFieldWidth, getFigures, ProgressDonePlaceholderWidth } from './columns';
import { PhysicalPropertyControl } from './PhysicalPropertyControl';
import { findConstraint } from './properties';
import { getConstraintInPyramid } from './strategies';
import { ValueCell } from './ValueCell';
import type { ValueChange } from './valueField';

export interface EditPhysicalActivityPropertiesRowProps {
  /** Of the set or the round. */
  id: string;
  /** "Set 2", for those who can't see where it stands. */
  name: string;
  properties: PhysicalActivityProperty[];
  constraints: PhysicalActivityConstraint[];
  strategy?: string;
  /** From 0, among `length` rows. */
  position: number;
  length: number;
  editable: boolean;
  /** Of the member, where the heart rate is shown in per cent of it. */
  maxHr?: number;
  /** What stands at the end of the row: a box to tick, or what can be done with the set. */
  action?: 'tick' | 'options';
  done?: boolean;
  canTick?: boolean;
  canCopy?: boolean;
  canRemove?: boolean;
  changeValue: RowValueChange;
  onChange: (change: ExerciseChange) => void;
  onDoneChange?: (id: string, done: boolean) => void;
  onNormalizeSteps?: (id: string) => void;
  onDeleteStep?: (id: string) => void;
}

/** One set or round: a field for every value. It is drawn anew only when its own values change. */
export const EditPhysicalActivityPropertiesRow = memo(function EditPhysicalActivityPropertiesRow({
  id,
  name,
  properties,
  constraints,
  strategy,
  position,
  length,
  editable,
  maxHr,
  action,
  done = false,
  canTick = false,
  canCopy = false,
  canRemove = false,
  changeValue,
  onChange,
  onDoneChange,
  onNormalizeSteps,
  onDeleteStep,
}: EditPhysicalActivityPropertiesRowProps) {
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  /** While a field is typed into: the exercise as it was before that, once something has been typed. */
  const typing = useRef<{ before?: PhysicalActivity }>(undefined);
  const change = (propertyId: string, valueChange: ValueChange) =>
    onChange((latest) => {
      const { current } = typing;
      if (current) current.before ??= latest;
      return changeValue(id, propertyId, valueChange, current?.before)(latest);
    });

  const choose = (handler: (id: string) => void) => () => {
    setIsMenuOpen(false);
    handler(id);
  };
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
      {action === 'tick' && (
        <Checkbox
          accessibilityLabel={name}
          variant="filledSuccess"
          checked={done}
          disabled={!canTick}
          style={styles.tick}
          onChange={(ticked) => onDoneChange?.(id, ticked)}
        />
      )}
      {action === 'options' && (
        <IconButton
          Icon={EllipsisVertical}
          accessibilityLabel={`${name}: ${t(texts.moreOptions)}`}
          size="xs"
          color="transparent"
          disabled={!editable}
          onPress={() => setIsMenuOpen(true)}
        />
      )}
      {isMenuOpen && (
        <BottomModalOptions
          open
          onClose={() => setIsMenuOpen(false)}
          options={[
            ...(onNormalizeSteps
              ? [
                  {
                    id: 'normalizeStep',
                    Icon: Copy,
                    title: t(texts.copy),
                    disabled: !canCopy,
                    handler: choose(onNormalizeSteps),
                  },
                ]
              : []),
            {
              id: 'delete',
              Icon: Trash,
              title: t(texts.delete),
              delete: true,
              disabled: !canRemove,
              handler: choose((stepId) => onDeleteStep?.(stepId)),
            },
          ]}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  crowded: { gap: 2 },
  cell: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  tick: { width: ProgressDonePlaceholderWidth, height: 48 },
});
