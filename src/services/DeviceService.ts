import { deviceInfo } from '@/device/deviceInfo';

/** The facts about the phone that the platform and the feedback form are told. */
export const DeviceService = {
  getCulture: () => deviceInfo.language,
  getPlaform: () => deviceInfo.platform,
  getAppVersion: () => deviceInfo.appVersion,
  getDeviceBrandAndModel: () => `${deviceInfo.brand} ${deviceInfo.model}`,
  getSystemVersion: () => deviceInfo.systemVersion,
};
