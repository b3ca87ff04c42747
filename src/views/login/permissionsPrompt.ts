import { DeviceUtils } from '@/services/DeviceUtils';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

const firstApiLevelThatAsks = 33;

/** Older Android phones show notifications unasked; on the others the prompt comes until it was completed once. */
export function isPromptNeeded(completed: boolean): boolean {
  return !completed && !(DeviceUtils.isAndroid() && DeviceUtils.getOSVersion() < firstApiLevelThatAsks);
}

/** After the account was accepted: the prompt where it is needed, then the facilities. */
export async function goOnAfterSignIn(isStillWanted: () => boolean): Promise<void> {
  const completed = await RepositoryService.getDevicePromptedPermissions();
  if (!isStillWanted()) return;
  if (isPromptNeeded(completed)) NavigationService.goToPermissions();
  else NavigationService.goToLoginToFacility();
}
