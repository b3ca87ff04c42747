import { useEffect } from 'react';
import { BackHandler } from 'react-native';

/** While a handler is given, Android's back button calls it instead of leaving the screen. */
export function useBackPress(handler: (() => void) | undefined): void {
  useEffect(() => {
    if (!handler) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      handler();
      return true;
    });
    return () => subscription.remove();
  }, [handler]);
}
