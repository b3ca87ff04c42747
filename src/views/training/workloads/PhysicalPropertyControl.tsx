/*
 * Picks the input that fits a value and its constraint, and translates in both directions.
 * getValueField names the kind of field, and toEntered turns the kept value into what that field
 * shows. What is entered goes back through fromEntered, then setValue writes its text, and
 * onChange gets both. Values that can't be changed end earlier, as a text.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';

import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { BaseInputHeight, type InputSize } from '@/components/inputs/BaseInput';
import { DurationControl } from '@/components/inputs/DurationControl';
import { NumericControl } from '@/components/inputs/NumericControl';
import { ReadOnlyField } from '@/components/inputs/ReadOnlyField';
import { SetControl } from '@/components/inputs/SetControl';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography, type TypographyVariant } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityConstraint, PhysicalActivityProperty } from '@/services/domain/workloads';
import { t } from '@/services/I18nService';

import { ValueCell } from './ValueCell';
import { fromEntered, getValueField, setValue, toEntered } from './valueField';

export interface PhysicalPropertyControlProps {
  property: PhysicalActivityProperty;
  /** What may be entered decides how it is entered. */
  constraint: PhysicalActivityConstraint;
  /**
   * A constraint that is read-only wins over this.
   */
  editable?: boolean;
  /** For a cell of a table: the value stands in the middle, without a label. */
  compact?: boolean;
  size?: InputSize;
  /** The figures of a compact one. */
  textVariant?: TypographyVariant;
  /**
   * Only a number that can be edited shows its unit.
   */
  showUnitOfMeasure?: boolean;
  loading?: boolean;
  error?: boolean;
  StartIcon?: IconDrawing;
  style?: StyleProp<ViewStyle>;
  /** The value that is kept of what was entered, and its text. */
  onChange: (value: number | string, text: string, propertyId: string) => void;
  /**
   * Called for a number only; durations and choices report just the blur.
   */
  onFocus?: () => void;
  onBlur?: (propertyId: string, physicalProperty: PhysicalProperty) => void;
}

/** The one field for a value of an exercise: a number, a duration, a choice or a load of a stack. */
export function PhysicalPropertyControl({
  property,
  constraint,
  editable = true,
  compact = false,
  size = compact ? '2xs' : 's',
  showUnitOfMeasure = false,
  loading,
  onChange,
  onFocus,
  onBlur,
  ...look
}: PhysicalPropertyControlProps) {
  const field = getValueField(property, constraint);
  if (!field) return null;

  // This comes before the question whether the field is editable, so a set to failure shows its
  // words in either case. The least height is that of an input of the same size, which keeps rows
  // even.
  if (field.kind === 'tillFailure') {
    return (
      <View style={[LayoutStyles.justifyCenter, { minHeight: BaseInputHeight[size] }, look.style]}>
        <Typography variant="callout" color="primary" center>
          {t(texts.tillFailure)}
        </Typography>
      </View>
    );
  }

  // A field that can't be used is hard to read
  if (!editable || constraint.isReadOnly) {
    // The text is formatted anew under the constraint, so it reads like the one that onChange
    // reports. A missing value is formatted as an empty one.
    const text = setValue(property, property.displayValue ?? '', constraint).formattedDisplayValue ?? '';
    return compact ? (
      <ValueCell text={text} size={size} variant={look.textVariant} />
    ) : (
      <ReadOnlyField
        label={property.displayName}
        value={text}
        size={size}
        loading={loading}
        style={[LayoutStyles.horizontalSpacing, look.style]}
      />
    );
  }

  const value = toEntered(property, field);
  // A compact field has no visible label, but screen readers still get the name of the property.
  const shared = {
    ...look,
    size,
    compact,
    label: compact ? undefined : property.displayName,
    accessibilityLabel: property.displayName,
    // The id and the kind of value are added here, so one handler can serve many fields.
    onBlur: () => onBlur?.(property.id, property.physicalProperty),
  };
  const change = (entered: number | string) => {
    // Numbers are turned back into the unit of the property, while the strings of a choice are
    // kept as they are. For a duration kept in minutes, choosing 1:45 reports 1.75 with the text
    // "1:45".
    const kept = typeof entered === 'number' ? fromEntered(property, field, entered) : entered;
    onChange(kept, setValue(property, kept, constraint).formattedDisplayValue ?? '', property.id);
  };

  // Sets to failure have returned above, which leaves three kinds. A new kind needs its own case,
  // or nothing is drawn for it. Numbers and durations take a value only if it is a number, and the
  // check by type lets 0 through.
  switch (field.kind) {
    case 'number':
      return (
        <NumericControl
          {...shared}
          {...field.rules}
          value={typeof value === 'number' ? value : undefined}
          loading={loading}
          unitOfMeasure={showUnitOfMeasure ? property.unitOfMeasureShortString : undefined}
          onChangeValue={change}
          onFocus={onFocus}
        />
      );
    case 'duration':
      return (
        <DurationControl
          {...shared}
          {...field.rules}
          value={typeof value === 'number' ? value : undefined}
          durationFormat={field.format}
          onChangeValue={change}
        />
      );
    case 'choice':
      return (
        <SetControl
          {...shared}
          value={value}
          selectableValues={field.choices}
          loading={loading}
          onChangeValue={change}
        />
      );
  }
}
