import type { Frame, Point, ShadowNode, View } from '../View.ts';
import { isScrollView } from './kinds.ts';
import type { Screen } from './Screen.ts';

type Row = { readonly view: View; readonly frame: Frame };

/** What a scroll view held after the last layout, and how far one could scroll. */
type Contents = { readonly rows: readonly Row[]; readonly end: Point };

const lastContents = new WeakMap<View, Contents>();

const readContents = ({ view, children }: ShadowNode): Contents => {
  const content = children.at(-1);
  const [room, whole] = [view.frame, content?.view.frame];
  const rows = content?.children.map((row) => row.view) ?? [];
  return {
    rows: rows.flatMap((row) => (row.frame ? { view: row, frame: row.frame } : [])),
    end: {
      x: Math.max(0, (whole?.width ?? 0) - (room?.width ?? 0)),
      y: Math.max(0, (whole?.height ?? 0) - (room?.height ?? 0)),
    },
  };
};

/**
 * How far the contents have moved under the eyes of the user: as far as the first row that reaches into sight. A first
 * row without any size is the one by which a list says how far to scroll. So do `RCTScrollViewComponentView.mm` and
 * `MaintainVisibleScrollPositionHelper.kt`.
 */
const findShift = (before: Contents, now: Contents, scrolled: number, isSideways: boolean): number => {
  const getStart = ({ frame }: Row) => (isSideways ? frame.x : frame.y);
  const getEnd = ({ frame }: Row) => (isSideways ? frame.x + frame.width : frame.y + frame.height);
  const [first] = before.rows;
  const inSight = before.rows.filter((row) => getEnd(row) > scrolled);
  const isMark = first === inSight[0] && first?.frame.width === 0 && first.frame.height === 0;
  const anchor = isMark ? first : (inSight.sort((a, b) => getEnd(a) - getEnd(b))[0] ?? before.rows.at(-1));
  const row = now.rows.find(({ view }) => view === anchor?.view);
  return anchor && row ? getStart(row) - getStart(anchor) : 0;
};

const clamp = (value: number, end: number): number => Math.min(Math.max(value, 0), end);

/** Scrolls as the phones do by themselves when contents change, and tells whether it did. */
const keepPlace = (node: ShadowNode, { isRTL }: Screen): boolean => {
  const { view, props } = node;
  const before = lastContents.get(view);
  const now = readContents(node);
  lastContents.set(view, now);
  // The first offset waits until there is something to scroll.
  if (!view.offset && now.end.x === 0 && now.end.y === 0) return false;
  const old = view.offset ?? { x: 0, y: 0, ...(props.contentOffset as Partial<Point> | undefined) };
  let { x, y } = old;
  if (props.maintainVisibleContentPosition && before) {
    if (props.horizontal) x += findShift(before, now, x, true);
    else y += findShift(before, now, y, false);
  }
  // From right to left, a row that scrolls sideways begins at its right end and stays as far from there.
  if (isRTL) x += now.end.x - (before?.end.x ?? 0);
  view.offset = { x: clamp(x, now.end.x), y: clamp(y, now.end.y) };
  return view.offset.x !== old.x || view.offset.y !== old.y;
};

/** To be called after each layout. Returns the scroll views that have scrolled by themselves. */
export const keepPlaces = (nodes: readonly ShadowNode[], screen: Screen): View[] =>
  nodes.flatMap((node) => [
    ...(isScrollView(node.view) && keepPlace(node, screen) ? [node.view] : []),
    ...keepPlaces(node.children, screen),
  ]);
