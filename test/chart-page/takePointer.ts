/*
 * Turns points and locators into real input for one pointer, so that the page's own handlers run.
 * `press` sets the shared position `at`, `moveBy` shifts it, and `lift` or `cancel` ends the
 * gesture, so a gesture has to begin with `press`. The moves and the endings wait for `settle`;
 * `press` alone does not.
 */
import type { Locator } from 'playwright-core';
import type { OpenChartPage } from './openChartPage.ts';

type Point = { x: number; y: number };

/**
 * Needs an element that is rendered: without a box there is nothing to take apart, and this
 * throws.
 */
export const middleOf = async (element: Locator): Promise<Point> => {
  const { x, y, width, height } = (await element.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
};

/** The browser's own mouse or touch input. Only a finger can be cancelled. */
export const takePointer = async ({ page, settle }: OpenChartPage, kind: 'mouse' | 'finger') => {
  const session = await page.context().newCDPSession(page);
  let at: Point = { x: 0, y: 0 };
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...touchPoints: Point[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });

  const press = async (target: Point | Locator) => {
    at = 'x' in target ? target : await middleOf(target);
    if (kind === 'finger') await touch('touchStart', at);
    else await page.mouse.move(at.x, at.y).then(() => page.mouse.down());
  };
  const moveBy = async (dx: number, dy: number) => {
    // Two halves give the page a position in between: a move by -30 arrives as -15 and then -30.
    for (let step = 0; step < 2; step++) {
      at = { x: at.x + dx / 2, y: at.y + dy / 2 };
      await (kind === 'finger' ? touch('touchMove', at) : page.mouse.move(at.x, at.y));
    }
    await settle();
  };
  const lift = async () => {
    await (kind === 'finger' ? touch('touchEnd') : page.mouse.up());
    await settle();
  };
  return {
    press,
    moveBy,
    lift,
    cancel: () => touch('touchCancel').then(settle),
    tap: (target: Point | Locator) => press(target).then(lift),
    drag: async (target: Point | Locator, dx: number, dy: number) => {
      await press(target);
      await moveBy(dx, dy);
      // A finger that leaves in motion flings, and the browser spends the next tap on ending that.
      if (kind === 'finger') await page.waitForTimeout(150);
      await lift();
    },
  };
};
