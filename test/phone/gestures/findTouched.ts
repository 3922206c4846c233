/*
 * Finds the view under a point by going through the tree from the top layer down, with
 * `pointerEvents` deciding whether a view, its children or both can be touched.
 */
import { drawnProps, type Frame, type Point, type View } from '../View.ts';

export const holds = ({ x, y, width, height }: Frame, point: Point): boolean =>
  point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;

/** The innermost view that a finger touches there: this one, or one in it. */
export const findTouched = (
  view: View,
  point: Point,
  place: (view: View) => Frame | undefined,
): View | undefined => {
  if (!view.current) return undefined;
  const { pointerEvents } = drawnProps(view.current);
  if (pointerEvents === 'none') return undefined;
  if (pointerEvents !== 'box-only') {
    // Later children lie over earlier ones. A child can also be touched outside of its parent's
    // frame, which is only asked for below.
    for (const child of view.current.children.toReversed()) {
      const touched = findTouched(child.view, point, place);
      if (touched) return touched;
    }
  }
  const frame = pointerEvents === 'box-none' ? undefined : place(view);
  return frame && holds(frame, point) ? view : undefined;
};
