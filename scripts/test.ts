import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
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

const folder = mkdtempSync(join(tmpdir(), 'tests-'));

const getReport = (name: string): string => join(folder, `${name}.json`);

/** With so many files at a time for each core. */
const runTests = (name: string, projects: string[], share: number): Promise<Outcome> =>
  run(name, 'vitest', [
    'run',
    ...projects.map((project) => `--project=${project}`),
    `--maxWorkers=${Math.ceil(availableParallelism() * share)}`,
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${getReport(name)}`,
  ]).then(report);

/** How many tests passed and failed. A run that failed before its tests counts as one failure. */
const count = ({ name, isGreen }: Outcome): { passed: number; failed: number } => {
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(getReport(name), 'utf8'));
    return { passed: numPassedTests, failed: numFailedTests || Number(!isGreen) };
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

/** The second one finds in the bundler's cache what the first has compiled. */
const buildForBrowsers = async (): Promise<Outcome[]> => [
  report(await run('build for browsers', process.execPath, ['scripts/bundleWeb.ts'])),
  report(await run('plain build for browsers', process.execPath, ['scripts/bundleWeb.ts'], PLAIN_BUILD)),
];

// They begin with those that mostly wait, which leave room for the builds.
const unitTests = runTests('unit tests', ['logic', 'views'], 1.25);
const phoneBuild = run('build for phones', process.execPath, ['scripts/bundlePhones.ts']).then(report);
const browserBuilds = await buildForBrowsers();
// The rest of the phones' build leaves cores free.
const checks = Promise.all([
  phoneBuild
    .then(() => run('code for phones', process.execPath, ['scripts/compileForPhones.ts']))
    .then(report),
  run('types', process.execPath, ['scripts/types.ts']).then(report),
  run('lint', 'biome', ['check', '.']).then(report),
  run('imports', process.execPath, ['scripts/checkImports.ts']).then(report),
  run('unused code', 'knip', ['--no-progress']).then(report),
  run('code that only tests use', 'knip', ['--no-progress', '--config', 'scripts/unusedByApp.ts']).then(
    report,
  ),
]);
const builds = [...browserBuilds, await phoneBuild];
const areBuilt = builds.every(({ isGreen }) => isGreen);
const tests = await Promise.all([
  unitTests,
  ...(areBuilt ? [runTests('tests of the built app', ['!logic', '!views'], 1)] : []),
]);

const counts = tests.map(count);
const sum = (name: 'passed' | 'failed') => counts.reduce((total, each) => total + each[name], 0);
rmSync(folder, { recursive: true });
const failures = [...(await checks), ...builds, ...tests].filter(({ isGreen }) => !isGreen);
const failed = failures.map(({ name }) => `, FAILED: ${name}`).join('');
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed${failed}`);
process.exit(failures.length > 0 ? 1 : 0);
