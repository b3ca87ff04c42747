import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';

/**
 * Reloads when the user comes back to the app, or to the screen from another one, if what shows is older than `maxAge`
 * milliseconds. Its age counts from the opening of the screen and from each return that has reloaded it; the function that
 * this gives starts it anew. Without an age every return to the app reloads, and none from another screen.
 */
export function useReturnToApp(maxAge: number, reload: () => void): () => void {
  const navigation = use(NavigationContext);
  const loadedAt = useRef(0);
  const markLoaded = () => void (loadedAt.current = Date.now());

  const comeBack = useEffectEvent(() => {
    if (maxAge && Date.now() - loadedAt.current <= maxAge) return;
    markLoaded();
    reload();
  });
  useEffect(() => {
    loadedAt.current = Date.now();
    const appStates = AppState.addEventListener('change', (state) => {
      if (state === 'active') comeBack();
    });
    return () => appStates.remove();
  }, []);
  useEffect(
    () => (maxAge ? navigation?.addListener('focus', () => comeBack()) : undefined),
    [navigation, maxAge],
  );
  return markLoaded;
}
