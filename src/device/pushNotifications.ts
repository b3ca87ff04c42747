import type { PermissionState } from './permission';

export interface PushNotification {
  title?: string;
  body?: string;
  /** What the sender put beside the visible text. */
  additionalData?: object;
}

export interface PushHandlers {
  onOpened: (notification: PushNotification) => void;
  /** Asked when a push arrives while the app is in the foreground. */
  shouldDisplay: (notification: PushNotification) => boolean;
}

export const pushNotifications = {
  /** Connects to the push service, without sharing the location. */
  initialize: (_appId: string): void => {},
  setHandlers: (_handlers: PushHandlers): void => {},
  clearHandlers: (): void => {},
  /** Tags tell the push service whose phone this is. */
  setTags: (_tags: Record<string, string>): void => {},
  deleteTags: (_names: string[]): void => {},
  getPermission: async (): Promise<PermissionState> => 'denied',
  /** Asks for alerts, badges and sounds. */
  requestPermission: async (): Promise<PermissionState> => 'denied',
};
