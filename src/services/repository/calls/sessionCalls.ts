import { apiErrorFields, apiErrorTypes } from '@/services/domain/platform';
import type { StaffContext } from '@/services/domain/session';
import { permissions } from '@/services/domain/staff';
import { settlesWithin } from '@/services/settlesWithin';
import { sessions } from '@/services/PlatformError';
import { ApiResponse } from '@/services/repository/ApiResponse';
import { CacheService } from '@/services/repository/CacheService';
import {
  mapFacilities,
  mapSignIn,
  mapStaffContext,
  mapUser,
} from '@/services/repository/mappers/sessionMappers';
import { platform, type PlatformCall, signedIn, url } from '@/services/repository/platform';

import { settingsCalls } from './settingsCalls';

const promptedPermissionsKey = 'promptedPermissions';

/** How long the way into a facility waits for its settings: whoever needs one asks again. */
const PATIENCE_MS = 5000;

const callApplication = <Data>(
  operation: string,
  call: Pick<PlatformCall<object, Data>, 'body' | 'options' | 'mapper'> = {},
) =>
  platform.request({
    url: url.general`/application/${platform.apiAppId}/${operation}`,
    ...call,
  });

/** Signs the staff member in and out: to the account first, then to one of its facilities. */
export const sessionCalls = {
  async login(username: string, password: string, keepMeLoggedIn: boolean) {
    const { session } = platform;
    sessions.count++;
    const response = await callApplication('Login', {
      body: { username, password, keepMeLoggedIn },
      mapper: mapSignIn,
    });
    if (!response.hasErrors()) {
      session.keepUserLoggedIn = keepMeLoggedIn;
      session.user = response.data?.userContext;
      session.facilities = response.data?.facilities;
      session.staff = undefined;
    }
    return response;
  },

  /** A refused or failed sign-in changes nothing: the staff member stays in the facility they were in. */
  async loginToFacility(facilityUrl: string): Promise<ApiResponse<StaffContext>> {
    const { session } = platform;
    await session.clearAllCookies().catch(() => {});
    const response = await platform.request({
      url: url.general`/${facilityUrl}/application/${platform.apiAppId}/GetCurrentStaffContext`,
      options: { leaveToken: true },
      mapper: mapStaffContext,
    });
    if (response.hasErrors()) return response;
    if (!response.data) return ApiResponse.ofUnreadableAnswer();

    if (!response.data.permissions.includes(permissions.manageContacts)) {
      response.errors = [
        { type: apiErrorTypes.permissionDenied, field: apiErrorFields.cannotManageContacts },
      ];
      return response;
    }
    await session.enterFacility(response.data, response.token);
    await settlesWithin(PATIENCE_MS, settingsCalls.loadFacilitySettings());
    return response;
  },

  /** Ends on the phone in any case: nobody waits long for the platform to hear of it. */
  async logout() {
    const response = await callApplication('Logout', { options: { patienceMsec: 10_000 } });
    await platform.session.clear();
    CacheService.clear();
    return response;
  },

  changePassword: (email: string, oldPassword: string, newPassword: string) =>
    callApplication('ChangePassword', { body: { email, oldPassword, newPassword } }),

  /** Its use is the renewed token, or the news that the session has expired. */
  getLoginStatus: () => callApplication('GetLoginStatus'),

  async restoreLoggedStaff() {
    const response = await callApplication('Me', { mapper: mapUser });
    if (!response.hasErrors()) platform.session.user = response.data;
    return response;
  },

  async restoreLoggedStaffFacilities() {
    const response = await platform.request({
      url: url.general`/Core/User/${signedIn.userId}/GetMyAccountFacilities`,
      mapper: mapFacilities,
    });
    if (!response.hasErrors()) platform.session.facilities = response.data;
    return response;
  },

  /** Opens one hub connection. */
  getSocketOneTimeToken: () =>
    platform.request<{ token: string }>({
      method: 'get',
      url: url.core`/v2/pro/authentication/OneTimeToken`,
      query: { OneTimeTokenType: 'LoginByAccessCode' },
    }),

  /** Survives the sign-out: the prompt is shown once a phone. */
  setDevicePromptedPermissions: () => platform.session.persistItem(promptedPermissionsKey, 'true'),

  getDevicePromptedPermissions: async (): Promise<boolean> =>
    (await platform.session.getPersistedItem(promptedPermissionsKey)) === 'true',
};
