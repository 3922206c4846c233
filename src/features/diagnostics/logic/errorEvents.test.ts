/*
 * Checks the rewriting of stack lines and the filter for errors that are ignored on emulators.
 */
import { afterEach, expect, it } from 'vitest';
import { deviceInfo } from '#/platform/device/deviceInfo';
import { rewriteStackTrace, shouldReportEvent } from './errorEvents';

// deviceInfo is shared, so an emulator left switched on would change the outcome of later tests.
afterEach(() => {
  deviceInfo.isEmulator = false;
});

it('gives the lines of a stack the file name of the source maps', () => {
  const stack = [
    'Error: no (chart)',
    'at Object.run (native) (app:///main.js:12:34)',
    'at foo (app:///x.js:1)',
    'at http://localhost/index.js:1:2',
  ];
  // Only a line ending in a parenthesis with two numbers changes. The match starts at its first
  // parenthesis, so "(native)" goes as well.
  const rewritten = [stack[0], 'at Object.run (index.android.bundle:12:34)', stack[2], stack[3]];
  expect(rewriteStackTrace(stack.join('\n'))).toBe(rewritten.join('\n'));
});

it('leaves out what only emulators complain about', () => {
  const event = { stacktrace: 'java.io.IOException: TOO_MANY_REGISTRATIONS' };
  expect(shouldReportEvent(event)).toBe(true);
  deviceInfo.isEmulator = true;
  expect(shouldReportEvent(event)).toBe(false);
  expect(shouldReportEvent({ message: 'no chart' })).toBe(true);
});
