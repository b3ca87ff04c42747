import * as SplashScreen from 'expo-splash-screen';

/** The phone's own splash screen: held from the first moment until the app has something to show. */
export const splashScreen = {
  hold: (): void => void SplashScreen.preventAutoHideAsync(),
  hide: (): void => SplashScreen.hide(),
};
