import Yoga, { Direction, Display, Edge, Errata, type Node } from 'yoga-layout';
import { drawnProps, type Frame, type ShadowNode, type View } from '../View.ts';
import { applyStyle, isSameStyle, readStyle, type Style } from './applyStyle.ts';
import { isDrawing, isScrollView, isText, isTextInput } from './kinds.ts';
import { layoutText, type Size } from './layoutText.ts';
import { getNativeSize, setNativeStyle } from './nativeViews.ts';
import { placeInlineViews } from './placeInlineViews.ts';
import { findInlineViews } from './readRuns.ts';
import { PIXEL_RATIO, type Screen } from './Screen.ts';

type Parent = { readonly yoga: Node; children: readonly Box[] };

/** What Yoga knows of a view. It is kept: a commit changes few views, and Yoga remembers how large the others are. */
type Box = Parent & { readonly view: View; node: ShadowNode; style?: Style };

const config = Yoga.Config.create();
config.setUseWebDefaults(false);
config.setPointScaleFactor(PIXEL_RATIO);
config.setErrata(Errata.All);
const plain = Yoga.Node.create(config);

const isSameFrame = (one: Frame | undefined, other: Frame): boolean =>
  one?.x === other.x && one.y === other.y && one.width === other.width && one.height === other.height;

/** Yoga has no number for a side that may be as long as it wants. */
const toRoom = (length: number): number => (Number.isNaN(length) ? Number.POSITIVE_INFINITY : length);

/** Makes a function that lays out what a root shows, and returns the views that have another frame since. */
export const createLayout = () => {
  let screen: Screen;
  let changed = new Set<View>();
  const roots = new Map<number, Parent>();
  const boxes = new WeakMap<View, Box>();

  /** For those that have gone. What Yoga holds is not freed by itself. */
  const free = (box: Box): void => {
    box.children.forEach(free);
    box.yoga.free();
    boxes.delete(box.view);
  };

  const replaceChildren = (parent: Parent, children: readonly Box[]): void => {
    const gone = new Set(parent.children);
    for (const child of children) gone.delete(child);
    gone.forEach(free);
    parent.children = children;
  };

  const setChildren = (parent: Parent, children: readonly Box[]): void => {
    const old = parent.children;
    let same = 0;
    while (same < children.length && children[same] === old[same]) same++;
    for (const { yoga } of old.slice(same)) parent.yoga.removeChild(yoga);
    for (const [index, { yoga }] of children.entries()) {
      if (index >= same) parent.yoga.insertChild(yoga, index);
    }
    replaceChildren(parent, children);
  };

  const setScreen = (next: Screen): void => {
    const isSame = JSON.stringify(next) === JSON.stringify(screen);
    screen = next;
    if (isSame) return;
    for (const { yoga, children } of roots.values()) {
      children.forEach(free);
      yoga.free();
    }
    roots.clear();
  };

  const createRoot = (): Parent => {
    const yoga = Yoga.Node.create(config);
    yoga.setWidth(screen.width);
    yoga.setHeight(screen.height);
    return { yoga, children: [] };
  };

  const calculate = ({ yoga }: Parent): void =>
    yoga.calculateLayout(undefined, undefined, screen.isRTL ? Direction.RTL : Direction.LTR);

  const setFrame = (view: View, frame: Frame): void => {
    if (isSameFrame(view.frame, frame)) return;
    view.frame = frame;
    changed.add(view);
  };

  const measureText = ({ node }: Box, room: Size): Size => {
    const { width, height } = layoutText(node, room, screen);
    // React Native's own Yoga forgives widths whose sum is a trifle longer than their row, and the one from the
    // registry does not. Sums of such fractions are exact, and Yoga rounds each up to its pixel again.
    return { width: Math.floor(width * 256) / 256, height };
  };

  const createBox = (node: ShadowNode): Box => {
    const { view } = node;
    const box: Box = { view, node, yoga: Yoga.Node.create(config), children: [] };
    const size = getNativeSize(view, screen);
    if (size) box.yoga.setMeasureFunc(() => size);
    if (isText(view) || isTextInput(view)) {
      box.yoga.setMeasureFunc((width, _, height) =>
        measureText(box, { width: toRoom(width), height: toRoom(height) }),
      );
    }
    boxes.set(view, box);
    return box;
  };

  const update = (node: ShadowNode): Box => {
    const { view } = node;
    const box = boxes.get(view) ?? createBox(node);
    const { yoga } = box;
    if (!box.style || box.node !== node || view.animated) {
      box.node = node;
      const props = drawnProps(node);
      const style = readStyle(props);
      if (!box.style || !isSameStyle(style, box.style)) {
        yoga.copyStyle(plain);
        applyStyle(yoga, style, screen.isRTL);
        setNativeStyle(yoga, view, props, screen);
      }
      box.style = style;
      if (isText(view) || isTextInput(view)) yoga.markDirty();
    }
    if (isText(view)) replaceChildren(box, findInlineViews(node).map(updateInlineView));
    else if (!isTextInput(view) && !isDrawing(view)) setChildren(box, node.children.map(update));
    return box;
  };

  /** A text flows around the views in it, so they are laid out before it, each by itself. */
  const updateInlineView = (node: ShadowNode): Box => {
    const box = update(node);
    calculate(box);
    const { width, height } = box.yoga.getComputedLayout();
    const { x = 0, y = 0 } = node.view.frame ?? {};
    setFrame(node.view, { x, y, width, height });
    return box;
  };

  const readText = ({ view, node, yoga, children }: Box, { width, height }: Frame): void => {
    const [left, top, right, bottom] = [Edge.Left, Edge.Top, Edge.Right, Edge.Bottom].map(
      (edge) => yoga.getComputedPadding(edge) + yoga.getComputedBorder(edge),
    ) as [number, number, number, number];
    const room = { x: left, y: top, width: width - left - right, height: height - top - bottom };
    const text = layoutText(node, room, screen);
    view.lines = text.lines.map((line) => line.width);
    for (const place of placeInlineViews(node, text, room, screen)) setFrame(place.view, place.frame);
    for (const child of children) readFrames(child);
  };

  const readFrames = (parent: Parent, isScrolled = false): void => {
    for (const box of parent.children) {
      const { yoga, view } = box;
      if (!yoga.hasNewLayout()) continue;
      yoga.markLayoutSeen();
      const { left, top, width, height } = yoga.getComputedLayout();
      // From right to left, Yoga lets wide contents begin before their scroll view. The phones scroll there instead.
      const frame = { x: isScrolled ? Math.max(0, left) : left, y: top, width, height };
      setFrame(view, frame);
      if (isText(view)) readText(box, frame);
      else if (yoga.getDisplay() !== Display.None) readFrames(box, isScrollView(view));
    }
  };

  return (children: readonly ShadowNode[], nextScreen: Screen): View[] => {
    setScreen(nextScreen);
    changed = new Set();
    const rootTag = children[0]?.view.rootTag ?? 0;
    const root = roots.get(rootTag) ?? createRoot();
    roots.set(rootTag, root);
    setChildren(root, children.map(update));
    calculate(root);
    readFrames(root);
    return [...changed];
  };
};
