import type { Frame, Platform, Point, View } from '../View.ts';
import { createTouch } from './createTouch.ts';
import type { Handler, HandlerConfig, Kind, Relations, State } from './Handler.ts';

export type GestureHost = {
  platform: Platform;
  /** The engine of the UI thread. */
  ui: object;
  after: (milliseconds: number, run: () => void) => void;
  now: () => number;
  /** Where the view is on the screen, as it is drawn. */
  place: (view: View) => Frame | undefined;
  /** An event of a view, for React. */
  dispatch: (view: View, name: string, payload: object) => void;
  /** An event of the whole device, for the app. */
  emit: (name: string, payload: object) => void;
  /** An event for worklets alone. */
  follow: (name: string, tag: number, payload: object) => void;
  /** What React hears of a finger by itself. */
  touch: (
    view: View,
    event: 'topTouchStart' | 'topTouchMove' | 'topTouchEnd' | 'topTouchCancel',
    at: Point,
  ) => void;
  /** The finger scrolls what is in the view. */
  scroll: (view: View, event: 'topScrollBeginDrag' | 'topScroll', offset: Point) => void;
  /** The finger leaves what it has scrolled. */
  letGo: (view: View, offset: Point) => void;
};

type DragOptions = {
  /** Where in the view it begins. Without it, in the middle. */
  from?: Point;
  /** How long the finger rests before it moves. */
  holdMs?: number;
  /** The finger leaves the screen while it moves. Otherwise it comes to rest first. */
  isFlick?: boolean;
};

/** A finger that somebody else moves over the screen. */
export type Touch = { move(to: Point): void; lift(): void };

/** A finger's way from one event to the next, and how long that takes. */
const STEP = 10;
const STEP_MS = 8;
const TAP_MS = 30;
/** The speed of a finger is that of its last moment. */
const SPEED_MS = 100;

const KINDS: { readonly [Name in string]?: Kind } = {
  PanGestureHandler: 'Pan',
  TapGestureHandler: 'Tap',
  NativeViewGestureHandler: 'Scroll',
};

/** The native half of react-native-gesture-handler, and a finger for it. */
export const createGestures = (host: GestureHost) => {
  const handlers = new Map<number, Handler>();
  let touch: ReturnType<typeof createTouch> | undefined;
  const setState = (tag: number, state: State) => touch?.setState(tag, state);
  const wait = (milliseconds: number) =>
    new Promise<void>((resolve) => {
      host.after(milliseconds, resolve);
    });

  const press = (view: View, from?: Point) => {
    const frame = host.place(view);
    if (!frame) throw new Error('No finger reaches a view that is not on the screen.');
    const { x, y } = from ?? { x: frame.width / 2, y: frame.height / 2 };
    const start = { x: frame.x + x, y: frame.y + y };
    touch = createTouch(host, view, start, handlers);
    return { start, ...touch };
  };

  return {
    /** The TurboModule `RNGestureHandlerModule`. */
    module: {
      createGestureHandler: (name: string, tag: number, config: HandlerConfig) => {
        const kind = KINDS[name];
        if (!kind) throw new Error(`The phone for the tests knows no ${name}.`);
        handlers.set(tag, { tag, kind, config: { ...config }, relations: {} });
      },
      setGestureHandlerConfig: (tag: number, config: HandlerConfig) => {
        const handler = handlers.get(tag);
        if (handler) handler.config = { ...config };
      },
      updateGestureHandlerConfig: (tag: number, config: HandlerConfig) => {
        Object.assign(handlers.get(tag)?.config ?? {}, config);
      },
      configureRelations: (tag: number, relations: Relations) => {
        const handler = handlers.get(tag);
        if (handler) handler.relations = { ...relations };
      },
      attachGestureHandler: (tag: number, view: number, action: number) => {
        const handler = handlers.get(tag);
        if (!handler) throw new Error(`There is no gesture ${tag} to attach.`);
        handler.attached = { view, action };
      },
      dropGestureHandler: (tag: number) => {
        handlers.delete(tag);
      },
      flushOperations: () => undefined,
      getModuleId: () => 0,
      installUIRuntimeBindings: () => {
        Object.assign(host.ui, { _setGestureStateSync: setState });
        return true;
      },
    },
    /** For worklets that begin or end a gesture by themselves. */
    setState,
    /** A finger goes down, and stays until somebody lifts it. */
    touch: (view: View, from: Point): Touch => {
      const { start, move, lift } = press(view, from);
      let way = [{ at: start, time: host.now() }];
      const moveTo = (at: Point) => {
        const time = host.now();
        way = [...way.filter((place) => time - place.time < SPEED_MS), { at, time }];
        const first = way[0]!;
        const seconds = Math.max(1, time - first.time) / 1000;
        move(at, { x: (at.x - first.at.x) / seconds, y: (at.y - first.at.y) / seconds });
      };
      let isDown = true;
      // Some gestures begin only because a finger stays where it is.
      const rest = () => {
        if (!isDown) return;
        moveTo(way.at(-1)!.at);
        host.after(SPEED_MS, rest);
      };
      host.after(SPEED_MS, rest);
      return {
        move: moveTo,
        lift: () => {
          isDown = false;
          moveTo(way.at(-1)!.at);
          lift(true);
        },
      };
    },
    tap: async (view: View, at?: Point): Promise<void> => {
      const { lift } = press(view, at);
      await wait(TAP_MS);
      lift(false);
    },
    /** A finger goes from the view, or from what is in it there, as far as it says. */
    drag: async (view: View, by: Point, { from, holdMs = 0, isFlick = false }: DragOptions = {}) => {
      const { start, move, lift } = press(view, from);
      if (holdMs > 0) {
        await wait(holdMs);
        move(start, { x: 0, y: 0 });
      }
      const steps = Math.ceil(Math.hypot(by.x, by.y) / STEP);
      const inSecond = 1000 / (steps * STEP_MS);
      const speed = { x: by.x * inSecond, y: by.y * inSecond };
      for (let step = 1; step <= steps; step += 1) {
        await wait(STEP_MS);
        move({ x: start.x + (by.x * step) / steps, y: start.y + (by.y * step) / steps }, speed);
      }
      await wait(STEP_MS);
      lift(isFlick);
    },
  };
};
