import type { TextKey } from '@/i18n/TextKey';
import {
  privacySettings,
  profileEmailNotificationSettingKeys,
  profilePushNotificationSettingKeys,
} from '@/services/domain/contacts';
import { dateFormats, I18nService } from '@/services/I18nService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ChoiceItem } from './ChoiceItem';
import type { LoadedContactData, PrivacyPolicyItem } from './loadContactData';
import { SwitchSection } from './SwitchSection';
import type { ContactForm } from './useContactForm';

function describeUpdate({ updatedOn, updatedBy }: PrivacyPolicyItem): string {
  if (!updatedOn && !updatedBy) return '';
  const parts = [
    I18nService.t('S170'),
    I18nService.formatDate(updatedOn, dateFormats.date),
    updatedBy && `(${updatedBy})`,
  ];
  return parts.filter(Boolean).join(' ');
}

/** The key of a notification is that of its text, too. */
const named = <Key extends TextKey>(keys: Record<string, Key>) =>
  Object.values(keys).map((key) => ({ key, name: I18nService.t(key) }));

/** What the contact has agreed to, and wants to hear of. */
export function ConsentSections({ data, form }: { data: LoadedContactData; form: ContactForm }) {
  const { fields, editMode, change } = form;
  return (
    <>
      {PermissionsUtils.userCanViewContactPrivacySettings() && (
        <SwitchSection
          title={I18nService.t('S300')}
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
            label={I18nService.t('S301')}
            options={Object.values(privacySettings).map((value) => ({
              value,
              label: I18nService.t(`profileprivacy_${value}`),
            }))}
            value={fields.profilePrivacy}
            editMode={editMode}
            onChange={(profilePrivacy) => change({ profilePrivacy })}
          />
        </SwitchSection>
      )}
      {!RepositoryService.isFacilityUsingOrvantaApp() && (
        <SwitchSection
          title={I18nService.t('S303')}
          items={named(profilePushNotificationSettingKeys)}
          values={fields.notificationSettingsPush}
          editMode={editMode}
          onChange={(notificationSettingsPush) => change({ notificationSettingsPush })}
        />
      )}
      <SwitchSection
        title={I18nService.t('S302')}
        items={named(profileEmailNotificationSettingKeys)}
        values={fields.notificationSettingsEmail}
        editMode={editMode}
        onChange={(notificationSettingsEmail) => change({ notificationSettingsEmail })}
      />
    </>
  );
}
