import { swallowClick } from './swallowClick.web';

/** How far a hand may tremble in a click. Less than it takes to move a sheet. */
const SLACK = 10;

/**
 * Follows a pointer that has gone down under the gesture library. The library ties it to the element there, which
 * then gets a click wherever the pointer is let go. A pointer that has left its place presses nothing, even when
 * it comes back or the button has moved along with it.
 * Needed until react-native-gesture-handler captures a pointer only once it drags.
 */
export const keepDragFromPressing = (down: PointerEvent): void => {
  // Browsers tell a finger's drag from its tap by themselves.
  if (down.pointerType === 'touch') return;
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let isDrag = false;

  const move = ({ pointerId, clientX, clientY }: PointerEvent) => {
    if (pointerId !== down.pointerId) return;
    isDrag ||= Math.hypot(clientX - down.clientX, clientY - down.clientY) > SLACK;
  };

  const end = ({ pointerId }: PointerEvent) => {
    if (pointerId !== down.pointerId) return;
    listening.abort();
    if (isDrag) swallowClick();
  };

  window.addEventListener('pointermove', move, options);
  window.addEventListener('pointerup', end, options);
  window.addEventListener('pointercancel', end, options);
};
