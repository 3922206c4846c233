import type { ExpoConfig } from 'expo/config';
import { FONT_FACES } from './assets/fontFaces.ts';
import { buildEnvironment } from './environments/buildEnvironment.ts';
import packageJson from './package.json' with { type: 'json' };

const name = process.env.APP_ENV ?? 'dev';

const config: ExpoConfig = {
  name: 'Zelvarin',
  slug: 'zelvarin-trading',
  scheme: 'zelvarin',
  version: packageJson.version,
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'ios', 'web'],
  android: {
    package: 'com.zelvarin.trading',
    versionCode: 1,
    // Without this file of the messaging service no notification reaches the phone.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
  },
  ios: { bundleIdentifier: 'com.zelvarin.trading', buildNumber: '1', supportsTablet: false },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    './scripts/withPackagedPages.ts',
    [
      './scripts/withIdentityCheck.ts',
      {
        mavenRepository: process.env.IDENTITY_CHECK_MAVEN_REPOSITORY,
        podSources: process.env.IDENTITY_CHECK_POD_SOURCES,
      },
    ],
    ['expo-notifications', { mode: name === 'dev' ? 'development' : 'production' }],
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
  ],
  // Code that several later screens share comes with the first of them, not with the first page.
  experiments: { chunking: { mode: 'granular' } } as ExpoConfig['experiments'],
  extra: { environment: buildEnvironment(name, { settings: process.env }) },
};

export default config;
