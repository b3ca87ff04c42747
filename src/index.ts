import { registerRootComponent } from 'expo';

import { splashScreen } from '@/device/splashScreen';

import { ExtendedSplashScreen } from './ExtendedSplashScreen';

splashScreen.hold();
registerRootComponent(ExtendedSplashScreen);
