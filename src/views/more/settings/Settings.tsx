import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { useState } from 'react';

import { ListItem } from '@/components/lists/ListItem';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { settingKeys } from '@/services/domain/profileSettings';
import { permissions } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { OwnAvailabilities } from '../availability/ownAvailabilities';
import { StaffAvailabilityItem } from '../availability/StaffAvailabilityItem';
import { Card } from '../Card';
import { SettingsPage, type SettingsPageProps } from './SettingsPage';
import { SwitchRow } from '../SwitchRow';
import type { Settings as UserSettings } from './UserSettings';

export interface SettingsProps {
  page: SettingsPageProps<UserSettings & OwnAvailabilities>['record'];
  onChangeRPE: (isAsked: boolean) => void;
  onChangeCalendar: (isShown: boolean) => void;
}

export function Settings({ page, onChangeRPE, onChangeCalendar }: SettingsProps) {
  const [hasPlanner] = useState(() => PermissionsUtils.userCanManageAppointments());
  return (
    <SettingsPage title={t(texts.settings)} record={page}>
      {({ values, isAllowed, ...availabilities }) => (
        <>
          <Card title={t(texts.training)}>
            <SwitchRow
              label={t(texts.askForRpe)}
              value={values[settingKeys.requestRPE] === true}
              onChange={onChangeRPE}
            />
          </Card>
          {hasPlanner && (
            <>
              <Card title={t(texts.calendar)}>
                <SwitchRow
                  label={t(settingKeys.displayNativeCalendarEventsKey)}
                  value={isAllowed && values[settingKeys.displayNativeCalendarEventsKey] === true}
                  onChange={onChangeCalendar}
                />
              </Card>
              <Availabilities {...availabilities} />
            </>
          )}
        </>
      )}
    </SettingsPage>
  );
}

function Availabilities({ rows, booksServices }: OwnAvailabilities) {
  const [isOwnPlanner] = useState(() =>
    RepositoryService.loggedStaffHasPermission(permissions.manageOwnAvailabilities),
  );
  return (
    <Card title={t(texts.availability)}>
      {isOwnPlanner && (
        <ListItem
          text={t(texts.newAvailability)}
          rightComponent={<CirclePlus size={24} color={Theme.text.primary} />}
          showArrow={false}
          hideDivider
          handler={() => NavigationService.goToAddStaffAvailability()}
        />
      )}
      {isOwnPlanner && rows.length === 0 && (
        <Typography color="textSecondary" style={{ padding: 16 }}>
          {t(texts.noAvailability)}
        </Typography>
      )}
      {rows.map((row) => (
        <StaffAvailabilityItem
          key={row.id}
          {...row}
          showsPlace={booksServices}
          onPress={isOwnPlanner ? (id) => NavigationService.goToEditStaffAvailability(id) : undefined}
        />
      ))}
    </Card>
  );
}
