import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

import { whileUsed } from './whileUsed';

const MINUTE_MS = 60_000;
const followers = new Set<() => void>();

/** Tells of each minute of the clock, and of the return to the app: while it sleeps, no timer runs. */
const keepTelling = whileUsed(() => {
  let timer: ReturnType<typeof setTimeout>;
  const tell = () => {
    clearTimeout(timer);
    timer = setTimeout(tell, MINUTE_MS - (Date.now() % MINUTE_MS));
    followers.forEach((follower) => follower());
  };
  const appStates = AppState.addEventListener('change', (state) => {
    if (state === 'active') tell();
  });
  tell();
  return () => {
    clearTimeout(timer);
    appStates.remove();
  };
});

function follow(follower: () => void): () => void {
  const stop = keepTelling();
  followers.add(follower);
  return () => {
    followers.delete(follower);
    stop();
  };
}

/**
 * What is said relative to now: "Today", "2 minutes ago", the red of what is overdue. The component is drawn anew when
 * that changes, even if its record doesn't, and only then.
 */
export const useNow = <Said extends string | number | boolean | undefined>(say: () => Said): Said =>
  useSyncExternalStore(follow, say);
