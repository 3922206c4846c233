/*
 * Reads the browser's own counters over a DevTools session and works out idle time and memory from
 * them. `measureIdle` opens and detaches its own session, while callers of the two readers pass
 * one on which `Performance.enable` was already sent.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { CDPSession, Locator } from 'playwright-core';

const BUSY_SECONDS = 10;

export const readMetrics = async (browser: CDPSession): Promise<Record<string, number>> => {
  const { metrics } = await browser.send('Performance.getMetrics');
  return Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
};

export const readMegabytes = async (browser: CDPSession): Promise<number> => {
  // Collects garbage first, so that only memory still in use is counted.
  await browser.send('HeapProfiler.collectGarbage');
  return (await readMetrics(browser)).JSHeapUsedSize! / 1e6;
};

/** The share of the time, in percent, in which the page's main thread has nothing to do while these rows move. */
export const measureIdle = async (rows: Locator): Promise<number> => {
  const page = rows.page();
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable');
  const shown = await rows.allInnerTexts();
  const before = await readMetrics(browser);
  await wait(BUSY_SECONDS * 1000);
  const after = await readMetrics(browser);
  await browser.detach();
  if (String(await rows.allInnerTexts()) === String(shown)) throw new Error('The rows stand still');
  // Both counters are in seconds: 2.5 of tasks within 10 give 75 percent.
  return 100 * (1 - (after.TaskDuration! - before.TaskDuration!) / (after.Timestamp! - before.Timestamp!));
};
