import type { PermissionState } from './permission';
import { playedPermission } from './playedPermission';
import type { PushHandlers, PushNotification, PushNotifications } from './pushNotifications';

declare global {
  // Global variables are declared with var.
  var phonePush: { arrive: (push: PushNotification) => void; open: (push: PushNotification) => void };
}

let handlers: PushHandlers | undefined;
/** A push whose tap has started the app. */
let opened: PushNotification | undefined;

/**
 * The push service of the phone that the browser plays, for tests and the console:
 *   phonePush.arrive({ title, body, additionalData }) is a push that comes in while the app is open. It is shown
 *   where the browser may show notifications, and tapping it opens it;
 *   phonePush.open({ additionalData }) is a tap on one; it waits for an app that is still starting.
 * The tags lie in the item "phone:pushTags" of the page's local storage.
 */
globalThis.phonePush = {
  arrive(push) {
    if (!handlers?.shouldDisplay(push) || getPermission() !== 'granted') return;
    const shown = new Notification(push.title ?? '', { body: push.body });
    shown.onclick = () => handlers?.onOpened(push);
  },
  open(push) {
    if (handlers) handlers.onOpened(push);
    else opened = push;
  },
};

/** Called "push". Without it the browser's own counts. */
const permission = playedPermission('push');

const tagsItem = 'phone:pushTags';
const readTags = (): Record<string, string> => JSON.parse(localStorage.getItem(tagsItem) ?? '{}');

function getPermission(): PermissionState {
  const played = permission.read();
  if (played) return played;
  if (!('Notification' in globalThis)) return 'unavailable';
  const states = { default: 'denied', granted: 'granted', denied: 'blocked' } as const;
  return states[Notification.permission];
}

export const pushNotifications: PushNotifications = {
  initialize() {},

  setHandlers(newHandlers) {
    handlers = newHandlers;
    const push = opened;
    opened = undefined;
    // The phone answers a moment later as well.
    if (push) setTimeout(() => newHandlers.onOpened(push));
  },
  clearHandlers: () => void (handlers = undefined),

  setTags: (tags) => localStorage.setItem(tagsItem, JSON.stringify({ ...readTags(), ...tags })),
  deleteTags(names) {
    const kept = Object.entries(readTags()).filter(([name]) => !names.includes(name));
    localStorage.setItem(tagsItem, JSON.stringify(Object.fromEntries(kept)));
  },

  getPermission: async () => getPermission(),
  async requestPermission() {
    if (permission.read()) return permission.ask();
    if (getPermission() === 'denied') await Notification.requestPermission();
    return getPermission();
  },
};
