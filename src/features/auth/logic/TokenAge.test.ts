/*
 * Tests when `TokenAge` calls a token due and how it takes a refusal. Advancing the fake timers
 * moves `Date.now()` and `performance.now()` together, as when the process runs, while setting the
 * system time moves `Date.now()` alone, as when the phone sleeps or its clock is changed.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TokenAge } from './TokenAge';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/**
 * A token with any `ago` other than 0 also counts as restored.
 */
const receive = (lifetimeMs: number, { ago = 0 } = {}) => {
  const receivedAt = Date.now() - ago;
  const credentials = { idToken: '', accessToken: '', receivedAt, expiresAt: receivedAt + lifetimeMs };
  return new TokenAge(credentials, { isRestored: ago !== 0 });
};

const setClock = (ms: number) => vi.setSystemTime(Date.now() + ms);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

// An hour loses the largest margin, 60 s. Of 30 s a fifth goes, which leaves 24 s. No lifetime at
// all still gives 1 s of use.
it.each([
  [HOUR, 59 * MINUTE],
  [30_000, 24_000],
  [0, 1000],
])('a token of %i ms is used for %i', (lifetimeMs, usedMs) => {
  const age = receive(lifetimeMs);
  vi.advanceTimersByTime(usedMs - 1);
  expect(age.isDue).toBe(false);
  vi.advanceTimersByTime(1);
  expect(age.isDue).toBe(true);
});

// In the last row the phone's clock says 30 minutes, but the process has counted 60, and the
// longer span decides.
it.each([
  ['the phone has slept for an hour', 0, HOUR, true],
  ['the phone has slept for a while', 0, 30 * MINUTE, false],
  ['the clock is set back to before it came', MINUTE, -3 * HOUR, true],
  ['the clock is set back by less than its age', HOUR, -30 * MINUTE, true],
])('judges a token of an hour when %s', (_, runMs, jumpMs, isDue) => {
  const age = receive(HOUR);
  vi.advanceTimersByTime(runMs);
  setClock(jumpMs);
  expect(age.isDue).toBe(isDue);
});

it.each([
  [30 * MINUTE, false],
  [HOUR, true],
  [-HOUR, true],
])('judges one that was stored %i ms ago', (ago, isDue) => {
  expect(receive(HOUR, { ago }).isDue).toBe(isDue);
});

it.each([
  ['stored', MINUTE, 0, true],
  ['slept on', 0, MINUTE, true],
  ['watched all along', 0, 0, false],
])('takes a refusal for age or not when the token was %s', (_, ago, jumpMs, isDue) => {
  const age = receive(HOUR, { ago });
  setClock(jumpMs);
  age.noteRefusal();
  expect(age.isDue).toBe(isDue);
});

// The new one is refused at 59,999 ms, which puts the next try off to 300,000 ms, so the refusal
// at 60,000 ms brings none. The older one is tried at 60,000 ms and then not before 120,000 ms.
it.each([
  ['new', [MINUTE - 1, 1, 4 * MINUTE - 1, 1, 1], [false, false, false, true, false]],
  ['older', [MINUTE, 1, MINUTE], [true, false, true]],
])('of a token that is %s when it is refused, it tells when to try another', (_, pauses, wanted) => {
  const age = receive(HOUR);
  const tries = pauses.map((pause) => {
    vi.advanceTimersByTime(pause);
    return age.noteRefusal();
  });
  expect(tries).toEqual(wanted);
});
