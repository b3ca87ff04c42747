import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import {
  privacySettings,
  profileEmailNotificationSettingKeys,
  profilePushNotificationSettingKeys,
} from '@/services/domain/contacts';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ChoiceItem } from './ChoiceItem';
import type { LoadedContactData, PrivacyPolicyItem } from './loadContactData';
import { SwitchSection } from './SwitchSection';
import type { ContactForm } from './useContactForm';

function describeUpdate({ updatedOn, updatedBy }: PrivacyPolicyItem): string {
  if (!updatedOn && !updatedBy) return '';
  const parts = [
    t(texts.lastUpdate),
    I18nService.formatDate(updatedOn, dateFormats.date),
    updatedBy && `(${updatedBy})`,
  ];
  return parts.filter(Boolean).join(' ');
}

/** The key of a notification is that of its text, too. */
const named = <Key extends TextKey>(keys: Record<string, Key>) =>
  Object.values(keys).map((key) => ({ key, name: t(key) }));

/** What the contact has agreed to, and wants to hear of. */
export function ConsentSections({ data, form }: { data: LoadedContactData; form: ContactForm }) {
  const { fields, editMode, change } = form;
  return (
    <>
      {PermissionsUtils.userCanViewContactPrivacySettings() && (
        <SwitchSection
          title={t(texts.privacy)}
          items={data.policies
            .filter(({ isDefault }) => !isDefault)
            .map((policy) => ({ ...policy, note: describeUpdate(policy) }))}
          values={fields.privacyPolicies}
          editMode={editMode}
          onChange={(privacyPolicies) => change({ privacyPolicies })}
        >
          <ChoiceItem
            alwaysShown
            variant="buttons"
            label={t(texts.profilePreferences)}
            options={Object.values(privacySettings).map((value) => ({
              value,
              label: t(`profileprivacy_${value}`),
            }))}
            value={fields.profilePrivacy}
            editMode={editMode}
            onChange={(profilePrivacy) => change({ profilePrivacy })}
          />
        </SwitchSection>
      )}
      {!RepositoryService.isFacilityUsingOrvantaApp() && (
        <SwitchSection
          title={t(texts.pushNotifications)}
          items={named(profilePushNotificationSettingKeys)}
          values={fields.notificationSettingsPush}
          editMode={editMode}
          onChange={(notificationSettingsPush) => change({ notificationSettingsPush })}
        />
      )}
      <SwitchSection
        title={t(texts.emailNotifications)}
        items={named(profileEmailNotificationSettingKeys)}
        values={fields.notificationSettingsEmail}
        editMode={editMode}
        onChange={(notificationSettingsEmail) => change({ notificationSettingsEmail })}
      />
    </>
  );
}
