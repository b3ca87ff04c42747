import Constants from 'expo-constants';

import { readBuildSettings } from './readBuildSettings';

export const buildSettings = readBuildSettings(Constants.expoConfig?.extra);
