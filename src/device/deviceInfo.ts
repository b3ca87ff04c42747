export interface DeviceInfo {
  platform: 'ios' | 'android';
  /** Android's API level, iOS's major version. */
  osVersion: number;
  systemVersion: string;
  brand: string;
  model: string;
  /** Version and build number in one, for example "3.12.1.845". */
  appVersion: string;
  /** The language alone that the phone's owner prefers most, for example "it". */
  language: string;
  /** Neither a tablet nor a television. */
  isPhone: boolean;
}

export const deviceInfo = {} as DeviceInfo;

/** Whether the phone's own protections were removed (rooted, jailbroken). */
export async function isRooted(): Promise<boolean> {
  return false;
}
