import vm from 'node:vm';
import { type Engine, readEngine } from './Engine.ts';
import type { WorkletHost } from './WorkletHost.ts';

/** A phone draws so often. */
const FRAME_MS = 16;

export type UIThread = {
  engine: Engine;
  /** Gives the function that the code consists of. Errors name the file. */
  evaluate: (code: string, filename: string) => () => unknown;
  /** Gives what the work returns, or nothing after an error, which fails the test. */
  run: <Result>(work: () => Result) => Result | undefined;
};

/** The second engine. It has no timers, no network and nothing of the app but what the app copies there. */
export const createUIThread = ({ after, now, log, fail }: WorkletHost): UIThread => {
  const context = vm.createContext({}, { name: 'UI thread' });
  const engine = readEngine(context);
  const evaluate: UIThread['evaluate'] = (code, filename) => vm.runInContext(code, context, { filename });
  const jobs: (() => void)[] = [];
  let isRunning = false;

  const attempt = <Result>(work: () => Result): Result | undefined => {
    try {
      return work();
    } catch (error) {
      fail(error);
      return undefined;
    }
  };
  const finishJobs = () => {
    for (let job = jobs.shift(); job; job = jobs.shift()) attempt(job);
  };
  const run = <Result>(work: () => Result): Result | undefined => {
    if (isRunning) return attempt(work);
    isRunning = true;
    const result = attempt(work);
    finishJobs();
    isRunning = false;
    return result;
  };

  Object.assign(engine, {
    global: engine,
    __RUNTIME_KIND: 2,
    __RUNTIME_NAME: 'UI',
    _WORKLET: true,
    _log: (value: unknown) => log(String(value)),
    _toString: String,
    _getTimerTimestamp: now,
    performance: { now },
    HermesInternal: { enqueueJob: (job: () => void) => jobs.push(job) },
    __drainMicrotasks: finishJobs,
    evalWithSourceMap: evaluate,
    __nativeRequestAnimationFrame: (draw: (time: number) => void) =>
      after(FRAME_MS, () => run(() => draw(now()))),
  });
  return { engine, evaluate, run };
};
