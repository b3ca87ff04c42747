import Constants from 'expo-constants';

import { readBuildSettings } from './readBuildSettings';
import { pageSettings } from './pageSettings';

/** What the server wrote into the page wins over the build, so that one build serves every surrounding. */
export const buildSettings = readBuildSettings(pageSettings, Constants.expoConfig?.extra);
