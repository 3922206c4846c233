/*
 * Tests both engines together with the library's own unpackers: calls back to the app, values that
 * cross over and return, and events that move a view. The tests run code as text in the app's
 * context, which makes worklets and hands them to the UI thread. Timers only queue their work in
 * `waiting`, so a test that schedules something must call `settle` before it looks at `failures`
 * or `heard`. Engines, queue and records are new for each test.
 */
import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import { beforeEach, expect, test } from 'vitest';
import { ROOT } from '../../projects/resolveAs.ts';
import type { Props, ShadowNode } from '../View.ts';
import { createWorklets } from './createWorklets.ts';

const MEMORY = `${ROOT}node_modules/react-native-worklets/lib/module/memory/`;
/** The library's own code for the UI thread. */
const readUnpacker = (name: string): string => {
  // A script that `vm` runs may not contain `export`. Only the first one is taken out.
  const code = readFileSync(`${MEMORY}${name}.native.js`, 'utf8').replace('export ', '');
  // The last expression is what the script evaluates to, here the installing function, such as
  // `installValueUnpacker`. `loadUnpackersWithCode` then calls it.
  return `${code}\ninstall${name.charAt(0).toUpperCase()}${name.slice(1)}`;
};
const UNPACKERS = ['valueUnpacker', 'remoteFunctionUnpacker'].map(readUnpacker);

/** What the library and its compiler make of worklets, in short. */
const LIBRARY = `
  const native = __workletsModuleProxy;
  const wrap = (value) =>
    Array.isArray(value) ? native.createSerializableArray(value.map(wrap))
    : value instanceof Map ? native.createSerializableMap([...value.keys()].map(wrap), [...value.values()].map(wrap))
    : typeof value === 'function' ? native.createSerializableNonWorkletFunction(value, value.name)
    : value && typeof value === 'object'
      ? native.createSerializableObject(
          Object.fromEntries(Object.entries(value).map(([key, part]) => [key, wrap(part)])), false, value)
    : native.createSerializableString(value);
  let lastHash = 0;
  const worklet = (code, closure) => native.createSerializableWorklet({
    __workletHash: wrap(lastHash += 1),
    __initData: wrap({ code: '(function (...args) {' + code + '})', location: 'some-worklet.ts', sourceMap: '{}' }),
    __closure: wrap(closure),
  });
  const runOnUI = (code, closure) =>
    native.scheduleOnUI(native.createSerializableArray([worklet(code, closure)]), wrap([[]]));
`;

let app: vm.Context;
let phone: ReturnType<typeof createWorklets>;
let waiting: (() => void)[];
let failures: unknown[];
let animated: { node: ShadowNode; props: Props }[];

/**
 * Gives the value of the last expression. What one script declares with `const` stays visible to
 * later ones in the same context.
 */
const run = (code: string) => vm.runInContext(code, app);
/**
 * Also runs what is queued meanwhile, such as a call to the app that a worklet schedules.
 */
const settle = () => {
  while (waiting.length > 0) waiting.shift()!();
};

beforeEach(() => {
  [app, waiting, failures, animated] = [vm.createContext({ heard: [] }), [], [], []];
  phone = createWorklets({
    app,
    // Ignores the delay, so work runs in the order in which it was handed over.
    after: (_, work) => waiting.push(work),
    now: () => 0,
    guard: (work) => work(),
    log: () => undefined,
    fail: (error) => failures.push(error),
    animate: (node, props) => animated.push({ node, props }),
    measure: () => ({ x: 10, y: 200, width: 50, height: 20 }),
    command: () => undefined,
    setGestureState: () => undefined,
  });
  // Must come before `LIBRARY`, whose first line reads `__workletsModuleProxy`.
  phone.installWorklets();
  phone.installReanimated();
  // Three parts for each unpacker: code, file name and source map. The loader steps through them
  // by threes and takes the `true` at the end as `__DEV__`.
  app.UNPACKERS = UNPACKERS.flatMap((code) => [code, 'unpacker.ts', '']);
  run(`${LIBRARY} native.loadUnpackersWithCode(...UNPACKERS, true)`);
});

test('a worklet that calls an ordinary function fails, and may only have the app call it', () => {
  run(`
    const report = (...words) => heard.push(words.join(' '));
    runOnUI('this.__closure.report("called")', { report });
    runOnUI(\`
      const words = __workletsModuleProxy.createSerializableArray(['by', 'the app'].map(_createSerializableString));
      __workletsModuleProxy.scheduleOnRN(this.__closure.report, words);
    \`, { report });
  `);
  // Runs three pieces of work: the two worklets, then the call that the second one schedules for
  // the app.
  settle();
  expect(failures).toEqual([
    expect.objectContaining({ message: expect.stringContaining('Called "report" on the UI Runtime') }),
  ]);
  expect(String((failures[0] as Error).stack)).toContain('some-worklet.ts');
  expect(app.heard).toEqual(['by the app']);
});

test('values are of the kinds of the engine that has them, there and back', () => {
  // `runOnUISync` needs no `settle`. The worklet checks the kinds on the way there, and `result
  // instanceof Map` checks them on the way back. The price is 1 + 2 = 3.
  run(`
    const result = native.runOnUISync(worklet(\`
      const { list, prices } = this.__closure;
      if (!(list instanceof Array && prices instanceof Map)) throw new Error('These are values of the app.');
      prices.set('EURUSD', prices.get('EURUSD') + list[0].step);
      const [keys, values] = [[...prices.keys()], [...prices.values()]];
      return __workletsModuleProxy.createSerializableMap(
        keys.map(_createSerializableString), values.map(_createSerializableNumber));
    \`, { list: [{ step: 2 }], prices: new Map([['EURUSD', 1]]) }));
    heard.push(result instanceof Map, [...result]);
  `);
  expect(failures).toEqual([]);
  expect(app.heard).toEqual([true, [['EURUSD', 3]]]);
});

test('a worklet follows an event of one view, and measures and moves another', () => {
  // The two properties are not enumerable, so `Object.entries` finds nothing to copy. The view
  // gets across only as the third argument of `createSerializableObject`.
  run(`
    const view = Object.defineProperties({}, { view: { value: {} }, props: { value: {} } });
    const follow = worklet(\`
      const [, { eventName, contentOffset }] = args;
      const { view } = this.__closure;
      const updates = { eventName, top: _measure(view).pageY + contentOffset.y };
      _updateProps([{ shadowNodeWrapper: view, updates }]);
    \`, { view });
    __reanimatedModuleProxy.registerEventHandler(follow, 'onScroll', 7);
  `);
  // The worklet follows tag 7 only, so this event must change nothing.
  phone.dispatch('topScroll', 8, { contentOffset: { y: 1 } });
  phone.dispatch('topScroll', 7, { contentOffset: { y: 5 } });
  expect(failures).toEqual([]);
  // The host measures y as 200 and the scroll adds 5, which makes 205. `topScroll` has become
  // `onScroll`.
  expect(animated).toEqual([{ node: run('view'), props: { eventName: 'onScroll', top: 205 } }]);
});
