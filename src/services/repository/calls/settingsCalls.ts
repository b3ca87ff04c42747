import { ConfigurationService } from '@/services/ConfigurationService';
import type { FacilitySettings } from '@/services/domain/session';
import { CacheService } from '@/services/repository/CacheService';
import { mapGetFacilityExtendedSettingsResponse } from '@/services/repository/mappers/settingsMappers';
import { platform, signedIn, url } from '@/services/repository/platform';

/** Decides which of the two booking calls a class takes. */
export const isFacilityEnabledForNewShop = (): boolean =>
  ['debug', 'development'].includes(ConfigurationService.environment) ||
  platform.session.facilitySettings.kvc_has_shop_vnext === 'true';

/** What the facility, the account and the staff member have set. */
export const settingsCalls = {
  isFacilityEnabledForNewShop,

  getFacilitySettingsV2: () =>
    platform.request({
      method: 'get',
      url: url.core`/v2/pro/facility/ExtendedSettings`,
      mapper: mapGetFacilityExtendedSettingsResponse,
      // Everybody waits for it on the way in, and can do without
      options: { patienceMsec: 5000 },
    }),

  getLoggedUserFacilitySettings: (): FacilitySettings => platform.session.facilitySettings,

  /** The facility's members use the maker's own app. */
  isFacilityUsingOrvantaApp: (): boolean => platform.session.facilitySettings.isUsingOrvantaApp === 'true',

  async saveLoggedStaffPreference(key: string, value: unknown) {
    const { staff } = platform.session;
    const preference = { key, value: JSON.stringify(value) };
    const response = await platform.request({
      method: 'post',
      url: url.facility`/Core/Staff/${signedIn.staffId}/SetPreference`,
      body: { preference },
    });
    const kept = staff?.preferences?.find((one) => one.key === key);
    if (kept && !response.hasErrors()) kept.value = preference.value;
    return response;
  },

  getLoggedUserSettings: () =>
    platform.request<{ profile?: Record<string, string> }>({
      method: 'post',
      url: url.facility`/Core/User/${signedIn.userId}/GetExtendedProfile`,
    }),

  /** Every value goes as its text; settings without one are left out. */
  saveLoggedUserSettings(settings: Record<string, string | number | boolean | null | undefined>) {
    if (platform.session.user) CacheService.delete(settingsCalls.getUserSettingsCacheKey(signedIn.userId));
    const given = Object.entries(settings).filter(([, value]) => value != null);
    return platform.request({
      method: 'post',
      url: url.facility`/Core/User/${signedIn.userId}/SaveExtendedData`,
      body: { data: Object.fromEntries(given.map(([key, value]) => [key, String(value)])) },
    });
  },

  getUserSettingsCacheKey: (userId: string): string => `userSettings_${userId}`,
};
