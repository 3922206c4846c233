import type { ChartContext } from '../ChartContext';

/** A press that moves less than this is a tap. */
const TAP_SLOP = 4;

export type Drag = {
  /** The way of the pointer since it was pressed. */
  move(dx: number, dy: number): void;
  drop(): void;
  cancel(): void;
};

/**
 * Lets one pointer at a time drag by any of the elements, while the view stands still. `start` is called once the
 * pointer has really moved. Returns the way to cancel a drag from outside.
 */
export const followDrags = (
  context: ChartContext,
  elements: readonly HTMLElement[],
  direction: 'vertical' | 'free',
  start: (element: HTMLElement) => Drag,
): (() => void) => {
  let press: { event: PointerEvent; releaseView(): void; drag?: Drag } | undefined;

  const end = (outcome: 'drop' | 'cancel') => {
    const ended = press;
    press = undefined;
    ended?.releaseView();
    ended?.drag?.[outcome]();
  };

  for (const element of elements) {
    element.classList.add('draggable');
    element.addEventListener('pointerdown', (event) => {
      if (press || event.button !== 0) return;
      element.setPointerCapture(event.pointerId);
      press = { event, releaseView: context.holdView() };
    });
    element.addEventListener('pointermove', ({ pointerId, clientX, clientY }) => {
      if (pointerId !== press?.event.pointerId) return;
      const dx = direction === 'free' ? clientX - press.event.clientX : 0;
      const dy = clientY - press.event.clientY;
      if (Math.hypot(dx, dy) >= TAP_SLOP) press.drag ??= start(element);
      press.drag?.move(dx, dy);
    });
    for (const name of ['pointerup', 'pointercancel', 'lostpointercapture'] as const) {
      element.addEventListener(name, ({ pointerId }) => {
        if (pointerId === press?.event.pointerId) end(name === 'pointerup' ? 'drop' : 'cancel');
      });
    }
  }
  return () => end('cancel');
};
