import { ConfigurationService } from '@/services/ConfigurationService';
import type { FacilitySettings } from '@/services/domain/session';
import { CacheService } from '@/services/repository/CacheService';
import { requireData } from '@/services/repository/dataOf';
import { mapGetFacilityExtendedSettingsResponse } from '@/services/repository/mappers/settingsMappers';
import { platform, signedIn, url } from '@/services/repository/platform';
import { holdSession } from '@/services/repository/savesInTurn';
import { Store } from '@/services/Store';

/** What the facility signed in to has set. As long as there is nothing, nobody knows: no setting is off. */
class KnownFacilitySettings extends Store<FacilitySettings | undefined> {
  readonly forget = (): void => this.set(undefined);

  /** Fails when the facility can't be asked. */
  readonly load = async (): Promise<FacilitySettings> => {
    const requireSession = holdSession();
    const settings = requireData(await settingsCalls.getFacilitySettingsV2());
    requireSession();
    this.set(settings);
    return settings;
  };

  /** The same for whoever needs to know, and asks only where the sign-in has not brought them. */
  readonly require = async (): Promise<FacilitySettings> => this.getCurrent() ?? this.load();
}

export const facilitySettings = new KnownFacilitySettings(undefined);

/** Decides which of the two booking calls a class takes. Fails when the facility can't be asked. */
export const isFacilityEnabledForNewShop = async (): Promise<boolean> =>
  ['debug', 'development'].includes(ConfigurationService.environment) ||
  (await facilitySettings.require()).kvc_has_shop_vnext === 'true';

/** What the facility, the account and the staff member have set. */
export const settingsCalls = {
  facilitySettings,
  isFacilityEnabledForNewShop,

  getFacilitySettingsV2: () =>
    platform.request({
      method: 'get',
      url: url.core`/v2/pro/facility/ExtendedSettings`,
      mapper: mapGetFacilityExtendedSettingsResponse,
    }),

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
