import { execFile, execFileSync } from 'node:child_process';
import {
  cpSync,
  existsSync,
  globSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  statSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { appSupportedLocales } from '#/localisation/logic/localeCodes';
import { readBuildNumber } from '../environments/buildEnvironment.ts';
import { updateServer } from '../environments/updateServer.ts';

const root = join(import.meta.dirname, '..');

/** A production build with everything that settings can turn on. */
const SETTINGS = {
  APP_ENV: 'prod',
  APP_BUILD_NUMBER: '47',
  // Android's counterpart is missing: neither phone needs the other's.
  GOOGLE_SERVICES_INFO_FILE: 'messaging.plist',
  GOOGLE_IOS_CLIENT_ID: '7-phones.apps.googleusercontent.com',
  GOOGLE_WEB_CLIENT_ID: '7-web.apps.googleusercontent.com',
  IDENTITY_CHECK_MAVEN_REPOSITORY: 'https://android.identity.test',
  IDENTITY_CHECK_POD_SOURCES: 'https://ios.identity.test',
  OTA_UPDATES_ADDRESS: 'https://updates.test/manifest',
  OTA_UPDATES_CERTIFICATE: 'updates.pem',
};

let project: string;
const read = (file: string) => readFileSync(join(project, file), 'utf8');
const findAll = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, found]) => found!).sort();

/** Those of the libraries that an Android build takes. */
const readLibraryManifests = () =>
  globSync('node_modules/{*,@*/*}/android/src/main/AndroidManifest.xml', { cwd: root })
    .filter((file) => !file.includes('@react-native-firebase'))
    .map((file) => readFileSync(join(root, file), 'utf8'));

beforeAll(() => {
  // Writing the projects changes package.json, so it happens in a copy.
  project = mkdtempSync(join(tmpdir(), 'prebuild-'));
  for (const name of ['package.json', 'app.config.ts', 'react-native.config.ts']) {
    cpSync(join(root, name), join(project, name));
  }
  for (const name of ['node_modules', 'scripts', 'assets', 'environments']) {
    symlinkSync(join(root, name), join(project, name));
  }
  writeFileSync(join(project, 'updates.pem'), 'the certificate');
  writeFileSync(join(project, 'messaging.plist'), '<plist><dict></dict></plist>');
  const expo = join(root, 'node_modules/expo');
  execFileSync(
    process.execPath,
    [join(expo, 'bin/cli'), 'prebuild', '--no-install', '--template', join(expo, 'template.tgz')],
    {
      cwd: project,
      env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1', ...SETTINGS },
      stdio: 'pipe',
    },
  );
}, 180_000);
afterAll(() => rmSync(project, { recursive: true }));

it("both phones' projects get the packaged pages", () => {
  for (const folder of ['android/app/src/main/assets', 'ios/Zelvarin']) {
    const chart = read(`${folder}/WebChart.bundle/chart.html`);
    expect(chart).toContain('webViewLoaded');
    expect(chart).toContain("default-src 'none'");
    const licences = read(`${folder}/WebChart.bundle/licenses.html`);
    for (const wanted of [
      'href="https://www.tradingview.com/"',
      'lightweight-charts 5',
      'trading-signals 8',
    ]) {
      expect(licences).toContain(wanted);
    }
  }
  // Once where it is declared, and once among what is copied into the app.
  expect(read('ios/Zelvarin.xcodeproj/project.pbxproj').match(/WebChart\.bundle in Resources/g)).toHaveLength(
    2,
  );
});

it('an iPhone says why it asks, asks for nothing else, and speaks to no server without encryption', () => {
  const plist = read('ios/Zelvarin/Info.plist');
  // Nobody is asked whether the app may track them.
  expect(findAll(plist, /NS(\w+)UsageDescription<\/key>\s*<string>(?!Allow )\w/g)).toEqual([
    'Camera',
    'FaceID',
    'LocationWhenInUse',
    'Microphone',
    'PhotoLibrary',
  ]);
  expect(plist).not.toMatch(/NSAllows\w+<\/key>\s*<true/);
  expect(read('ios/Podfile')).toContain('$RNAppsFlyerStrictMode = true');
  const rights = read('ios/Zelvarin/Zelvarin.entitlements');
  expect(rights).toContain('com.apple.developer.applesignin');
  expect(rights).toMatch(/aps-environment<\/key>\s*<string>production/);
});

