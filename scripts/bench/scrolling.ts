import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { buildWeb } from '../buildWeb.ts';

// It begins above the button under the portfolio's list.
const SWIPE = { x: 195, from: 680, to: 180, step: 40, everyMs: 16 };
const PAUSE_MS = 300;
const MOST_SWIPES = 100;

const swipe = async (page: Page): Promise<void> => {
  const input = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    input.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: y === undefined ? [] : [{ x: SWIPE.x, y }],
    });
  await touch('touchStart', SWIPE.from);
  for (let y = SWIPE.from; y > SWIPE.to; y -= SWIPE.step) {
    await touch('touchMove', y);
    await wait(SWIPE.everyMs);
  }
  await touch('touchEnd');
  await input.detach();
  // The list runs on by itself for a moment.
  await wait(PAUSE_MS);
};

/** As a finger that flings a long list again and again, in pixels a second. */
export const fling = async (page: Page): Promise<void> => {
  const input = await page.context().newCDPSession(page);
  await input.send('Input.synthesizeScrollGesture', {
    x: SWIPE.x,
    y: SWIPE.from,
    yDistance: -4000,
    speed: 6000,
    gestureSourceType: 'mouse',
  });
  await input.detach();
};

/** Notes in the page when each frame is drawn. */
export const recordFrames = (): void => {
  const frames: number[] = [];
  Object.assign(window, { frames });
  const note = (time: number) => {
    frames.push(time);
    requestAnimationFrame(note);
  };
  requestAnimationFrame(note);
};

/** The longest time between two frames, in milliseconds, while a finger goes through a list to its end. */
export const measureLongestFrame = async (list: Locator, scroll = swipe): Promise<number> => {
  const page = list.page();
  await page.evaluate(recordFrames);
  const isAtEnd = () =>
    list.evaluate(
      ({ scrollTop, scrollHeight, clientHeight }) =>
        scrollTop > 0 && scrollTop + clientHeight > scrollHeight - 2,
    );
  for (let swipes = 0; !(await isAtEnd()); swipes += 1) {
    if (swipes === MOST_SWIPES) throw new Error('The list does not scroll to its end');
    await scroll(page);
  }
  const times = await page.evaluate(() => (window as unknown as { frames: number[] }).frames);
  return Math.max(...times.slice(1).map((time, index) => time - times[index]!));
};

/** In a list of 200 instruments whose prices change ten times a second. */
export const measureScrolling = async (): Promise<number> => {
  await buildWeb();
  const browser = await launchBrowser();
  const { page, address, close } = await startApp({ browser });
  await page.goto(`${address}/catalogue/LivePrices`);
  const list = page.getByTestId('live-prices');
  await list.getByText('AUDCAD', { exact: true }).waitFor();
  await wait(1000);
  const longest = await measureLongestFrame(list);
  await close();
  await browser.close();
  return longest;
};
