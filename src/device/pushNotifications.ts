/*
 * Connects the app to OneSignal for pushes, tags and the permission to notify. The module holds
 * one set of handlers at a time, and two fixed listeners look it up whenever an event arrives.
 * Setting handlers registers these listeners, clearing them takes both away.
 */
import {
  type NotificationClickEvent,
  type NotificationWillDisplayEvent,
  OneSignal,
} from 'react-native-onesignal';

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

export interface PushNotifications {
  /** Connects to the push service, without sharing the location. */
  initialize: (appId: string) => void;
  setHandlers: (handlers: PushHandlers) => void;
  clearHandlers: () => void;
  /** Tags tell the push service whose phone this is. */
  setTags: (tags: Record<string, string>) => void;
  deleteTags: (names: string[]) => void;
  getPermission: () => Promise<PermissionState>;
  /** Asks for alerts, badges and sounds. */
  requestPermission: () => Promise<PermissionState>;
}

let handlers: PushHandlers | undefined;

/**
 * Defined once for the module, because removing a listener needs the very function that was added.
 */
const onClick = ({ notification }: NotificationClickEvent) => handlers?.onOpened(notification);
const onArrival = (event: NotificationWillDisplayEvent) => {
  // A push is displayed unless a handler says no; without handlers it is shown as well.
  if (handlers && !handlers.shouldDisplay(event.getNotification())) event.preventDefault();
};

async function getPermission(): Promise<PermissionState> {
  if (await OneSignal.Notifications.getPermissionAsync()) return 'granted';
  // Not granted but still open to a request counts as "denied"; once the system would not ask
  // again, it is "blocked".
  return (await OneSignal.Notifications.canRequestPermission()) ? 'denied' : 'blocked';
}

export const pushNotifications: PushNotifications = {
  initialize(appId) {
    OneSignal.initialize(appId);
    OneSignal.Location.setShared(false);
  },

  setHandlers(newHandlers) {
    // Clearing comes first, so a second call does not leave the listeners registered twice; after
    // the assignment it would wipe the new handlers.
    pushNotifications.clearHandlers();
    handlers = newHandlers;
    OneSignal.Notifications.addEventListener('click', onClick);
    OneSignal.Notifications.addEventListener('foregroundWillDisplay', onArrival);
  },
  clearHandlers() {
    handlers = undefined;
    OneSignal.Notifications.removeEventListener('click', onClick);
    OneSignal.Notifications.removeEventListener('foregroundWillDisplay', onArrival);
  },

  setTags: (tags) => OneSignal.User.addTags(tags),
  deleteTags: (names) => OneSignal.User.removeTags(names),

  getPermission,
  async requestPermission() {
    // With false, OneSignal does not offer the way to the settings when the permission was refused
    // before.
    await OneSignal.Notifications.requestPermission(false);
    // Read afresh, as the answer to the request alone would not tell "denied" from "blocked".
    return getPermission();
  },
};
