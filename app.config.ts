import type { ExpoConfig } from 'expo/config';

import buildSettingNames from './src/device/buildSettingNames.json';

/** What a build may do that others don't, it has to ask for. */
const isProduction = (process.env.ENVIRONMENT || 'production') === 'production';

const config: ExpoConfig = {
  name: 'Kelvora for Professionals',
  slug: 'kelvorapro',
  scheme: 'kelvorapro',
  version: '1.0.0',
  icon: './src/assets/images/icon.png',
  orientation: 'default',
  userInterfaceStyle: 'light',
  platforms: ['ios', 'android', 'web'],
  ios: {
    bundleIdentifier: 'com.kelvora.pro',
    buildNumber: '1',
    appleTeamId: process.env.APPLE_TEAM_ID,
    supportsTablet: false,
    googleServicesFile: process.env.FIREBASE_IOS_FILE ?? './config/firebase/GoogleService-Info.plist',
    // The phone's own pages, such as its camera and photos, would all speak English.
    infoPlist: { CFBundleAllowMixedLocalizations: true },
  },
  android: {
    package: 'com.kelvora.pro',
    versionCode: 1,
    adaptiveIcon: { foregroundImage: './src/assets/images/adaptive-icon.png', backgroundColor: '#0D0D0D' },
    // `src/device/keyboard` keeps fields above the keyboard; the system moving its window would be one time too many.
    softwareKeyboardLayoutMode: 'resize',
    // To draw over other apps, which only the menu of a development build does; that one asks for it itself.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    // What was typed about members stays on the phone, as it does on iPhones.
    allowBackup: false,
    googleServicesFile: process.env.FIREBASE_ANDROID_FILE ?? './config/firebase/google-services.json',
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/images/icon.png' },
  plugins: [
    // First in the list: it must see the project before the others have changed it.
    [
      'onesignal-expo-plugin',
      // Its extension would ask for less than the app does, and its libraries refuse that.
      { mode: isProduction ? 'production' : 'development', iPhoneDeploymentTarget: '16.4' },
    ],
    '@react-native-firebase/app',
    '@react-native-firebase/crashlytics',
    [
      'expo-build-properties',
      {
        // Firebase comes as Swift packages, which refuse static frameworks.
        ios: { useFrameworks: 'dynamic' },
        // The stand-in platform speaks plain HTTP.
        android: { usesCleartextTraffic: !isProduction },
      },
    ],
    [
      'expo-calendar',
      {
        calendarPermission: 'Your own events are shown beside the activities of the day.',
        remindersPermission: false,
      },
    ],
    [
      'expo-image-picker',
      {
        cameraPermission: 'You can take a photo and send it to a member.',
        photosPermission: 'You can choose a photo and send it to a member.',
        microphonePermission: false,
      },
    ],
    [
      'expo-splash-screen',
      // Android shows a circle 192 points wide of it.
      { image: './src/assets/images/splash-screen.png', imageWidth: 180, backgroundColor: '#f3f3f3' },
    ],
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-font',
    'expo-localization',
  ],
  // What `buildSettings` reads on a phone.
  extra: Object.fromEntries(Object.keys(buildSettingNames).map((name) => [name, process.env[name] ?? ''])),
};

export default config;
