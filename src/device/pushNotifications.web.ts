import type { PermissionState } from './permission';
import type { PushHandlers, PushNotification, PushNotifications } from './pushNotifications';

/**
 * The push service of the phone that the browser plays. Two events on the window stand for it, with a
 * `PushNotification` as their detail:
 *   window.dispatchEvent(new CustomEvent('push:arrived', { detail: { title, body, additionalData } }))
 *   window.dispatchEvent(new CustomEvent('push:opened', { detail: { additionalData } }))
 * An arrived push is shown by the browser where it may; tapping it opens it. The tags lie in the item
 * "phone:pushTags" of the page's local storage.
 */
const tagsItem = 'phone:pushTags';
const readTags = (): Record<string, string> => JSON.parse(localStorage.getItem(tagsItem) ?? '{}');

let handlers: PushHandlers | undefined;

const detailOf = (event: Event) => (event as CustomEvent<PushNotification>).detail;
const onOpened = (event: Event) => handlers?.onOpened(detailOf(event));
const onArrived = (event: Event) => {
  const push = detailOf(event);
  if (!handlers?.shouldDisplay(push) || getPermission() !== 'granted') return;
  const shown = new Notification(push.title ?? '', { body: push.body });
  shown.onclick = () => handlers?.onOpened(push);
};

function getPermission(): PermissionState {
  if (!('Notification' in globalThis)) return 'unavailable';
  const states = { default: 'denied', granted: 'granted', denied: 'blocked' } as const;
  return states[Notification.permission];
}

export const pushNotifications: PushNotifications = {
  initialize() {},

  setHandlers(newHandlers) {
    handlers = newHandlers;
    window.addEventListener('push:opened', onOpened);
    window.addEventListener('push:arrived', onArrived);
  },
  clearHandlers() {
    handlers = undefined;
    window.removeEventListener('push:opened', onOpened);
    window.removeEventListener('push:arrived', onArrived);
  },

  setTags: (tags) => localStorage.setItem(tagsItem, JSON.stringify({ ...readTags(), ...tags })),
  deleteTags(names) {
    const kept = Object.entries(readTags()).filter(([name]) => !names.includes(name));
    localStorage.setItem(tagsItem, JSON.stringify(Object.fromEntries(kept)));
  },

  getPermission: async () => getPermission(),
  async requestPermission() {
    if (getPermission() === 'denied') await Notification.requestPermission();
    return getPermission();
  },
};
