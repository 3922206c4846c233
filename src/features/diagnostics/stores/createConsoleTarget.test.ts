/*
 * Checks the console target from both sides: which levels get through for a given build and
 * device, and that secrets are masked in whatever shape they are logged. Console methods are
 * replaced by spies that collect lines, so the tests compare plain text.
 */
import { runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { LOG_LEVEL, type LogLevel } from '#/logging/logger';
import { createConsoleTarget } from './createConsoleTarget';
import { loggerState } from './loggerState';

const levels = Object.values(LOG_LEVEL);

/**
 * Each line starts with its level, which shows which console method was called.
 */
const listen = () => {
  const lines: string[] = [];
  for (const level of levels) {
    vi.spyOn(console, level).mockImplementation((...parts) => lines.push([level, ...parts].join(' ')));
  }
  return lines;
};

afterEach(() => vi.restoreAllMocks());

// The higher of the two thresholds wins. In the last row the unknown build level has index -1 and
// `warn` has 2, so writing starts at `warn`.
it.each<[string | undefined, LogLevel, LogLevel[]]>([
  ['error', 'debug', ['error']],
  ['debug', 'info', ['info', 'warn', 'error']],
  ['debug', 'debug', ['debug', 'info', 'warn', 'error']],
  [undefined, 'warn', ['warn', 'error']],
])('a build at %s on a device at %s writes %j', (buildLevel, deviceLevel, expected) => {
  runInAction(() => {
    loggerState.minLogLevel = deviceLevel;
  });
  const lines = listen();
  const write = createConsoleTarget(buildLevel);
  for (const level of levels) write(level, '.', []);
  expect(lines).toEqual(expected.map((level) => `${level} .`));
});

it('writes no token, password or PIN, wherever it hides', () => {
  const lines = listen();
  const failure = new Error('401 for Bearer abc.def-SECRET');
  const circular: Record<string, unknown> = { password: 'SECRET' };
  // An object that contains itself would make a plain `JSON.stringify` throw.
  circular.self = circular;
  // `error` is the highest level, so this is written whatever device level the rows above left
  // behind.
  createConsoleTarget('debug')('error', '[Login] https://x.test/?locale=en&access_token=SECRET&page=2', [
    failure,
    {
      user: 'ann',
      pin: 'SECRET',
      nested: [{ refreshToken: 'SECRET', headers: { Authorization: 'SECRET' } }],
    },
    '{"email":"a@b.test","password":"SECRET"}',
    '{"password":"a, b&c}\\"SECRET","page":3}',
    { body: '{"password":"SECRET"}' },
    'eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiJTRUNSRVQifQ.SECRET',
    circular,
    undefined,
    42,
  ]);
  const line = lines.join('\n');
  expect(line).not.toContain('SECRET');
  // Masking must leave the harmless parts readable; dropping whole lines would pass the check
  // above but fail here.
  for (const kept of ['locale=en', 'page=2', '401 for', 'ann', 'a@b.test', '42'])
    expect(line).toContain(kept);
});
