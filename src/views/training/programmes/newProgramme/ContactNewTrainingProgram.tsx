/*
 * Draws the form for a new programme without holding its values: the fields come in as props, each
 * edit goes out through onChange, and a press of the button through onCreate. Once the programme
 * exists, the name and the settings are locked, while the level stays open so that it can still be
 * sent. The state kept here is the height of the bottom bar, which serves the layout alone.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { FormScroll } from '@/components/forms/FormScroll';
import { FormSection } from '@/components/forms/FormSection';
import { TextRow } from '@/components/forms/TextRow';
import { BottomActions } from '@/components/page/BottomActions';
import { Header } from '@/components/page/Header';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import type { BiometricDescription } from '@/services/domain/biometrics';
import { t } from '@/services/I18nService';

import { ExpertiseSection } from '../levels/ExpertiseSection';
import { ProgrammeSettings, type ProgrammeSettingsFields } from '../ProgrammeSettings';

interface NewProgrammeFields extends ProgrammeSettingsFields {
  /**
   * An empty name marks its row as wrong and disables the button.
   */
  name: string;
  /** Of the member's expertise. */
  level?: number;
}

export interface ContactNewTrainingProgramProps {
  /**
   * The section of levels is drawn where this is given: its name is the title, its finite values
   * are the choices.
   */
  expertise?: BiometricDescription;
  fields: NewProgrammeFields;
  /**
   * Dims the form, blocks touches on it and shows the button as submitting.
   */
  isCreating: boolean;
  /** Only the expertise is still to be saved. */
  isCreated: boolean;
  /**
   * Carries just what has changed, such as a name without the level, so the owner has to merge it
   * into the rest.
   */
  onChange: (changes: Partial<NewProgrammeFields>) => void;
  onCreate: () => void;
}

export function ContactNewTrainingProgram({
  expertise,
  fields,
  isCreating,
  isCreated,
  onChange,
  onCreate,
}: ContactNewTrainingProgramProps) {
  // Zero until the bar reports its height; the empty view at the end of the scrolled content then
  // grows to match, so the last field can be scrolled clear of the bar.
  const [barHeight, setBarHeight] = useState(0);
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header modal title={t(texts.newProgramme)} showBackButton />
      <FormScroll>
        <View collapsable={false} style={isCreating && styles.untouchable}>
          <FormSection>
            <TextRow
              label={t(texts.programmeName)}
              value={fields.name}
              readOnly={isCreated}
              error={!fields.name}
              onChange={(name) => onChange({ name })}
            />
          </FormSection>
          {expertise && (
            <ExpertiseSection
              title={expertise.name}
              levels={expertise.descriptor?.finiteSetValues}
              value={fields.level}
              onChange={(level) => onChange({ level })}
            />
          )}
          <ProgrammeSettings fields={fields} disabled={isCreated} onChange={onChange} />
        </View>
        <View style={{ height: barHeight }} />
      </FormScroll>
      <BottomActions onHeight={setBarHeight}>
        <Button
          text={t(texts.create)}
          variant="contained"
          color="primary"
          disabled={!fields.name || fields.level === undefined}
          submitting={isCreating}
          style={LayoutStyles.fullflex}
          onPress={onCreate}
        />
      </BottomActions>
    </View>
  );
}

/**
 * Put on the fields while a save runs, so that they can't change under it. The bar with the button
 * lies outside this view.
 */
const styles = StyleSheet.create({ untouchable: { opacity: 0.5, pointerEvents: 'none' } });
