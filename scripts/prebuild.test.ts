import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';

const root = join(import.meta.dirname, '..');

test("both phones' projects get the packaged pages and what the identity check needs", {
  timeout: 90_000,
}, () => {
  // Writing the projects changes package.json, so it happens in a copy.
  const project = mkdtempSync(join(tmpdir(), 'prebuild-'));
  onTestFinished(() => rmSync(project, { recursive: true }));
  for (const name of ['package.json', 'app.config.ts']) cpSync(join(root, name), join(project, name));
  for (const name of ['node_modules', 'scripts', 'assets', 'environments']) {
    symlinkSync(join(root, name), join(project, name));
  }
  const expo = join(root, 'node_modules/expo');
  execFileSync(
    process.execPath,
    [join(expo, 'bin/cli'), 'prebuild', '--no-install', '--template', join(expo, 'template.tgz')],
    {
      cwd: project,
      env: {
        ...process.env,
        EXPO_OFFLINE: '1',
        EXPO_NO_TELEMETRY: '1',
        CI: '1',
        IDENTITY_CHECK_MAVEN_REPOSITORY: 'https://android.identity.test',
        IDENTITY_CHECK_POD_SOURCES: 'https://ios.identity.test',
      },
      stdio: 'pipe',
    },
  );

  const read = (file: string) => readFileSync(join(project, file), 'utf8');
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

  expect(read('android/build.gradle')).toContain('maven { url "https://android.identity.test" }');
  expect(read('ios/Podfile')).toContain("source 'https://ios.identity.test'");
  expect(read('ios/Zelvarin/Info.plist')).toContain('NSCameraUsageDescription');
});
