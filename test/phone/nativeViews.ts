import type { Device } from './Device.ts';
import { findFrame } from './findFrame.ts';
import { isSideways } from './gestures/scrolling.ts';
import type { Engine } from './Host.ts';
import { isHidden } from './isHidden.ts';
import { createKeyboard } from './keyboard.ts';
import { drawnProps, type Frame, type Point, type Props, type View } from './View.ts';

type Surroundings = {
  readonly device: Device;
  findEngine(): Engine;
  after(milliseconds: number, run: () => void): void;
  /** Lays out what has changed, and gives the view's place in its parent. */
  readFrame(view: View): Frame;
  /** Tells worklets that follow the event. */
  tellWorklets(name: string, view: View, payload: object): void;
  /** A view looks different, though React has not drawn it anew. */
  onChange(): void;
};

type Rest = readonly unknown[];
type ScrollEvent = 'topScrollBeginDrag' | 'topScroll' | 'topScrollEndDrag' | 'topMomentumScrollEnd';

/** How long a screen of a stack takes to come in. */
const TRANSITION_MS = 350;

export const isTextField = ({ name }: View): boolean => name.includes('TextInput');
export const isScrollView = ({ name }: View): boolean => /ScrollView$/.test(name);

/** What an `UIScrollView` shows lies in its last child; a spinner for pulling may come before it. */
export const findContent = (view: View): View | undefined => view.current?.children.at(-1)?.view;

