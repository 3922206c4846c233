import reanimated from 'react-native-reanimated/package.json' with { type: 'json' };
import worklets from 'react-native-worklets/package.json' with { type: 'json' };
import { Copies } from './Copies.ts';
import { createCallMembers } from './createCallMembers.ts';
import { createReanimated } from './createReanimated.ts';
import { createUIThread } from './createUIThread.ts';
import { createValueMembers } from './createValueMembers.ts';
import { type Engine, readEngine } from './Engine.ts';
import type { WorkletHost } from './WorkletHost.ts';

/**
 * The native half of react-native-worklets and react-native-reanimated. Worklets run in an engine of their own, and as
 * on a phone one that calls an ordinary function of the app fails there.
 */
export const createWorklets = (host: WorkletHost) => {
  const app = readEngine(host.app);
  const ui = createUIThread(host);
  const copies = new Copies();
  const animations = createReanimated(copies, ui, host);
  const createModule = (engine: Engine) => ({
    ...createValueMembers(engine, copies, ui),
    ...createCallMembers(engine, app, copies, ui, host),
    getStaticFeatureFlag: () => false,
    setDynamicFeatureFlag: () => undefined,
    getUIRuntimeHolder: () => new engine.Object(),
    getUISchedulerHolder: () => new engine.Object(),
    /** Code of the libraries for the UI thread: the text, place and source map of each piece. */
    loadUnpackersWithCode: (...parts: unknown[]) => {
      Object.assign(ui.engine, { __DEV__: parts.at(-1) });
      for (let index = 0; index < parts.length - 1; index += 3) {
        ui.run(() => ui.evaluate(String(parts[index]), String(parts[index + 1]))());
      }
    },
  });
  const module = createModule(ui.engine);
  const makers = Object.entries(module).filter(([name]) => name.startsWith('createSerializable'));
  // Worklets also find these as functions of their own.
  const shortcuts = Object.fromEntries(makers.map(([name, make]) => [`_${name}`, make]));
  Object.assign(ui.engine, shortcuts, { __workletsModuleProxy: module });

  return {
    /** Where worklets run. */
    ui: ui.engine,
    /** What the TurboModule `WorkletsModule` does in `installTurboModule`. */
    installWorklets: (): void => {
      Object.assign(app, {
        __workletsModuleProxy: createModule(app),
        _WORKLETS_VERSION_CPP: worklets.version,
      });
    },
    /** What `ReanimatedModule` does in `installTurboModule`. */
    installReanimated: (): void => {
      Object.assign(ui.engine, animations.globals);
      Object.assign(app, {
        __reanimatedModuleProxy: animations.module,
        _REANIMATED_VERSION_CPP: reanimated.version,
      });
    },
    /** A native event, such as a step of a gesture or a scroll, for those worklets that follow it. */
    dispatch: animations.dispatch,
  };
};
