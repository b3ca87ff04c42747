import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** The first sign-in to a facility writes the default of every setting that the profile lacks. */
export async function completeSettings(): Promise<void> {
  const response = await RepositoryService.getLoggedUserSettings();
  if (response.hasErrors()) return;
  const profile = response.data?.profile ?? {};
  if (!ProfileSettings.shouldUpdateSettings(profile)) return;
  void RepositoryService.saveLoggedUserSettings(
    ProfileSettings.getDefaultSettingsToSave(Object.values(settingKeys), profile),
  );
  await RepositoryService.getLoginStatus();
}
