import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import type { StaffContext } from '@/services/domain/session';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { closeCoachChannel, openCoachChannel } from '@/services/realtime/coachChannel';
import { TrainingNotificationService } from '@/services/realtime/TrainingNotificationService';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { whenAllSaved } from '@/services/repository/savesInTurn';

/** Signs in to a facility, the first one or another, and makes the app ready for it. */
export async function enterFacility(
  facilityUrl: string,
  isSwitch: boolean,
): Promise<ApiResponse<StaffContext>> {
  if (isSwitch) await Promise.all([whenAllSaved(), closeCoachChannel()]);
  const response = await RepositoryService.loginToFacility(facilityUrl);
  if (response.isSessionExpired) return response;

  if (!response.hasErrors()) {
    NotificationService.setDeviceTags();
    // This connection follows workouts of the former facility
    void TrainingNotificationService.disconnect();
    EventAggregatorService.publishUserAuthenticatedInFacility();
    if (!isSwitch) void completeSettings().catch(LoggingService.error);
  }
  // After a refused switch the staff member is still in the former facility, where messages go on arriving.
  openCoachChannel();
  return response;
}

/** Writes the default of every setting that the profile lacks. Nobody waits for it: readers see the defaults anyway. */
async function completeSettings(): Promise<void> {
  const response = await RepositoryService.getLoggedUserSettings();
  if (response.hasErrors()) return;
  const profile = response.data?.profile ?? {};
  if (!ProfileSettings.shouldUpdateSettings(profile)) return;
  void RepositoryService.saveLoggedUserSettings(
    ProfileSettings.getDefaultSettingsToSave(Object.values(settingKeys), profile),
  );
  await RepositoryService.getLoginStatus();
}