it('Android gets the permissions that the app needs, and none that only its libraries want', () => {
  const permission = /<uses-permission\s+android:name="(?:[\w.]+\.)?(\w+)"/g;
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const blocked = findAll(manifest, /\.(\w+)" tools:node="remove"/g);
  const asked = [manifest, ...readLibraryManifests()].flatMap((text) => findAll(text, permission));
  expect([...new Set(asked)].filter((name) => !blocked.includes(name)).sort()).toEqual([
    'ACCESS_NETWORK_STATE',
    'ACCESS_WIFI_STATE',
    'INTERNET',
    'POST_NOTIFICATIONS',
    // For pictures of documents, on older phones.
    'READ_EXTERNAL_STORAGE',
    'USE_BIOMETRIC',
    'USE_FINGERPRINT',
    'VIBRATE',
  ]);
  expect(manifest).toContain('android:allowBackup="false"');
});

it('stores and phones learn its languages, its number, and that it has no encryption to report', () => {
  const plist = read('ios/Zelvarin/Info.plist');
  const [, languages = ''] = plist.match(/CFBundleLocalizations<\/key>\s*<array>(.*?)<\/array>/s)!;
  expect(findAll(languages, /<string>([^<]+)/g)).toHaveLength(appSupportedLocales.length);
  const android = read('android/app/src/main/res/xml/locales_config.xml');
  expect(findAll(android, /android:name="([^"]+)"/g)).toEqual(findAll(languages, /<string>([^<]+)/g));
  expect(plist).toMatch(/ITSAppUsesNonExemptEncryption<\/key>\s*<false/);
  expect(plist).toMatch(/CFBundleVersion<\/key>\s*<string>47</);
  expect(read('android/app/build.gradle')).toContain('versionCode 47\n');
  expect(readBuildNumber('dev', {})).toBe(1);
  for (const APP_BUILD_NUMBER of [undefined, '1.2.3', '202612290800']) {
    expect(() => readBuildNumber('prod', { APP_BUILD_NUMBER })).toThrow('APP_BUILD_NUMBER');
  }
});

it('links and sign-ins lead back to the app', () => {
  expect(read('android/app/src/main/AndroidManifest.xml')).toContain('<data android:scheme="zelvarin"/>');
  const plist = read('ios/Zelvarin/Info.plist');
  for (const scheme of ['zelvarin', 'com.googleusercontent.apps.7-phones']) {
    expect(plist).toContain(`<string>${scheme}</string>`);
  }
});

it("both projects bear the brand's pictures", () => {
  const resources = 'android/app/src/main/res';
  const images = 'ios/Zelvarin/Images.xcassets';
  for (const file of [
    `${resources}/mipmap-anydpi-v26/ic_launcher.xml`,
    `${resources}/mipmap-xxhdpi/ic_launcher_monochrome.webp`,
    `${resources}/drawable-xxhdpi/notification_icon.png`,
    `${resources}/drawable/splashscreen_logo.xml`,
    `${images}/SplashScreenLogo.imageset/image@3x.png`,
  ]) {
    expect(existsSync(join(project, file)), file).toBe(true);
  }
  // A project without an icon gets a blank one.
  const icon = join(project, images, 'AppIcon.appiconset/App-Icon-1024x1024@1x.png');
  expect(statSync(icon).size).toBeGreaterThan(10_000);
});

it('new code comes over the air only when it is signed and fits the build', () => {
  const plist = read('ios/Zelvarin/Supporting/Expo.plist');
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  for (const text of [plist, manifest]) {
    expect(text).toContain(SETTINGS.OTA_UPDATES_ADDRESS);
    expect(text).toContain('the certificate');
  }
  for (const text of [plist, read('android/app/src/main/res/values/strings.xml')]) {
    expect(text).toContain('file:fingerprint');
  }
  expect(() => updateServer('prod', { OTA_UPDATES_ADDRESS: 'https://updates.test' })).toThrow(
    'OTA_UPDATES_CERTIFICATE',
  );
  expect(updateServer('prod', {})).toEqual({});
});

it('the builds find what the identity check needs', () => {
  expect(read('android/build.gradle')).toContain('maven { url "https://android.identity.test" }');
  expect(read('ios/Podfile')).toContain("source 'https://ios.identity.test'");
});

it('a minified build keeps the names by which the identity check tells how far it is', () => {
  expect(read('android/app/build.gradle')).toMatch(/proguardFiles .*"proguard-rules\.pro"/);
  const rules = read('android/app/proguard-rules.pro');
  const [, kept] = rules.match(/^-keep class (com\.sumsub\S+)\* \{ \*; \}$/m)!;
  expect(rules).toMatch(/^-keepattributes InnerClasses,EnclosingMethod$/m);
  const bridge = globSync('node_modules/@sumsub/*/android/**/*.java', { cwd: root });
  expect(bridge.map((file) => readFileSync(join(root, file), 'utf8')).join()).toContain(`import ${kept};`);
});

it('iPhones with the file of the messaging service take its library, and Android has one receiver of messages', async () => {
  const takesLibrary = async (platform: string, GOOGLE_SERVICES_INFO_FILE: string) => {
    const command = ['expo-modules-autolinking', 'react-native-config', '--json', '--platform', platform];
    const { stdout } = await promisify(execFile)(
      process.execPath,
      ['--no-warnings', '--eval', "require('expo/bin/autolinking')", ...command],
      { cwd: project, env: { ...process.env, GOOGLE_SERVICES_INFO_FILE } },
    );
    return '@react-native-firebase/messaging' in JSON.parse(stdout).dependencies;
  };
  const { GOOGLE_SERVICES_INFO_FILE: file } = SETTINGS;
  expect(
    await Promise.all([takesLibrary('ios', file), takesLibrary('ios', ''), takesLibrary('android', file)]),
  ).toEqual([true, false, false]);
  expect(read('ios/Zelvarin/AppDelegate.swift')).toContain('FirebaseApp.configure()');
  expect(read('ios/Zelvarin.xcodeproj/project.pbxproj')).toContain('GoogleService-Info.plist in Resources');
  expect(read('ios/Podfile.properties.json')).toContain('"ios.useFrameworks": "dynamic"');
  const receivers = readLibraryManifests().filter((text) => text.includes('firebase.MESSAGING_EVENT'));
  expect(receivers).toHaveLength(1);
});
