import { useState } from 'react';

import { MultipleChoiceMenu } from '@/components/menus/MultipleChoiceMenu';
import { texts } from '@/i18n/texts';
import { notificationTypes, type SettingKey, settingKeys } from '@/services/domain/profileSettings';
import { t } from '@/services/I18nService';

import { Card } from '../Card';
import { ChoiceRow } from '../ChoiceRow';
import type { notificationKeys } from './settingValues';
import { SettingsPage, type SettingsPageProps } from './SettingsPage';
import { SwitchRow } from '../SwitchRow';
import type { Settings } from './UserSettings';

const {
  visitEnabledSettingKey,
  visitTypeSettingKey,
  newAppointmentEnabledSettingKey,
  messagesSettingKey,
  trainerMessageEnabledSettingKey,
} = settingKeys;

type SwitchKey = Exclude<(typeof notificationKeys)[number], typeof visitTypeSettingKey>;

export interface NotificationsProps {
  record: SettingsPageProps<Settings>['record'];
  seesVisits: boolean;
  getsMessages: boolean;
  /** Contacts call for a fitness instructor. */
  getsRequests: boolean;
  onChange: (key: SettingKey, value: boolean | string) => void;
}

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
  const [isChoosing, setIsChoosing] = useState(false);
  const [scopes] = useState(getScopes);

  return (
    <SettingsPage title={t(texts.notifications)} record={record}>
      {({ values, isAllowed }) => {
        const switchOf = (key: SwitchKey) => (
          <SwitchRow
            label={t(key)}
            value={isAllowed && values[key] === true}
            onChange={(value) => onChange(key, value)}
          />
        );
        const scope = values[visitTypeSettingKey];
        return (
          <>
            <Card>
              {seesVisits && switchOf(visitEnabledSettingKey)}
              {seesVisits && values[visitEnabledSettingKey] === true && (
                <ChoiceRow
                  accessibilityLabel={t(texts.explainNotificationsPermission)}
                  value={scopes.find(({ value }) => value === scope)?.label}
                  onPress={() => setIsChoosing(true)}
                />
              )}
              {switchOf(newAppointmentEnabledSettingKey)}
              {getsMessages && switchOf(messagesSettingKey)}
              {getsRequests && switchOf(trainerMessageEnabledSettingKey)}
            </Card>
            <MultipleChoiceMenu<unknown>
              open={isChoosing}
              title={t(texts.explainNotificationsPermission)}
              items={scopes}
              value={scope}
              onClose={() => setIsChoosing(false)}
              onChange={(value) => onChange(visitTypeSettingKey, String(value))}
            />
          </>
        );
      }}
    </SettingsPage>
  );
}
