/*
 * Draws the rows that say what an activity is: its type, its sub-type where the type has any, and
 * the measurement or test for the two kinds that need one. Pressing a row starts the search for
 * another value. The type and sub-type obey canChangeType, whereas measurement and test look at
 * isNew alone, so that they can still be chosen when the type itself is given.
 */
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import { StyleSheet, View } from 'react-native';

import { FormRow } from '@/components/forms/FormRow';
import { Icon } from '@/components/pictures/Icon';
import { MeasurementUtils } from '@/components/pictures/MeasurementUtils';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { defaultActivityColor, TaskTypes } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';

import { type ActivityType, type ActivityForm, kindOf, subTypesOf } from '../form/ActivityForm';
import { kindsWithSubType } from '../form/validateForm';
import type { EditorActions } from './EditorActions';

interface TypeRowsProps {
  type: ActivityType;
  form: ActivityForm;
  isNew: boolean;
  /** The type of a follow-up is given. */
  canChangeType: boolean;
  showsSubTypeError: boolean;
  actions: EditorActions;
}

/** What the activity is. An existing one stays what it is. */
export function TypeRows({ type, form, isNew, canChangeType, showsSubTypeError, actions }: TypeRowsProps) {
  const { measurementType, functionalTestType } = form;
  const kind = kindOf(type);
  // The fallback uses || so that an empty colour is replaced as well as a missing one.
  const swatch = <View style={[styles.swatch, { backgroundColor: type.color || defaultActivityColor }]} />;
  // Muting follows isNew and not canChangeType: on a new follow-up the type cannot be pressed, yet
  // it is not muted like that of a saved activity.
  return (
    <>
      <FormRow
        picture={swatch}
        value={type.text}
        muted={!isNew}
        onPress={canChangeType ? actions.goToSearchTaskTypes : undefined}
      />
      {Object.keys(subTypesOf(type)).length > 0 && (
        <SubTypeRow
          type={type}
          subType={form.subType}
          isNew={isNew}
          hasError={showsSubTypeError}
          onPress={canChangeType ? actions.goToSearchTaskSubTypes : undefined}
        />
      )}
      {kind === TaskTypes.Measurement && (
        <FormRow
          picture={<Icon type={MeasurementUtils.getBiometricIcon(measurementType?.id)} />}
          value={measurementType?.name ?? t(texts.selectMeasurement)}
          muted={!isNew}
          onPress={isNew ? actions.goToSearchMeasurementType : undefined}
        />
      )}
      {kind === TaskTypes.PhysicalActivityTest && (
        <FormRow
          picture={<ClipboardCheck size={30} color={Theme.text.primary} />}
          value={functionalTestType?.name ?? t(texts.selectTestType)}
          muted={!isNew}
          onPress={isNew ? actions.goToSearchFunctionalTestType : undefined}
        />
      )}
    </>
  );
}

interface SubTypeRowProps {
  type: ActivityType;
  /**
   * A key into the sub-types of the type, not the text that is shown.
   */
  subType?: string;
  isNew: boolean;
  hasError: boolean;
  onPress?: () => void;
}

/**
 * Shows the text of the chosen sub-type under a label, or a placeholder while there is none. The
 * error is decided by the caller, which waits until the sub-type was touched before it marks a
 * missing one.
 */
function SubTypeRow({ type, subType, isNew, hasError, onPress }: SubTypeRowProps) {
  const kind = kindOf(type);
  // A type without a kind requires no sub-type. The list comes from the module that also provides
  // lacksSubType, the check behind the error.
  const isRequired = !!kind && kindsWithSubType.includes(kind);
  // Begins with a space because it is joined directly to the placeholder. A required kind adds
  // nothing; any other adds the lowercased word in brackets.
  const optional = isRequired ? '' : ` (${t(texts.optional).toLowerCase()})`;
  return (
    <FormRow
      picture={<Icon type="subtask" />}
      label={subType && t(texts.type)}
      value={subType && subTypesOf(type)[subType]}
      placeholder={subType ? undefined : t(texts.chooseType) + optional}
      muted={!isNew}
      error={hasError ? t(texts.mandatoryField) : undefined}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  swatch: { width: 30, height: 30, borderRadius: 15 },
});
