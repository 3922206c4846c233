/*
 * Sets up one run of the app: a screen, a network, native views, web views, worklets and gestures
 * around a single engine, joined by callbacks. The parts need each other in a circle, so many
 * callbacks look up `engine`, `views` or `worklets` when they are called, not when they are made.
 * `startEngine` calls `makeHost` before there is an engine, and that call also creates the
 * worklets, which need the app's context, and the gestures. What the app commits comes in through
 * the host and leads to layout and mounting, while faults, logs and changes go out to the
 * listener.
 */
import { createHash, randomBytes, randomUUID } from 'node:crypto';
import type { Context } from 'node:vm';
import { machineNow } from '../testClock.ts';
import { createScreen } from './createScreen.ts';
import type { Device } from './Device.ts';
import { createGestures } from './gestures/createGestures.ts';
import type { State } from './gestures/Handler.ts';
import type { Engine, FaultKind, Host } from './Host.ts';
import { readNativeSide } from './native/readNativeSide.ts';
import { createNativeViews } from './nativeViews.ts';
import { createNetwork } from './network.ts';
import { startEngine } from './startEngine.ts';
import { startTimers } from './startTimers.ts';
import type { View } from './View.ts';
import { createWebViews } from './webViews.ts';
import { createWorklets } from './worklets/createWorklets.ts';

/** Animations of these move or colour what is drawn. All others need a new layout. */
const DRAWN_ONLY = /opacity|transform|color|shadow|zIndex/i;

export type AppSettings = {
  /** What a build carries with it. */
  manifest: object;
  launchArguments: object;
};

/** What the phone around the app hears of it. */
export type AppListener = {
  fail(kind: FaultKind, error: unknown): void;
  log(level: number, text: string): void;
  /** The screen may look different. */
  onChange(): void;
  /** The app starts itself anew. */
  restart(): void;
  leave: Host['leave'];
  browse: Host['browse'];
};

