import type { Page } from 'playwright-core';
import { findTouched } from './findTouched.ts';
import type { Touch } from './gestures/createGestures.ts';
import { canScroll, isSideways } from './gestures/scrolling.ts';
import { isSwitch } from './layout/kinds.ts';
import type { RunningApp } from './runApp.ts';
import { drawnProps, type Point } from './View.ts';

/** A finger on what a web view shows. The views around it hear nothing of it. */
const touchPage = (page: Page, corner: Point, from: Point): Touch => {
  const session = page.context().newCDPSession(page);
  const send = async (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: Point[]) => {
    const touchPoints = places.map(({ x, y }) => ({ x: x - corner.x, y: y - corner.y }));
    // The page may close under the finger.
    await session
      .then((open) => open.send('Input.dispatchTouchEvent', { type, touchPoints }))
      .catch(() => {});
  };
  send('touchStart', from);
  return { move: (to) => send('touchMove', to), lift: () => send('touchEnd') };
};

/** What somebody does with a phone whose controls they know by sight alone: at a point, and key by key. */
export const createPointer = (findApp: () => RunningApp) => {
  const find = (at: Point) => findTouched(findApp().listRoots(), at);

  return {
    /** A finger goes down, and stays until somebody lifts it. */
    touch: (at: Point): Touch | undefined => {
      const { gestures, views, findPage, findFrame } = findApp();
      const view = find(at);
      if (!view || at.y >= views.keyboard.getTop()) return undefined;
      if (isSwitch(view)) return { move: () => {}, lift: () => views.flip(view) };
      const corner = findFrame(view);
      const page = findPage(view);
      if (page) return touchPage(page, corner, at);
      return gestures.touch(view, { x: at.x - corner.x, y: at.y - corner.y });
    },
    /** As the wheel of a mouse does it. */
    scroll: (at: Point, by: Point): void => {
      let view = find(at);
      while (view && !(canScroll(view) && (isSideways(view) ? by.x : by.y))) view = view.parent;
      const { x, y } = view?.offset ?? { x: 0, y: 0 };
      if (view) findApp().views.scrollTo(view, { x: x + by.x, y: y + by.y });
    },
    /** By the key's name in browsers. It acts at the end of the field that has the focus. */
    pressKey: (key: string): void => {
      const { engine, views } = findApp();
      const field = views.findFocused();
      if (!field?.current) return;
      const { text = '', multiline } = drawnProps(field.current);
      engine.dispatch(field, 'topKeyPress', { key });
      if (key === 'Backspace') views.type(field, String(text).slice(0, -1));
      else if (key !== 'Enter') views.type(field, `${text}${key}`);
      else if (multiline) views.type(field, `${text}\n`);
      else views.submit(field);
    },
  };
};
