/*
 * Draws the notification switches from the loaded settings and reports each change through
 * onChange, without keeping a value itself. The rights in the props decide which rows exist, the
 * record decides which are on. A changed value therefore shows only once the record that comes in
 * holds it.
 */
import { useState } from 'react';

import { ChoiceRow } from '@/components/forms/ChoiceRow';
import { FormSection } from '@/components/forms/FormSection';
import { SwitchRow } from '@/components/forms/SwitchRow';
import { texts } from '@/i18n/texts';
import { notificationTypes, type SettingKey, settingKeys } from '@/services/domain/profileSettings';
import { t } from '@/services/I18nService';

import type { notificationKeys } from './settingValues';
import { SettingsPage, type SettingsPageProps } from './SettingsPage';
import type { Settings } from './UserSettings';

const {
  visitEnabledSettingKey,
  visitTypeSettingKey,
  newAppointmentEnabledSettingKey,
  messagesSettingKey,
  trainerMessageEnabledSettingKey,
} = settingKeys;

/**
 * The scope of visits is left out because it holds a string: a switch counts as on only when its
 * value is exactly true.
 */
type SwitchKey = Exclude<(typeof notificationKeys)[number], typeof visitTypeSettingKey>;

export interface NotificationsProps {
  record: SettingsPageProps<Settings>['record'];
  seesVisits: boolean;
  getsMessages: boolean;
  /** Contacts call for a fitness instructor. */
  getsRequests: boolean;
  onChange: (key: SettingKey, value: boolean | string) => void;
}

/**
 * As a function it translates the labels when the screen is first rendered, not when the module is
 * loaded.
 */
const getScopes = () => [
  {
    value: notificationTypes.myContacts,
    label: t(texts.myContacts),
    subLabel: t(texts.contactsAssignedToYou),
  },
  {
    value: notificationTypes.contactsWithTasksAssignedToMeOrMyRoles,
    label: t(texts.allContacts),
    subLabel: t(texts.allContactsWithActivitiesOfYouOrYourRoles),
  },
];

export function Notifications({
  record,
  seesVisits,
  getsMessages,
  getsRequests,
  onChange,
}: NotificationsProps) {
  // Passed without being called: React runs it once per mount, and the options stay the same array
  // at later renders.
  const [scopes] = useState(getScopes);

  return (
    <SettingsPage title={t(texts.notifications)} record={record}>
      {({ values, isAllowed }) => {
        // The setting's key is also the key of its label. A setting stored as true still shows as
        // off while the phone forbids notifications; switching it on then sends true to onChange,
        // where the container can ask for the permission.
        const switchOf = (key: SwitchKey) => (
          <SwitchRow
            label={t(key)}
            value={isAllowed && values[key] === true}
            onChange={(value) => onChange(key, value)}
          />
        );
        // The scope row goes by the stored value alone: it stays when the phone forbids
        // notifications, though the visit switch above it shows off.
        return (
          <FormSection>
            {seesVisits && switchOf(visitEnabledSettingKey)}
            {seesVisits && values[visitEnabledSettingKey] === true && (
              <ChoiceRow<unknown>
                title={t(texts.explainNotificationsPermission)}
                options={scopes}
                value={values[visitTypeSettingKey]}
                onChange={(scope) => onChange(visitTypeSettingKey, String(scope))}
              />
            )}
            {switchOf(newAppointmentEnabledSettingKey)}
            {getsMessages && switchOf(messagesSettingKey)}
            {getsRequests && switchOf(trainerMessageEnabledSettingKey)}
          </FormSection>
        );
      }}
    </SettingsPage>
  );
}
