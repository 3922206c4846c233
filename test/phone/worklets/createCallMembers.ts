/*
 * Carries calls between the app's engine and the UI thread's. Functions and arguments arrive as
 * references, and are read as values of the engine that is to run them. Work for the UI thread
 * goes through `ui.run`, so its errors reach `fail`, while work for the app waits for a timer of
 * the host and runs under `guard`.
 */
import type { Copies } from './Copies.ts';
import type { UIThread } from './createUIThread.ts';
import type { Engine } from './Engine.ts';
import type { WorkletHost } from './WorkletHost.ts';

type AnyFunction = (...args: unknown[]) => unknown;

/** What an engine calls to run something on the other. The names are those of react-native-worklets. */
export const createCallMembers = (
  engine: Engine,
  app: Engine,
  copies: Copies,
  ui: UIThread,
  { after, guard, fail }: WorkletHost,
) => {
  // The worklet has to return a reference too, as its result is read once more, for the engine
  // that called.
  const runOnUI = (worklet: object) =>
    copies.read(ui.run(() => (copies.read(worklet)(ui.engine) as AnyFunction)()))(engine);
  const callApp = (run: object, readArgs: (to: Engine) => unknown[]) =>
    after(0, () => guard(() => (copies.read(run)(app) as AnyFunction)(...readArgs(app))));

  return {
    runOnUISync: runOnUI,
    runOnRuntimeSyncWithId: (_id: number, worklet: object) => runOnUI(worklet),
    scheduleOnRuntimeWithId: (_id: number, worklet: object) => after(0, () => runOnUI(worklet)),
    scheduleOnUI: (worklets: object, args: object) => {
      const [readWorklets, readArgs] = [copies.read(worklets), copies.read(args)];
      after(0, () =>
        ui.run(() => {
          const given = readArgs(ui.engine) as unknown[][];
          // Worklets and argument lists pair by index. Each worklet has a `run` of its own, so one
          // that throws does not keep the next from running.
          for (const [index, worklet] of (readWorklets(ui.engine) as AnyFunction[]).entries()) {
            ui.run(() => worklet(...given[index]!));
          }
        }),
      );
    },
    scheduleOnRN: (run: object, args?: object) => {
      if (!('__remoteFunction' in run) && !(run instanceof Function)) {
        throw new engine.Error(
          'scheduleOnRN takes only functions that the app has made outside of worklets.',
        );
      }
      // The arguments become values of the app only when the timer fires. Without any, the
      // function is called with none.
      callApp(run, (to) => (args ? (copies.read(args)(to) as unknown[]) : []));
    },
    /** Ends a promise of the app. */
    handlePromise: (settle: object, result: object) => callApp(settle, (to) => [copies.read(result)(to)]),
    reportFatalErrorOnJS: (message: string, stack: string, name: string) =>
      fail(Object.assign(new Error(message), { name, stack })),
  };
};
