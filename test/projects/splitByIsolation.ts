import { existsSync, globSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { TestProjectInlineConfiguration } from 'vitest/config';
import { ROOT } from './resolveAs.ts';

/** What cannot be undone for the next file. */
const LASTING_CHANGES = [
  /\bvi\.resetModules\(/,
  // Libraries that load meanwhile keep the stand-in.
  /\bvi\.mock\('react-native'/,
  // The timers and listeners of the whole app outlive its test.
  /\bnew RootStore\(/,
  // The libraries keep their styles in the head, and remember the window's size.
  /\bdocument\.head\b|\bhappyDOM\b/,
  /\bObject\.(defineProperty|assign)\((globalThis|window|document|navigator|\w+\.prototype)\b|\.prototype\.\w+ = /,
];

const RELATIVE_IMPORT = /from '(\.[^']*)'/g;

/** Whether the file makes such a change, or a helper from `test/` that it imports. */
const needsOwnProcess = (file: string, seen = new Set<string>()): boolean => {
  if (seen.has(file)) return false;
  seen.add(file);
  const code = readFileSync(file, 'utf8');
  const helpers = [...code.matchAll(RELATIVE_IMPORT)]
    .flatMap(([, path]) => ['', '.ts', '.tsx'].map((end) => join(dirname(file), `${path}${end}`)))
    .filter((path) => path.startsWith(join(ROOT, 'test/')) && /\.tsx?$/.test(path) && existsSync(path));
  return (
    LASTING_CHANGES.some((change) => change.test(code)) ||
    helpers.some((helper) => needsOwnProcess(helper, seen))
  );
};

/** The first test to import a library also waits for it to be compiled, on a cold and busy machine for long. */
const PATIENCE = { testTimeout: 60_000, hookTimeout: 60_000, expect: { poll: { timeout: 15_000 } } };

/** Starting a process and loading the libraries takes longer than most files' tests, so files share one if they can. */
export const splitByIsolation = (include: string[]): TestProjectInlineConfiguration[] => {
  const isolated = globSync(include, { cwd: ROOT }).filter((file) => needsOwnProcess(join(ROOT, file)));
  return [
    { test: { ...PATIENCE, name: 'isolated', include: isolated } },
    {
      test: {
        ...PATIENCE,
        name: 'shared',
        include,
        exclude: isolated,
        isolate: false,
        setupFiles: ['test/setup/freshModules.ts'],
      },
    },
  ];
};
