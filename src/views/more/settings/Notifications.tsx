import { useState } from 'react';

import { MultipleChoiceMenu } from '@/components/menus/MultipleChoiceMenu';
import { notificationTypes, type SettingKey, settingKeys } from '@/services/domain/profileSettings';
import { I18nService } from '@/services/I18nService';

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
  { value: notificationTypes.myContacts, label: I18nService.t('S49'), subLabel: I18nService.t('S73') },
  {
    value: notificationTypes.contactsWithTasksAssignedToMeOrMyRoles,
    label: I18nService.t('S50'),
    subLabel: I18nService.t('S448'),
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
    <SettingsPage title={I18nService.t('S68')} record={record}>
      {({ values, isAllowed }) => {
        const switchOf = (key: SwitchKey) => (
          <SwitchRow
            label={I18nService.t(key)}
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
                  accessibilityLabel={I18nService.t('S72')}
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
              title={I18nService.t('S72')}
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
