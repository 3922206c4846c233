/*
 * Finds the view that a touch at a point would reach. `findTouched` goes through siblings from the
 * top down and asks the children before the view itself, so the deepest view on top wins.
 */
import { findFrame } from './findFrame.ts';
import { isHiddenItself } from './isHidden.ts';
import { drawnProps, type Frame, type Point, type ShadowNode, type View } from './View.ts';

/**
 * The right and bottom edges are outside: a box at x 0 with width 10 holds 0 but not 10, so
 * neighbours do not share a point.
 */
export const holds = ({ x, y, width, height }: Frame, point: Point): boolean =>
  point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;

const clips = ({ view, props }: ShadowNode): boolean =>
  props.overflow === 'hidden' || view.name.endsWith('ScrollView');

/** Later views lie over earlier ones, unless a `zIndex` says otherwise. */
const fromTheTop = (nodes: readonly ShadowNode[]): readonly ShadowNode[] => {
  const levelOf = (node: ShadowNode) => Number(node.props.zIndex ?? 0);
  // `toReversed` copies, which leaves the node's own children in order. The sort is stable, so
  // views of equal level stay reversed, the later one first.
  return nodes.toReversed().sort((one, other) => levelOf(other) - levelOf(one));
};

/** The view that a finger meets at a point, as a phone searches for it. */
export const findTouched = (nodes: readonly ShadowNode[], point: Point): View | undefined => {
  for (const node of fromTheTop(nodes)) {
    const { view, children } = node;
    const { pointerEvents = 'auto' } = drawnProps(node);
    if (pointerEvents === 'none' || isHiddenItself(node)) continue;
    const isWithin = holds(findFrame(view), point);
    // Children may reach beyond a view that does not clip, so a miss on the view ends the search
    // just for one that does.
    if (clips(node) && !isWithin) continue;
    const inner = pointerEvents === 'box-only' ? undefined : findTouched(children, point);
    if (inner) return inner;
    if (isWithin && pointerEvents !== 'box-none' && view.name !== 'RCTRawText') return view;
  }
  return undefined;
};
