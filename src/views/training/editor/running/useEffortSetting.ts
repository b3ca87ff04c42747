import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import { usePart } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

const loadSettings = async () => dataOf(await RepositoryService.getLoggedUserSettings()) ?? {};

/** Whether the staff member wants to be asked, after every exercise, how hard it was. */
export function useEffortSetting(): boolean {
  const { data } = usePart('effort setting', loadSettings);
  return ProfileSettings.readSetting(data?.profile, settingKeys.requestRPE) !== 'false';
}
