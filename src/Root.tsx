import { ExtendedSplashScreen } from './ExtendedSplashScreen';

/** A phone has the whole app at hand from the start on. */
export const Root = ExtendedSplashScreen;
