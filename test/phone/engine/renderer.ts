/*
 * Keeps the tree of views that React commits and answers questions about it. React builds nodes
 * through `renderer`, where a node and its clones share one `View`; `showOnScreen` then points
 * `view.current` at the committed node. Most questions go from a target through `view.current`, so
 * an older clone still gets today's answer. `documentModule` reads the same state for the app's
 * own calls, and `dispatch` brings events back to the handler that React registered. Loading this
 * code sets `nativeFabricUIManager`, so that has to happen before React's renderer looks for it.
 */
import type { Props, ShadowNode, View } from '../View.ts';
import { readText } from '../View.ts';
import { guard } from './guard.ts';
import { copy, host } from './host.ts';

type Root = { tag: number; instance?: unknown; children: readonly ShadowNode[]; views: ReadonlySet<View> };
/** A view or the root of a screen, as React passes them. */
type Target = ShadowNode | { readonly root: number };
type Handler = (instance: unknown, event: string, payload: object) => void;
type Measured = (...values: number[]) => void;

/**
 * The screens by their root tag, each with what its last commit showed.
 */
export const roots = new Map<number, Root>();
const views = new Map<number, View>();
/**
 * Does nothing until React registers its own, so an event sent earlier is lost without an error.
 */
let handler: Handler = () => {};

export const findView = (tag: number): View | undefined => views.get(tag);

export const dispatch = (view: View, name: string, payload: object = {}): void => {
  // `payload` is spread last, so a `target` of its own wins over the view's tag.
  guard(() => handler(view.instance, name, copy({ target: view.tag, ...payload })));
};

/** Libraries copy the members of objects that they find. A node's are not theirs to copy. */
const makeNode = (view: View, props: Props, children: readonly ShadowNode[]): ShadowNode =>
  Object.defineProperties(
    {},
    { view: { value: view }, props: { value: props, writable: true }, children: { value: children } },
  ) as ShadowNode;

/** What React no longer sets falls back to the view's own. */
const change = (props: Props, changes: Props | null | undefined): Props =>
  Object.fromEntries(
    Object.entries({ ...props, ...changes }).filter(([, value]) => value !== null && value !== undefined),
  );

/**
 * Makes the root at its first use, since `linkRootNode`, a commit or a question may come first.
 * Whichever does, the later ones find the same object.
 */
const findRoot = (tag: number): Root => {
  const root = roots.get(tag) ?? { tag, children: [], views: new Set() };
  roots.set(tag, root);
  return root;
};

/**
 * Takes a whole new tree for one root and works out what came and what went. With A, B and C
 * before and A, C and D now, D is mounted and B unmounted, while A and C just get their new nodes.
 */
const showOnScreen = (rootTag: number, children: readonly ShadowNode[]): void => {
  const root = findRoot(rootTag);
  const before = root.views;
  const mounted: View[] = [];
  const now = new Set<View>();
  const place = (node: ShadowNode, parent?: View) => {
    const { view } = node;
    // Has to stand before the next line, which sets `current`. A view without one is new, or comes
    // back after it was removed.
    if (!view.current) mounted.push(view);
    view.current = node;
    view.parent = parent;
    views.set(view.tag, view);
    now.add(view);
    // Parents are placed before their children, so `mounted` lists them in that order too.
    for (const child of node.children) place(child, view);
  };
  for (const child of children) place(child);
  const unmounted = [...before].filter((view) => !now.has(view));
  for (const view of unmounted) {
    // Without a `current` the view counts as gone: measuring, finding and commands that look for
    // its node get nothing.
    view.current = undefined;
    views.delete(view.tag);
  }
  root.children = children;
  root.views = now;
  // The host hears of it last, when the root and the views already describe the new tree.
  host.committed(rootTag, mounted, unmounted);
};

const isRoot = (target: Target): target is { readonly root: number } => 'root' in target;
const findCurrent = (target: Target): ShadowNode | undefined =>
  isRoot(target) ? undefined : target.view.current;
const findChildren = (target: Target): readonly ShadowNode[] =>
  isRoot(target) ? findRoot(target.root).children : (target.view.current?.children ?? []);

/**
 * Gives x, y, width and height. A root covers the whole screen, and a view that is not mounted
 * gives four zeros.
 */
const readFrame = (target: Target): [number, number, number, number] => {
  if (isRoot(target)) return [0, 0, host.device.width, host.device.height];
  const node = findCurrent(target);
  if (!node) return [0, 0, 0, 0];
  const { x, y, width, height } = host.findFrame(node);
  return [x, y, width, height];
};

