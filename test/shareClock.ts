import type { BrowserContext } from 'playwright-core';
import { shiftDate } from './shiftDate.ts';
import { machineNow } from './testClock.ts';

/**
 * Has all pages of a browser tell the time of this clock. Playwright's own would replace timers and frames too,
 * and then nothing could be measured.
 */
export const shareClock = async (context: BrowserContext, now: () => number): Promise<void> => {
  const shift = Math.round(now() - machineNow());
  await context.addInitScript(shiftDate, shift);
  // The app tells from this how long its start took.
  await context.addInitScript((milliseconds) => {
    Object.defineProperty(performance, 'timeOrigin', { value: performance.timeOrigin + milliseconds });
  }, shift);
};
