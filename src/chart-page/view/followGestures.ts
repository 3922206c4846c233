import type { ChartContext } from '../ChartContext';
import type { Glide } from './Glide';
import { isTremble } from './isTremble';
import type { Viewport } from './Viewport';

const DOUBLE_TAP_MS = 350;
/** So many pixels of a drag on the price axis, or of the wheel, change the scale by the factor e. */
const SCALE_PIXELS = { axis: 150, wheel: 500, trackpadPinch: 100 };
const WHEEL_LINE_PIXELS = 32;

type Point = { x: number; y: number };

/** "none" is left to the screen around the chart, or to the layer that holds the view. */
type Gesture = 'resting' | 'pan' | 'pinch' | 'scale' | 'none';

/** Pan, pinch, wheel and the drag on the price axis. An upright swipe elsewhere scrolls the screen. */
export const followGestures = (context: ChartContext, viewport: Viewport, glide: Glide): void => {
  const { surface, chart } = context;
  const pointers = new Map<number, Point>();
  let gesture: Gesture = 'none';
  let beganOnAxis = false;
  let axisTappedAt = Number.NEGATIVE_INFINITY;

  const isOnAxis = ({ x, y }: Point) => x > viewport.width && y < chart.paneSize(0).height;
  const pointOf = (event: MouseEvent): Point => ({ x: event.clientX, y: event.clientY });

  surface.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    glide.stop();
    // The end of a pointer that another element has captured is never heard here.
    if (event.isPrimary) pointers.clear();
    pointers.set(event.pointerId, pointOf(event));
    beganOnAxis = isOnAxis(pointOf(event));
    gesture = pointers.size === 1 ? 'resting' : 'pinch';
    surface.setPointerCapture(event.pointerId);
  });

  surface.addEventListener('pointermove', (event) => {
    const point = pointOf(event);
    const before = pointers.get(event.pointerId);
    if (!before || event.buttons === 0) {
      surface.style.cursor = isOnAxis(point) ? 'ns-resize' : '';
      return;
    }
    if (context.isViewHeld) gesture = 'none';
    const [dx, dy] = [point.x - before.x, point.y - before.y];
    if (gesture === 'resting') {
      const isMouse = event.pointerType === 'mouse';
      if (isTremble(event, dx, dy)) return;
      if (beganOnAxis && (isMouse || Math.abs(dy) > Math.abs(dx))) gesture = 'scale';
      else gesture = isMouse || Math.abs(dx) >= Math.abs(dy) ? 'pan' : 'none';
      if (gesture === 'pan') surface.style.cursor = 'grabbing';
    }
    pointers.set(event.pointerId, point);

    if (gesture === 'scale') viewport.scalePricesBy(Math.exp(dy / SCALE_PIXELS.axis));
    if (gesture === 'pan') {
      viewport.panBy(dx);
      viewport.movePricesBy(dy);
      glide.follow(point.x, event.timeStamp);
    }
    const other = gesture === 'pinch' && [...pointers.values()].find((each) => each !== point);
    if (other) {
      const reach = ({ x, y }: Point) => Math.max(1, Math.hypot(x - other.x, y - other.y));
      if (!viewport.showsLiveBar) viewport.panBy(dx / 2);
      viewport.zoomBy(reach(point) / reach(before), (point.x + other.x) / 2);
    }
  });

  const onEnd = (event: PointerEvent) => {
    if (!pointers.delete(event.pointerId)) return;
    const isLifted = event.type === 'pointerup';
    if (isLifted && gesture === 'pan' && event.pointerType !== 'mouse') {
      glide.release(event.clientX, event.timeStamp);
    }
    if (isLifted && gesture === 'resting' && beganOnAxis) {
      if (event.timeStamp - axisTappedAt < DOUBLE_TAP_MS) viewport.scaleAutomatically();
      axisTappedAt = event.timeStamp;
    }
    if (pointers.size < 2) gesture = pointers.size === 1 && gesture === 'pinch' ? 'resting' : 'none';
    surface.style.cursor = '';
  };
  surface.addEventListener('pointerup', onEnd);
  surface.addEventListener('pointercancel', onEnd);

  // `touch-action` is fixed when a finger lands, before it is known what the finger wants.
  surface.addEventListener(
    'touchmove',
    (event) => {
      const isOwn = gesture === 'resting' ? beganOnAxis : gesture !== 'none';
      if (event.cancelable && (isOwn || context.isViewHeld)) event.preventDefault();
    },
    { passive: false },
  );

  // Heard on the document, so that it works over the tags of the overlay too.
  document.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      if (context.isViewHeld) return;
      glide.stop();
      const unit = event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : WHEEL_LINE_PIXELS;
      const [dx, dy] = [event.deltaX * unit, event.deltaY * unit];
      // A pinch on a trackpad arrives as a wheel with the control key.
      const factor = Math.exp(dy / (event.ctrlKey ? SCALE_PIXELS.trackpadPinch : SCALE_PIXELS.wheel));
      if (Math.abs(dx) > Math.abs(dy)) viewport.panBy(-dx);
      else if (isOnAxis(pointOf(event))) viewport.scalePricesBy(factor);
      else viewport.zoomBy(1 / factor, event.clientX);
    },
    { passive: false },
  );
};
