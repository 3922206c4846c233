import type { ExpoConfig } from 'expo/config';
import { FONT_FACES } from './assets/fontFaces.ts';
import { LOGO, SPLASH } from './assets/logo.ts';
import { buildEnvironment, readBuildNumber } from './environments/buildEnvironment.ts';
import { updateServer } from './environments/updateServer.ts';
import packageJson from './package.json' with { type: 'json' };

const name = process.env.APP_ENV ?? 'dev';
const buildNumber = readBuildNumber(name, process.env);
const { GOOGLE_IOS_CLIENT_ID, GOOGLE_SERVICES_FILE, GOOGLE_SERVICES_INFO_FILE, GOOGLE_WEB_CLIENT_ID } =
  process.env;

/** The app's languages as phones name them. Each lets its owner choose one for this app alone. */
const LANGUAGES = [
  'en',
  'es-ES',
  'zh-Hans',
  'zh-Hant',
  'vi',
  'ar',
  'th',
  'it',
  'de',
  'es-419',
  'pt-BR',
  'mn',
];

// scripts/drawIcons.ts draws them.
const ICONS = './assets/app-icons';

const plugins: ExpoConfig['plugins'] = [
  './scripts/withPackagedPages.ts',
  './scripts/withAttribution.ts',
  './scripts/withIdentityCheck.ts',
  // Android draws the app anew in another language, and it reads which one that is.
  ['expo-localization', { supportedLocales: LANGUAGES, allowDynamicLocaleChangesAndroid: false }],
  [
    'expo-notifications',
    {
      mode: name === 'dev' ? 'development' : 'production',
      icon: `${ICONS}/notification.png`,
      color: '#0064FA',
    },
  ],
  [
    'expo-splash-screen',
    {
      backgroundColor: SPLASH.ground,
      image: `${ICONS}/splash.png`,
      imageWidth: LOGO.width,
      // Android has room for the sign alone.
      android: { drawable: { icon: `${ICONS}/splash.xml` } },
    },
  ],
  [
    'expo-font',
    {
      ios: { fonts: FONT_FACES.map(({ phoneFile }) => phoneFile) },
      android: {
        fonts: FONT_FACES.map(({ name, phoneFile, weight }) => ({
          fontFamily: name,
          fontDefinitions: [{ path: phoneFile, weight }],
        })),
      },
    },
  ],
];

if (GOOGLE_IOS_CLIENT_ID && GOOGLE_WEB_CLIENT_ID) {
  // Google leads back to the app by its own id, read backwards.
  const iosUrlScheme = GOOGLE_IOS_CLIENT_ID.split('.').reverse().join('.');
  plugins.push(['@react-native-google-signin/google-signin', { iosUrlScheme }]);
}

if (GOOGLE_SERVICES_INFO_FILE) plugins.push('./scripts/withAppleMessaging.ts');

const config: ExpoConfig = {
  name: 'Zelvarin',
  slug: 'zelvarin-trading',
  scheme: 'zelvarin',
  version: packageJson.version,
  orientation: 'portrait',
  platforms: ['android', 'ios', 'web'],
  icon: `${ICONS}/icon.png`,
  android: {
    package: 'com.zelvarin.trading',
    versionCode: buildNumber,
    adaptiveIcon: {
      foregroundImage: `${ICONS}/adaptive-icon.png`,
      monochromeImage: `${ICONS}/monochrome-icon.png`,
      backgroundColor: SPLASH.ground,
    },
    // What belongs to a user is encrypted with a key that never leaves the phone.
    allowBackup: false,
    // Libraries ask for these, and the app does nothing that needs them.
    blockedPermissions: [
      'android.permission.RECEIVE_BOOT_COMPLETED',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.WRITE_EXTERNAL_STORAGE',
      'com.google.android.gms.permission.AD_ID',
    ],
    // Without this file of the messaging service no notification reaches the phone.
    googleServicesFile: GOOGLE_SERVICES_FILE,
  },
  ios: {
    bundleIdentifier: 'com.zelvarin.trading',
    buildNumber: String(buildNumber),
    supportsTablet: false,
    // Usual encryption of the user's own data and of connections need not be reported.
    config: { usesNonExemptEncryption: false },
    googleServicesFile: GOOGLE_SERVICES_INFO_FILE,
    userInterfaceStyle: 'automatic',
    infoPlist: {
      NSFaceIDUsageDescription: 'Open the app with your face instead of your password.',
      // Only the sandbox on the developer's own machine speaks without encryption.
      NSAppTransportSecurity: { NSAllowsArbitraryLoads: false, NSAllowsLocalNetworking: name === 'dev' },
    },
  },
  web: { bundler: 'metro', output: 'single' },
  plugins,
  // Code that several later screens share comes with the first of them, not with the first page.
  experiments: { chunking: { mode: 'granular' } },
  extra: {
    environment: buildEnvironment(name, { settings: process.env }),
    eas: { projectId: process.env.OTA_UPDATES_PROJECT_ID },
  },
  ...updateServer(name, process.env),
};

export default config;
