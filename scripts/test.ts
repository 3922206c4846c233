import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

type Outcome = { name: string; isGreen: boolean; output: string; seconds: number };

const run = (name: string, command: string, args: string[], settings = {}): Promise<Outcome> =>
  new Promise((resolve) => {
    const startedAt = Date.now();
    let output = '';
    const child = spawn(command, args, { env: { ...process.env, ...settings, FORCE_COLOR: '0' } });
    const add = (text: Buffer) => {
      output += text;
    };
    child.stdout.on('data', add);
    child.stderr.on('data', add);
    const end = (isGreen: boolean) =>
      resolve({ name, isGreen, output, seconds: (Date.now() - startedAt) / 1000 });
    child.on('error', () => end(false));
    child.on('close', (code) => end(code === 0));
  });

const reports = mkdtempSync(join(tmpdir(), 'tests-'));

const runTests = (name: string, projects: string[]): Promise<Outcome> =>
  run(name, 'vitest', [
    'run',
    ...projects.flatMap((project) => ['--project', project]),
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${join(reports, `${name}.json`)}`,
  ]);

/** How many tests passed and failed. A run that failed before its tests counts as one failure. */
const count = ({ name, isGreen }: Outcome): { passed: number; failed: number } => {
  try {
    const report = JSON.parse(readFileSync(join(reports, `${name}.json`), 'utf8'));
    return { passed: report.numPassedTests, failed: report.numFailedTests || Number(!isGreen) };
  } catch {
    return { passed: 0, failed: 1 };
  }
};

const report = (outcome: Outcome): Outcome => {
  const { name, isGreen, output, seconds } = outcome;
  console.log(`${isGreen ? 'ok    ' : 'FAILED'}  ${name} (${seconds.toFixed(1)} s)`);
  if (!isGreen) console.log(`\n${output}\n`);
  return outcome;
};

/** One journey starts the app from the scripts as the bundler writes them. */
const PLAIN_BUILD = { PLAIN_SCRIPTS: '1', WEB_BUILD_NAME: 'plain' };

const quick = await Promise.all([
  run('types', process.execPath, ['scripts/types.ts']).then(report),
  run('lint', 'biome', ['check', '.']).then(report),
  run('imports', process.execPath, ['scripts/checkImports.ts']).then(report),
  run('unused code', 'knip', ['--no-progress']).then(report),
  run('code that only tests use', 'knip', ['--no-progress', '--config', 'scripts/unusedByApp.ts']).then(
    report,
  ),
  runTests('unit', ['logic', 'views']).then(report),
  // The journeys need these, and there is time for them now.
  run('build for browsers', process.execPath, ['scripts/bundleWeb.ts']).then(report),
  run('plain build for browsers', process.execPath, ['scripts/bundleWeb.ts'], PLAIN_BUILD).then(report),
  run('build for phones', process.execPath, ['scripts/bundlePhones.ts']).then(report),
]);
const journeys = report(
  await runTests('journeys', ['chart-page', 'journeys', 'android', 'ios', 'phone-layouts']),
);

const counts = [quick[5], journeys].map(count);
const sum = (key: 'passed' | 'failed') => counts.reduce((total, counted) => total + counted[key], 0);
rmSync(reports, { recursive: true });
const isGreen = [...quick, journeys].every((outcome) => outcome.isGreen);
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
process.exit(isGreen ? 0 : 1);
