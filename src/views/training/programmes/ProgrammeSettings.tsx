/*
 * Shows the two switches of a programme and reports what the user changes. It keeps no state of
 * its own: the owner passes the fields in and has to merge each change into them, or the switches
 * keep their old values.
 */
import { FormSection } from '@/components/forms/FormSection';
import { SwitchRow } from '@/components/forms/SwitchRow';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ProgressionRow } from './ProgressionRow';

export interface ProgrammeSettingsFields {
  canMemberEdit: boolean;
  progressionsEnabled: boolean;
}

export interface ProgrammeSettingsProps {
  fields: ProgrammeSettingsFields;
  disabled?: boolean;
  /**
   * Receives just the field that was switched, such as { canMemberEdit: true }, so the other one
   * must be kept.
   */
  onChange: (changes: Partial<ProgrammeSettingsFields>) => void;
}

/** What is switched on and off in a programme, be it an old one or a new one. */
export const ProgrammeSettings = ({ fields, disabled, onChange }: ProgrammeSettingsProps) => (
  <FormSection title={t(texts.settings)}>
    <SwitchRow
      label={t(texts.allowContactToModifyProgramme)}
      value={fields.canMemberEdit}
      disabled={disabled}
      onChange={(canMemberEdit) => onChange({ canMemberEdit })}
    />
    <ProgressionRow
      value={fields.progressionsEnabled}
      disabled={disabled}
      onChange={(progressionsEnabled) => onChange({ progressionsEnabled })}
    />
  </FormSection>
);
