import Constants from 'expo-constants';

import { readBuildSettings } from './readBuildSettings';

/** `npm start` tells development builds where its stand-in platform is. */
const settingsOfBundler = JSON.parse(process.env.EXPO_PUBLIC_BUILD_SETTINGS ?? '{}');

export const buildSettings = readBuildSettings(settingsOfBundler, Constants.expoConfig?.extra);
