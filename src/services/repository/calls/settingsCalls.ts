import { ConfigurationService } from '@/services/ConfigurationService';
import type { FacilitySettings } from '@/services/domain/session';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { CacheService } from '@/services/repository/CacheService';
import { requireData } from '@/services/repository/dataOf';
import { mapGetFacilityExtendedSettingsResponse } from '@/services/repository/mappers/settingsMappers';
import { platform, signedIn, url } from '@/services/repository/platform';
import { holdSession } from '@/services/repository/savesInTurn';

/** Decides which of the two booking calls a class takes: whoever books requires the facility's settings first. */
export const isFacilityEnabledForNewShop = (): boolean =>
  ['debug', 'development'].includes(ConfigurationService.environment) ||
  platform.session.facilitySettings?.kvc_has_shop_vnext === 'true';

/** What the facility, the account and the staff member have set. */
export const settingsCalls = {
  isFacilityEnabledForNewShop,

  getFacilitySettingsV2: () =>
    platform.request({
      method: 'get',
      url: url.core`/v2/pro/facility/ExtendedSettings`,
      mapper: mapGetFacilityExtendedSettingsResponse,
    }),

  /** Takes them into the session. Fails when the facility can't be asked. */
  async loadFacilitySettings(): Promise<void> {
    const requireSession = holdSession();
    const settings = requireData(await settingsCalls.getFacilitySettingsV2());
    requireSession();
    platform.session.facilitySettings = settings;
    EventAggregatorService.publishFacilitySettingsFound();
  },

  /** For whoever acts on one of them, and where the sign-in could not bring them. */
  async requireFacilitySettings(): Promise<void> {
    if (!platform.session.facilitySettings) await settingsCalls.loadFacilitySettings();
  },

  getLoggedUserFacilitySettings: (): FacilitySettings | undefined => platform.session.facilitySettings,

  /** The facility's members use the maker's own app. */
  isFacilityUsingOrvantaApp: (): boolean => platform.session.facilitySettings?.isUsingOrvantaApp === 'true',

  async saveLoggedStaffPreference(key: string, value: unknown) {
    const { staff } = platform.session;
    const preference = { key, value: JSON.stringify(value) };
    const response = await platform.request({
      url: url.facility`/Core/Staff/${signedIn.staffId}/SetPreference`,
      body: { preference },
    });
    const kept = staff?.preferences?.find((one) => one.key === key);
    if (kept && !response.hasErrors()) kept.value = preference.value;
    return response;
  },

  getLoggedUserSettings: () =>
    platform.request<{ profile?: Record<string, string> }>({
      url: url.facility`/Core/User/${signedIn.userId}/GetExtendedProfile`,
    }),

  /** Every value goes as its text; settings without one are left out. */
  saveLoggedUserSettings(settings: Record<string, string | number | boolean | null | undefined>) {
    if (platform.session.user) CacheService.delete(settingsCalls.getUserSettingsCacheKey(signedIn.userId));
    const given = Object.entries(settings).filter(([, value]) => value != null);
    return platform.request({
      url: url.facility`/Core/User/${signedIn.userId}/SaveExtendedData`,
      body: { data: Object.fromEntries(given.map(([key, value]) => [key, String(value)])) },
    });
  },

  getUserSettingsCacheKey: (userId: string): string => `userSettings_${userId}`,
};
