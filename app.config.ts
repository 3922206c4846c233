import type { ExpoConfig } from 'expo/config';
import { FONT_FACES } from './assets/fontFaces.ts';
import { buildEnvironment } from './environments/buildEnvironment.ts';
import packageJson from './package.json' with { type: 'json' };

const config: ExpoConfig = {
  name: 'Zelvarin',
  slug: 'zelvarin-trading',
  scheme: 'zelvarin',
  version: packageJson.version,
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'ios', 'web'],
  android: { package: 'com.zelvarin.trading', versionCode: 1 },
  ios: { bundleIdentifier: 'com.zelvarin.trading', buildNumber: '1', supportsTablet: false },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    './scripts/withPackagedPages.ts',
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
  extra: { environment: buildEnvironment(process.env.APP_ENV ?? 'dev', { settings: process.env }) },
};

export default config;
