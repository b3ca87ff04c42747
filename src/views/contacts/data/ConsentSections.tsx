/*
 * Shows the privacy and notification choices of a contact as sections of a form. The values come
 * from the form's fields and each change goes back through the form, so nothing is kept here. The
 * loaded data only supplies the policies to list, with a note on their last update. Outside edit
 * mode the same rows stand there read-only.
 */
import { ChoiceRow } from '@/components/forms/ChoiceRow';
import { FormSection } from '@/components/forms/FormSection';
import { SwitchRow } from '@/components/forms/SwitchRow';
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { useFacilitySetting } from '@/services/contexts/useFacilitySetting';
import {
  privacySettings,
  profileEmailNotificationSettingKeys,
  profilePushNotificationSettingKeys,
} from '@/services/domain/contacts';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { LoadedContactData, PrivacyPolicyItem } from './loadContactData';
import type { ContactForm } from './useContactForm';

/**
 * These fields each map a setting's key to whether it is on, which lets one function draw the
 * switches of all three.
 */
type SwitchesField = 'privacyPolicies' | 'notificationSettingsPush' | 'notificationSettingsEmail';

function describeUpdate({ updatedOn, updatedBy }: PrivacyPolicyItem): string {
  // Without a date or a name the label would stand alone, so the policy gets no note.
  if (!updatedOn && !updatedBy) return '';
  const parts = [
    t(texts.lastUpdate),
    I18nService.formatDate(updatedOn, dateFormats.date),
    updatedBy && `(${updatedBy})`,
  ];
  // With both known, the note reads as the label, the date and the name in brackets; a missing
  // name leaves no empty brackets.
  return parts.filter(Boolean).join(' ');
}

/** Each notification setting with its name: its key is also the key of the text. */
const named = <Key extends TextKey>(keys: Record<string, Key>) =>
  Object.values(keys).map((key) => ({ key, name: t(key) }));

/** What the contact has agreed to, and wants to hear of. */
export function ConsentSections({ data, form }: { data: LoadedContactData; form: ContactForm }) {
  const { fields, editMode, change } = form;
  const isInOrvantaApp = useFacilitySetting(RepositoryService.isFacilityUsingOrvantaApp);
  // A key that the field lacks shows as off. A change hands over the whole map of its field, so
  // the other keys are copied along: without them, switching one would drop the rest.
  const switches = (name: SwitchesField, items: { key: string; name: string; note?: string }[]) =>
    items.map((item) => (
      <SwitchRow
        key={item.key}
        label={item.name}
        note={item.note}
        value={!!fields[name][item.key]}
        readOnly={!editMode}
        onChange={(isOn) => change({ [name]: { ...fields[name], [item.key]: isOn } })}
      />
    ));
  // The privacy section depends on a permission and leaves out default policies. Push
  // notifications are hidden when the facility setting is on, while the email section has no
  // condition.
  return (
    <>
      {PermissionsUtils.userCanViewContactPrivacySettings() && (
        <FormSection title={t(texts.privacy)}>
          <ChoiceRow
            variant="buttons"
            label={t(texts.profilePreferences)}
            options={Object.values(privacySettings).map((value) => ({
              value,
              label: t(`profileprivacy_${value}`),
            }))}
            value={fields.profilePrivacy}
            readOnly={!editMode}
            onChange={(profilePrivacy) => change({ profilePrivacy })}
          />
          {switches(
            'privacyPolicies',
            data.policies
              .filter(({ isDefault }) => !isDefault)
              .map((policy) => ({ ...policy, note: describeUpdate(policy) })),
          )}
        </FormSection>
      )}
      {!isInOrvantaApp && (
        <FormSection title={t(texts.pushNotifications)}>
          {switches('notificationSettingsPush', named(profilePushNotificationSettingKeys))}
        </FormSection>
      )}
      <FormSection title={t(texts.emailNotifications)}>
        {switches('notificationSettingsEmail', named(profileEmailNotificationSettingKeys))}
      </FormSection>
    </>
  );
}