const measure = (target: ShadowNode, done: Measured): void => {
  const [x, y, width, height] = readFrame(target);
  // Read after `readFrame`, which makes the host lay out what has changed; earlier, `frame` could
  // be missing or old. The callback gets the place in the parent first and the place from
  // `readFrame` last, and is not called for an unmounted view.
  const { frame, current } = target.view;
  if (current) done(frame?.x ?? 0, frame?.y ?? 0, width, height, x, y);
};
const measureInWindow = (target: ShadowNode, done: Measured): void => done(...readFrame(target));
/** Its place in a view around it as both are laid out, wherever either was scrolled or moved. */
const findPlaceIn = (target: Target, within: Target): [number, number, number, number] | undefined => {
  const node = findCurrent(target);
  if (!node) return undefined;
  // It also lays out what has changed.
  host.findFrame(node);
  // Undefined for a root, so the loop below climbs past the topmost view and adds up every frame
  // on the way.
  const outer = findCurrent(within)?.view;
  let [x, y] = [0, 0];
  // Adds the places from parent to parent. A view at x 5 in a box at x 10 lies at 15 in whatever
  // holds the box. Reaching the top without meeting `outer` means that `within` is not around the
  // target.
  for (let at: View | undefined = node.view; at !== outer; at = at.parent) {
    if (!at) return undefined;
    x += at.frame?.x ?? 0;
    y += at.frame?.y ?? 0;
  }
  const { width = 0, height = 0 } = node.view.frame ?? {};
  return [x, y, width, height];
};
const measureLayout = (target: Target, within: Target, failed: () => void, done: Measured): void => {
  const place = findPlaceIn(target, within);
  if (place) done(...place);
  else failed();
};
const setNativeProps = (target: ShadowNode, changes: Props): void => {
  const node = findCurrent(target);
  // Writes into the props of the committed node itself, with no new commit. Clones made without
  // new props share that object and keep the change.
  if (node) Object.assign(node.props, changes);
};

/**
 * The path from the topmost view down to the view itself, which is the last item.
 */
const listParents = (view: View): View[] => [...(view.parent ? listParents(view.parent) : []), view];

/** As browsers number it: 2 before, 4 after, 8 around, 16 within; 1 where the two have nothing in common. */
const comparePosition = (one: Target, other: Target): number => {
  const [first, second] = [findCurrent(one)?.view, findCurrent(other)?.view];
  if (!first || !second || first.rootTag !== second.rootTag) return 1;
  if (first === second) return 0;
  const [firstPath, secondPath] = [listParents(first), listParents(second)];
  // The first step at which the two paths part. With paths A, B and A, B, C there is none, so the
  // other lies within the first: 16 + 4. The other way round the fork is at 2, where the second
  // path has ended: 8 + 2.
  const fork = firstPath.findIndex((view, index) => view !== secondPath[index]);
  if (fork < 0) return 16 + 4;
  if (!secondPath[fork]) return 8 + 2;
  // The views at the fork share a parent, or the root when the fork is at 0. Their order among its
  // children decides: for A, B and A, C with B first, the answer is 4.
  const siblings = fork > 0 ? firstPath[fork - 1]!.current!.children : findRoot(first.rootTag).children;
  const placeOf = (view: View) => siblings.findIndex((sibling) => sibling.view === view);
  return placeOf(firstPath[fork]!) < placeOf(secondPath[fork]!) ? 4 : 2;
};

const nothing = () => {};

