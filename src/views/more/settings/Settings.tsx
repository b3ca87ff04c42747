/*
 * Draws the settings screen: a training switch, and for those who can manage appointments also the
 * calendar switch and their own availabilities. Settings and availabilities arrive merged in one
 * record; the render function takes out values and isAllowed and passes the rest on to the list.
 * Switches report through callbacks, while adding or editing an availability navigates from here.
 */
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { useState } from 'react';

import { FormRow } from '@/components/forms/FormRow';
import { FormItem, FormSection } from '@/components/forms/FormSection';
import { SwitchRow } from '@/components/forms/SwitchRow';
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
import { SettingsPage, type SettingsPageProps } from './SettingsPage';
import type { Settings as UserSettings } from './UserSettings';

export interface SettingsProps {
  /**
   * One record for both sources, so a single loading state, failure and reload cover the whole
   * page.
   */
  page: SettingsPageProps<UserSettings & OwnAvailabilities>['record'];
  onChangeRPE: (isAsked: boolean) => void;
  onChangeCalendar: (isShown: boolean) => void;
}

export function Settings({ page, onChangeRPE, onChangeCalendar }: SettingsProps) {
  // Evaluated once per mount, so sections don't appear or vanish while the screen is open.
  const [hasPlanner] = useState(() => PermissionsUtils.userCanManageAppointments());
  // The training switch follows its stored value alone. The calendar switch needs the phone's
  // permission as well: stored true with isAllowed false shows off, and the stored value is left
  // as it is.
  return (
    <SettingsPage title={t(texts.settings)} record={page}>
      {({ values, isAllowed, ...availabilities }) => (
        <>
          <FormSection title={t(texts.training)}>
            <SwitchRow
              label={t(texts.askForRpe)}
              value={values[settingKeys.requestRPE] === true}
              onChange={onChangeRPE}
            />
          </FormSection>
          {hasPlanner && (
            <>
              <FormSection title={t(texts.calendar)}>
                <SwitchRow
                  label={t(settingKeys.displayNativeCalendarEventsKey)}
                  value={isAllowed && values[settingKeys.displayNativeCalendarEventsKey] === true}
                  onChange={onChangeCalendar}
                />
              </FormSection>
              <Availabilities {...availabilities} />
            </>
          )}
        </>
      )}
    </SettingsPage>
  );
}

/**
 * Shown only to those with a planner, but changing anything takes the further right to manage
 * one's own availabilities. Without that right the rows are still listed, yet can't be pressed,
 * and neither the row for a new one nor the text for an empty list appears: zero rows then leave
 * just the section's title.
 */
function Availabilities({ rows, booksServices }: OwnAvailabilities) {
  const [isOwnPlanner] = useState(() =>
    RepositoryService.loggedStaffHasPermission(permissions.manageOwnAvailabilities),
  );
  return (
    <FormSection title={t(texts.availability)}>
      {isOwnPlanner && (
        <FormRow
          value={t(texts.newAvailability)}
          mark={<CirclePlus size={24} color={Theme.text.primary} />}
          arrow={false}
          onPress={() => NavigationService.goToAddStaffAvailability()}
        />
      )}
      {isOwnPlanner && rows.length === 0 && (
        <FormItem>
          <Typography color="textSecondary" style={{ padding: 16 }}>
            {t(texts.noAvailability)}
          </Typography>
        </FormItem>
      )}
      {rows.map((row) => (
        <FormItem key={row.id}>
          <StaffAvailabilityItem
            {...row}
            showsPlace={booksServices}
            onPress={isOwnPlanner ? (id) => NavigationService.goToEditStaffAvailability(id) : undefined}
          />
        </FormItem>
      ))}
    </FormSection>
  );
}
