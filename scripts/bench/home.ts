import { setTimeout as wait } from 'node:timers/promises';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { measureIdle } from './measureIdle.ts';
import { CPU_SLOWDOWN } from './startTime.ts';

const PRICES_PER_SECOND = 100;

/** How idle a phone is while the prices and profits on a client's Home move. */
export const measureHomeIdle = async (): Promise<number> => {
  await buildWeb();
  const browser = await launchBrowser();
  // The markets are open then, so everything moves.
  const shift = TEST_MOMENT - Date.now();
  const { page, setFaults, close } = await startApp({
    browser,
    path: '/home',
    user: 'ann',
    world: { instruments: 600, now: () => Date.now() + shift },
  });
  const summary = page.getByTestId('homeScreen.accountSummary.equitySection');
  await summary.waitFor();
  await setFaults({ pricesPerSecond: PRICES_PER_SECOND });
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
  await wait(8000);
  const idlePercent = await measureIdle(summary);
  await close();
  await browser.close();
  return idlePercent;
};