/** One run of the app, until it ends or starts itself anew. */
export const runApp = async (device: Device, settings: AppSettings, listener: AppListener) => {
  const { platform } = device;
  const timers = startTimers();
  const { after } = timers;
  const now = () => performance.now();
  let engine: Engine;
  const findEngine = () => engine;

  const screen = createScreen({
    device,
    findEngine,
    after,
    onChange: listener.onChange,
    // `views` is declared further down, so it is read when somebody scrolls. Passing
    // `views.scroll` itself would throw here.
    onScrolled: (view) => views.scroll(view, 'topScroll', view.offset!),
  });
  const dispatch: Engine['dispatch'] = (view, name, payload) => {
    // An event for a view that has gone meanwhile is dropped.
    if (view.current) engine.dispatch(view, name, payload);
  };

  const network = createNetwork({ device, after, findEngine });
  const views = createNativeViews({
    device,
    findEngine,
    after,
    readFrame: screen.readFrame,
    tellWorklets: (name, view, payload) => worklets.dispatch(name, view.tag, payload),
    onChange: listener.onChange,
  });
  const webViews = createWebViews({
    device,
    findEngine,
    after,
    readFrame: screen.readFrame,
    fail: (error) => listener.fail('fatal error', error),
  });
  const command = (view: View, name: string, args: readonly unknown[]) => {
    if (name === 'postMessage') webViews.post(view, String(args[0]));
    else views.command(view, name, args);
  };

  let worklets: ReturnType<typeof createWorklets>;
  let gestures: ReturnType<typeof createGestures>;
  const createAnimations = (app: Context) => {
    worklets = createWorklets({
      app,
      after,
      now,
      guard: (run) => engine.guard(run),
      log: (text) => listener.log(1, text),
      fail: (error) => listener.fail('UI thread', error),
      animate: ({ view }, props) => {
        // Props of earlier animations stay until a later one sets the same name.
        view.animated = { ...view.animated, ...props };
        // One name outside the pattern is enough for a layout: `opacity` with `height` needs one,
        // while `backgroundColor` alone matches by its `color` and is just drawn again.
        if (Object.keys(props).some((name) => !DRAWN_ONLY.test(name))) screen.layOutSoon(view.rootTag);
        else listener.onChange();
      },
      measure: ({ view }) => (view.current ? screen.findFrame(view) : undefined),
      command: ({ view }, name, args) => command(view, name, args),
      setGestureState: (handler, state) => gestures.setState(handler, state as State),
    });
    // This comes after the worklets, because `worklets.ui` and `worklets.dispatch` are read at
    // once.
    gestures = createGestures({
      platform,
      ui: worklets.ui,
      after,
      now,
      place: screen.findFrame,
      dispatch,
      emit: (name, payload) => engine.emit(name, payload),
      follow: worklets.dispatch,
      touch: views.touch,
      scroll: views.scroll,
      letGo: views.letGo,
    });
  };

  const makeHost = (app: Context): Host => {
    // The object below reads `gestures.module` and the worklets' installers while it is built, so
    // both must exist by then.
    createAnimations(app);
    return {
      device,
      ...readNativeSide(platform),
      manifest: JSON.stringify(settings.manifest),
      launchArguments: JSON.stringify(settings.launchArguments),
      startedAt: Date.now(),
      clockShift: Date.now() - machineNow(),
      now,
      after,
      every: timers.every,
      cancel: timers.cancel,
      log: listener.log,
      fail: listener.fail,
      restart: listener.restart,
      leave: listener.leave,
      committed: (rootTag, mounted, unmounted) => {
        screen.layOutSoon(rootTag);
        views.onCommitted();
        // Pages of removed views close at once, also when the commit mounts nothing and the
        // function returns early.
        unmounted.forEach(webViews.onUnmounted);
        if (mounted.length === 0) return;
        // The timer lets the commit return to the app before any view hears that it is mounted.
        after(0, () => {
          // Some have gone again by now.
          const shown = mounted.filter(({ current }) => current);
          shown.forEach(views.onMounted);
          shown.forEach(webViews.onMounted);
        });
      },
      findFrame: ({ view }) => screen.findFrame(view),
      command,
      gestures: gestures.module,
      installWorklets: worklets.installWorklets,
      installReanimated: worklets.installReanimated,
      request: network.request,
      sockets: network.sockets,
      browse: listener.browse,
      atob,
      btoa,
      // For `base64` the bytes become base64 text. Any other encoding is read as text, and
      // malformed bytes throw if `isFatal` is set.
      decode: (bytes, encoding, isFatal) =>
        encoding === 'base64'
          ? Buffer.from(bytes).toString('base64')
          : new TextDecoder(encoding, { fatal: isFatal }).decode(new Uint8Array(bytes)),
      encode: (text) => new TextEncoder().encode(text),
      join: (parts) => Buffer.concat(parts.map((part) => Buffer.from(part))),
      randomBytes,
      randomUuid: () => randomUUID(),
      // The name is turned into Node's form, so `SHA-256` becomes `sha256`.
      hash: (algorithm, data, encoding) =>
        createHash(algorithm.replace('-', '').toLowerCase()).update(data).digest(encoding),
    };
  };
  engine = await startEngine(makeHost);
  // The app's script has been loaded by now, but it is run after `engine` is set, so that the
  // callbacks above find it.
  engine.runApp();

  return {
    engine,
    views,
    gestures: gestures!,
    findPage: webViews.findPage,
    takePictures: webViews.takePictures,
    findFrame: screen.findFrame,
    listRoots: screen.listRoots,
    /** The screen has another size. */
    resize: () => {
      engine.tellSize();
      views.tellSize();
      for (const tag of engine.roots.keys()) screen.layOutSoon(tag);
    },
    /** The app has ended. What it still waits for does not come any more. */
    end: () => {
      // The timers end first: from then on `after` starts nothing, so what closing the network and
      // pages would send through it is dropped.
      timers.end();
      network.cut();
      webViews.end();
    },
    cutNetwork: network.cut,
  };
};

export type RunningApp = Awaited<ReturnType<typeof runApp>>;
