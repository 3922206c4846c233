import type { ChartContext } from '../ChartContext';
import type { Drag } from '../controls/followDrags';
import { isTremble } from '../view/isTremble';

const LONG_PRESS_MS = 450;

/** One pointer that rests on the chart, and then drags what `start` returns instead of the chart. */
export const followLongPresses = (
  context: ChartContext,
  start: (x: number, y: number) => Drag | undefined,
): void => {
  const { surface } = context;
  let press: { event: PointerEvent; timer: number; drag?: Drag; releaseView?: () => void } | undefined;
  let hasMoved = false;

  const end = (outcome: 'drop' | 'cancel') => {
    const ended = press;
    press = undefined;
    clearTimeout(ended?.timer);
    ended?.releaseView?.();
    ended?.drag?.[outcome]();
  };

  const begin = () => {
    if (!press || context.isViewHeld) return;
    press.drag = start(press.event.clientX, press.event.clientY);
    if (press.drag) press.releaseView = context.holdView();
  };

  surface.addEventListener('pointerdown', (event) => {
    if (press?.drag) return;
    // A second finger makes a pinch of it.
    end('cancel');
    hasMoved = false;
    if (event.isPrimary && event.button === 0)
      press = { event, timer: window.setTimeout(begin, LONG_PRESS_MS) };
  });
  window.addEventListener('pointermove', ({ pointerId, clientX, clientY }) => {
    if (pointerId !== press?.event.pointerId) return;
    const [dx, dy] = [clientX - press.event.clientX, clientY - press.event.clientY];
    hasMoved ||= !isTremble(press.event, dx, dy);
    if (!hasMoved) return;
    if (press.drag) press.drag.move(dx, dy);
    else end('cancel');
  });
  for (const name of ['pointerup', 'pointercancel'] as const) {
    window.addEventListener(name, ({ pointerId }) => {
      if (pointerId === press?.event.pointerId) end(name === 'pointerup' ? 'drop' : 'cancel');
    });
  }
  // The browser's own answer to a long press would take the finger away.
  surface.addEventListener('contextmenu', (event) => press && event.preventDefault());
};
