import { swallow, swallowClick } from './swallowClick.web';

/** How far a pointer moves before it drags. Less than browsers and sheets allow, so this decides first. */
const SLACK = 6;

type Drag = {
  /** Asked once, when the pointer has left its place: whether a drag in this direction is meant for the view. */
  isMeant: (x: number, y: number) => boolean;
  /** How far the pointer is from where it went down. */
  onMove: (x: number, y: number) => void;
  /** It was let go, or the browser took it away. */
  onEnd?: (isReleased: boolean) => void;
};

/**
 * Follows the pointer that has gone down in a view that scrolls. A drag that is meant for the view is its own: it
 * presses nothing, selects no text and moves no sheet around it. Anything else goes its usual way.
 */
export const followDrag = (scroller: HTMLElement, down: PointerEvent, { isMeant, onMove, onEnd }: Drag) => {
  // In a field, a drag selects text.
  if (down.button !== 0 || !down.isPrimary || (down.target as Element).closest('input, textarea')) return;
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let isDragging = false;

  const begin = () => {
    isDragging = true;
    scroller.setPointerCapture(down.pointerId);
    Object.assign(scroller.style, { cursor: 'grabbing', scrollSnapType: 'none' });
    window.addEventListener('selectstart', swallow, options);
    if (!document.activeElement?.matches('input, textarea')) window.getSelection()?.removeAllRanges();
    // What is held down lets go when it hears of a scroll around it, and a view at its end would report none.
    scroller.dispatchEvent(new Event('scroll'));
  };

  const move = (event: PointerEvent) => {
    if (event.pointerId !== down.pointerId) return;
    const [x, y] = [event.clientX - down.clientX, event.clientY - down.clientY];
    if (!isDragging) {
      if (Math.hypot(x, y) < SLACK) return;
      if (!scroller.isConnected || !isMeant(x, y)) return listening.abort();
      begin();
    }
    event.stopImmediatePropagation();
    onMove(x, y);
  };

  const end = ({ pointerId, pointerType, type }: PointerEvent) => {
    if (pointerId !== down.pointerId) return;
    listening.abort();
    if (!isDragging) return;
    Object.assign(scroller.style, { cursor: '', scrollSnapType: '' });
    if (pointerType !== 'touch') swallowClick();
    onEnd?.(type === 'pointerup' && scroller.isConnected);
  };

  window.addEventListener('pointermove', move, options);
  window.addEventListener('pointerup', end, options);
  window.addEventListener('pointercancel', end, options);
  // The browser would carry off a picture or a link.
  window.addEventListener('dragstart', swallow, options);
};
