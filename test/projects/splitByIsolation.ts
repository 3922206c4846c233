import { existsSync, globSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { TestProjectInlineConfiguration } from 'vitest/config';
import { ROOT } from './resolveAs.ts';

/** What cannot be undone for the next file. */
const LASTING_CHANGES = [
  /\bvi\.resetModules\(/,
  // Libraries that load meanwhile keep the stand-in.
  /\bvi\.mock\('react-native'/,
  // An app that is kept from its broker goes on looking for a way.
  /\bspyOn\(Socket\.prototype\b/,
  // The libraries keep their styles in the head, and remember the window's size.
  /\bdocument\.head\b|\bhappyDOM\b/,
  /\bObject\.(defineProperty|assign)\((globalThis|window|document|navigator|\w+\.prototype)\b|\.prototype\.\w+ = /,
];

/** Some of what such an app does goes on after its test, which only tests of others like it can bear. */
const WHOLE_APP = [/\bnew RootStore\(/];

const RELATIVE_IMPORT = /from '(\.[^']*)'/g;

/** Whether one of these stands in the file, or in a helper from `test/` that it imports. */
const contains = (file: string, patterns: readonly RegExp[], seen = new Set<string>()): boolean => {
  if (seen.has(file)) return false;
  seen.add(file);
  const code = readFileSync(file, 'utf8');
  const helpers = [...code.matchAll(RELATIVE_IMPORT)]
    .flatMap(([, path]) => ['', '.ts', '.tsx'].map((end) => join(dirname(file), `${path}${end}`)))
    .filter((path) => path.startsWith(join(ROOT, 'test/')) && /\.tsx?$/.test(path) && existsSync(path));
  return (
    patterns.some((pattern) => pattern.test(code)) ||
    helpers.some((helper) => contains(helper, patterns, seen))
  );
};

/** The first test to import a library also waits for it to be compiled, on a cold and busy machine for long. */
const PATIENCE = { testTimeout: 60_000, hookTimeout: 60_000, expect: { poll: { timeout: 15_000 } } };

/** Starting a process and loading the libraries takes longer than most files' tests, so files share one if they can. */
export const splitByIsolation = (include: string[]): TestProjectInlineConfiguration[] => {
  const find = (patterns: readonly RegExp[]) =>
    globSync(include, { cwd: ROOT }).filter((file) => contains(join(ROOT, file), patterns));
  const isolated = find(LASTING_CHANGES);
  const apps = find(WHOLE_APP);
  const sharing = { ...PATIENCE, isolate: false, setupFiles: ['test/setup/freshModules.ts'] };
  return [
    { test: { ...PATIENCE, name: 'isolated', include: isolated } },
    { test: { ...sharing, name: 'apps', include: apps, exclude: isolated } },
    { test: { ...sharing, name: 'shared', include, exclude: [...isolated, ...apps] } },
  ];
};