/** What the views do by themselves, whatever the app's code says. */
export const createNativeViews = (phone: Surroundings) => {
  const { device, findEngine, after, readFrame, tellWorklets } = phone;
  const keyboard = createKeyboard(phone);
  let focused: View | undefined;

  const tell = (view: View, name: string, payload?: object) => {
    if (view.current) findEngine().dispatch(view, name, payload);
  };
  const setProps = (view: View, props: Props) => {
    view.animated = { ...view.animated, ...props };
    phone.onChange();
  };

  const blur = (view: View) => {
    if (focused !== view) return;
    focused = undefined;
    tell(view, 'topBlur');
    after(0, () => {
      if (!focused) keyboard.move(false);
    });
  };
  const focus = (view: View) => {
    if (focused !== view) {
      if (focused) tell(focused, 'topBlur');
      focused = view;
      tell(view, 'topFocus');
    }
    keyboard.move(true);
  };

  const scroll = (view: View, name: ScrollEvent, offset: Point, motion?: object) => {
    view.offset = offset;
    phone.onChange();
    const content = findContent(view);
    const { width, height } = readFrame(view);
    const size = content ? readFrame(content) : { width, height };
    const payload = {
      contentOffset: offset,
      contentSize: { width: size.width, height: size.height },
      layoutMeasurement: { width, height },
      contentInset: { top: 0, right: 0, bottom: 0, left: 0 },
      zoomScale: 1,
      // A finger that scrolls has ended its press by now, and other scrolling ends none.
      responderIgnoreScroll: true,
      ...motion,
    };
    tell(view, name, payload);
    tellWorklets(name.replace('top', 'on'), view, payload);
  };

  /** No further than there is something. */
  const limit = (view: View, { x, y }: Point): Point => {
    const content = findContent(view);
    if (!content) return { x: 0, y: 0 };
    const { width, height } = readFrame(view);
    const size = readFrame(content);
    return {
      x: Math.max(0, Math.min(x, size.width - width)),
      y: Math.max(0, Math.min(y, size.height - height)),
    };
  };

  const scrollTo = (view: View, place: Point) => {
    const offset = limit(view, place);
    if (offset.x === (view.offset?.x ?? 0) && offset.y === (view.offset?.y ?? 0)) return;
    scroll(view, 'topScroll', offset);
    scroll(view, 'topMomentumScrollEnd', offset);
  };

  /** Some views rest only where a page or a row begins. */
  const findRest = (view: View, offset: Point): Point => {
    const { pagingEnabled, snapToInterval } = drawnProps(view.current!);
    const { width, height } = readFrame(view);
    const snap = (place: number, page: number) => {
      const interval = Number(snapToInterval) || (pagingEnabled ? page : 0);
      return interval > 0 ? Math.round(place / interval) * interval : place;
    };
    return limit(
      view,
      isSideways(view) ? { x: snap(offset.x, width), y: 0 } : { x: 0, y: snap(offset.y, height) },
    );
  };

  /** The finger has left it, and it comes to rest. An iPhone says where, and tells of no motion if there is none. */
  const letGo = (view: View, offset: Point) => {
    if (!view.current) return;
    const isIos = device.platform === 'ios';
    const rest = findRest(view, offset);
    const isThere = rest.x === offset.x && rest.y === offset.y;
    scroll(view, 'topScrollEndDrag', offset, {
      velocity: { x: 0, y: 0 },
      ...(isIos && { targetContentOffset: rest }),
    });
    if (!isThere) scroll(view, 'topScroll', rest);
    if (!isThere || !isIos) scroll(view, 'topMomentumScrollEnd', rest);
  };

  const touch = (view: View, name: string, { x, y }: Point) => {
    const { x: left, y: top } = findFrame(view);
    const place = { pageX: x, pageY: y, locationX: x - left, locationY: y - top, screenX: x, screenY: y };
    const finger = { ...place, target: view.tag, identifier: 0, timestamp: performance.now(), force: 1 };
    const isDown = name === 'topTouchStart' || name === 'topTouchMove';
    tell(view, name, { ...finger, changedTouches: [finger], touches: isDown ? [finger] : [] });
  };

  const commands: Readonly<Record<string, (view: View, args: Rest) => void>> = {
    focus: (view) => after(0, () => focus(view)),
    blur: (view) => after(0, () => blur(view)),
    setTextAndSelection: (view, [, text]) => {
      if (typeof text === 'string') setProps(view, { text });
    },
    scrollTo: (view, [x, y]) =>
      after(8, () => view.current && scrollTo(view, { x: Number(x), y: Number(y) })),
    scrollToEnd: (view) =>
      after(
        8,
        () => view.current && scrollTo(view, { x: Number.MAX_SAFE_INTEGER, y: Number.MAX_SAFE_INTEGER }),
      ),
  };

  const safeAreas = new Set<View>();
  const tellSafeArea = (view: View) => {
    const frame = { x: 0, y: 0, width: device.width, height: device.height };
    tell(view, 'topInsetsChange', { insets: device.insets, frame });
  };

  const appear = (view: View) => {
    tell(view, 'topWillAppear');
    after(TRANSITION_MS, () => {
      tell(view, 'topTransitionProgress', { progress: 1, closing: 0, goingForward: 1 });
      tell(view, 'topAppear');
      if (view.parent?.name === 'RNSScreenStack') tell(view.parent, 'topFinishTransitioning');
    });
  };

  return {
    focus,
    scroll,
    letGo,
    scrollTo,
    touch,
    keyboard,
    command: (view: View, name: string, args: Rest) => commands[name]?.(view, args),
    onMounted: (view: View) => {
      const { name } = view;
      if (name === 'RNCSafeAreaProvider') {
        safeAreas.add(view);
        tellSafeArea(view);
      } else if (/^RNS(Modal)?Screen$/.test(name)) appear(view);
      else if (name.includes('Image') && drawnProps(view.current!).source)
        after(20, () => tell(view, 'topLoad', { source: { uri: '', width: 10, height: 10 } }));
      else if (isTextField(view) && drawnProps(view.current!).autoFocus) focus(view);
    },
    /** A field that leaves the screen takes the keyboard with it, even if the next one wants it at once. */
    onCommitted: () => {
      if (!focused || (focused.current && !isHidden(focused.current))) return;
      blur(focused);
      keyboard.move(false);
    },
    /** A finger has tapped on a switch. It shows what the app says, so the command that sets it back has nothing to do. */
    flip: (view: View) => {
      const { value, on } = drawnProps(view.current!);
      tell(view, 'topChange', { value: !(value ?? on) });
    },
    /** The field in which the keyboard writes. */
    findFocused: () => focused,
    /** The screen has another size. */
    tellSize: () => safeAreas.forEach(tellSafeArea),
    /** As if the keyboard wrote it: the field is told after each key. */
    type: (view: View, text: string) => {
      focus(view);
      setProps(view, { text, eventCount: Number(drawnProps(view.current!).eventCount ?? 0) + 1 });
      const { eventCount } = view.animated!;
      const selection = { start: text.length, end: text.length };
      tell(view, 'topChange', { text, eventCount, selection });
      tell(view, 'topSelectionChange', { selection });
    },
    submit: (view: View) => {
      const { text, submitBehavior, blurOnSubmit } = drawnProps(view.current!);
      tell(view, 'topSubmitEditing', { text });
      if (submitBehavior ? submitBehavior === 'blurAndSubmit' : blurOnSubmit !== false) blur(view);
    },
  };
};
