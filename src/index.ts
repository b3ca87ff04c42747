import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';

import { pressChoicesWithSpaceKey } from '@/components/touch/spaceKey';
import { splashScreen } from '@/device/splashScreen';

import { Root } from './Root';

// The navigation history is never stored, so screens may hand each other callbacks and dates.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

splashScreen.hold();
pressChoicesWithSpaceKey();
registerRootComponent(Root);