const renderer = {
  // `change` makes a new object, so what `setNativeProps` writes later does not reach the props
  // that React passed in.
  createNode: (tag: number, name: string, rootTag: number, props: Props, instance: unknown): ShadowNode =>
    makeNode({ tag, name, rootTag, instance }, change({}, props), []),
  cloneNode: ({ view, props, children }: ShadowNode) => makeNode(view, props, children),
  // The default list is made anew for each call, so children appended to one clone do not turn up
  // in another.
  cloneNodeWithNewChildren: ({ view, props }: ShadowNode, children: readonly ShadowNode[] = []) =>
    makeNode(view, props, children),
  cloneNodeWithNewProps: ({ view, props, children }: ShadowNode, changes: Props) =>
    makeNode(view, change(props, changes), children),
  // React calls this in two ways: with children and then props, or with props alone. In the second
  // case the children start empty and are appended afterwards.
  cloneNodeWithNewChildrenAndProps: (
    { view, props }: ShadowNode,
    first: Props | readonly ShadowNode[],
    second?: Props,
  ) =>
    Array.isArray(first)
      ? makeNode(view, change(props, second), first)
      : makeNode(view, change(props, first as Props), []),
  createChildSet: (): ShadowNode[] => [],
  appendChildToSet: (set: ShadowNode[], child: ShadowNode) => {
    set.push(child);
  },
  appendChild: (parent: ShadowNode, child: ShadowNode) => {
    // Pushes into the node's own list, so this belongs to building a tree, before it is committed.
    (parent.children as ShadowNode[]).push(child);
    return parent;
  },
  completeRoot: showOnScreen,
  registerEventHandler: (next: Handler) => {
    handler = next;
  },
  measure,
  measureInWindow,
  measureLayout,
  measureInstance: (target: Target) => {
    const [x, y, width, height] = readFrame(target);
    return { x, y, width, height };
  },
  getBoundingClientRect: readFrame,
  // A target that is not within the other gives zeros here, where `measureLayout` calls `failed`.
  getRelativeLayoutMetrics: (target: Target, within: Target) => {
    const [left, top, width, height] = findPlaceIn(target, within) ?? [0, 0, 0, 0];
    return { left, top, width, height };
  },
  setNativeProps,
  dispatchCommand: (target: ShadowNode, name: string, args: readonly unknown[]) =>
    host.command(target.view, name, args),
  findShadowNodeByTag_DEPRECATED: (tag: number) => findView(tag)?.current ?? null,
  findNodeAtPoint: (_target: Target, _x: number, _y: number, done: (found: null) => void) => done(null),
  compareDocumentPosition: comparePosition,
  configureNextLayoutAnimation: nothing,
  sendAccessibilityEvent: nothing,
  setIsJSResponder: nothing,
  unstable_DiscreteEventPriority: 2,
  unstable_ContinuousEventPriority: 8,
  unstable_DefaultEventPriority: 16,
  unstable_IdleEventPriority: 0x10000000,
  unstable_getCurrentEventPriority: () => 16,
  applyViewTransitionName: nothing,
  createViewTransitionInstance: nothing,
  cancelViewTransitionName: nothing,
  restoreViewTransitionName: nothing,
  startViewTransition: () => null,
  startViewTransitionReadyFinished: nothing,
  suspendOnActiveViewTransition: nothing,
};

/** The views as React Native offers them to the app: with the names that browsers have for them. */
export const documentModule = {
  compareDocumentPosition: comparePosition,
  getChildNodes: (target: Target) => findChildren(target).map(({ view }) => view.instance),
  getElementById: (target: Target, id: string) => {
    const search = (nodes: readonly ShadowNode[]): View | undefined => {
      for (const { view, props, children } of nodes) {
        // Looks at a view before its children and goes through them in order, so the first match
        // in the document wins. The target itself is not searched.
        const found = props.id === id || props.nativeID === id ? view : search(children);
        if (found) return found;
      }
      return undefined;
    };
    return search(findChildren(target))?.instance ?? null;
  },
  getParentNode: (target: Target) => {
    const view = findCurrent(target)?.view;
    if (!view) return null;
    // A topmost view has no parent view, so it gets what `linkRootNode` stored for its root, or
    // null if nothing was linked.
    return (view.parent ?? findRoot(view.rootTag)).instance ?? null;
  },
  isConnected: (target: Target) => isRoot(target) || findCurrent(target) !== undefined,
  getBorderWidth: () => [0, 0, 0, 0],
  getBoundingClientRect: readFrame,
  getInnerSize: (target: Target) => readFrame(target).slice(2),
  getScrollPosition: (target: ShadowNode) => [target.view.offset?.x ?? 0, target.view.offset?.y ?? 0],
  getScrollSize: (target: Target) => {
    // The first child is taken as the content, and its size as the size that can be scrolled.
    // Without children both are 0.
    const [content] = findChildren(target);
    return content ? readFrame(content).slice(2) : [0, 0];
  },
  // 'RCTView' becomes 'RN:View'; a name without the prefix stays whole.
  getTagName: (target: ShadowNode) => `RN:${target.view.name.replace(/^RCT/, '')}`,
  getTextContent: (target: ShadowNode) => {
    const node = findCurrent(target);
    return node ? readText(node) : '';
  },
  hasPointerCapture: () => false,
  releasePointerCapture: nothing,
  setPointerCapture: nothing,
  getOffset: (target: ShadowNode) => {
    const { parent, frame } = target.view;
    // The order is parent, top, left, so y comes before x.
    return [parent?.instance ?? null, frame?.y ?? 0, frame?.x ?? 0];
  },
  linkRootNode: (tag: number, instance: unknown) => {
    findRoot(tag).instance = instance;
    // An object with `root` is what `isRoot` recognises, so the app can pass it back as a target.
    return { root: tag };
  },
  measure,
  measureInWindow,
  measureLayout,
  setNativeProps,
};

Object.assign(globalThis, {
  nativeFabricUIManager: new Proxy(renderer, {
    get: (target, name) => {
      // A function that React wants and `renderer` lacks is reported by its name, which says more
      // than a call of undefined would.
      if (!(name in target)) host.fail('missing', `The renderer's ${String(name)}`);
      return Reflect.get(target, name);
    },
  }),
});
