import { shiftDate } from '../../shiftDate.ts';
import { guard } from './guard.ts';
import { device, host } from './host.ts';

shiftDate(host.clockShift);

// What Node's engine has and the phones' lacks.
const LACKING: [object, string[]][] = [
  [
    Intl,
    [
      'PluralRules',
      'DisplayNames',
      'ListFormat',
      'RelativeTimeFormat',
      'Segmenter',
      'Locale',
      'DurationFormat',
      'supportedValuesOf',
    ],
  ],
  // The phones' engine has parts of dates, but names them in its own way.
  [Intl.DateTimeFormat.prototype, ['formatToParts', 'formatRange', 'formatRangeToParts']],
  [Intl.NumberFormat.prototype, ['formatRange', 'formatRangeToParts']],
  [
    Set.prototype,
    [
      'union',
      'intersection',
      'difference',
      'symmetricDifference',
      'isSubsetOf',
      'isSupersetOf',
      'isDisjointFrom',
    ],
  ],
  [Array, ['fromAsync']],
  [Array.prototype, ['toSorted']],
  [Object.getPrototypeOf(Uint8Array.prototype), ['toReversed', 'toSorted', 'with']],
  [ArrayBuffer.prototype, ['resize', 'transfer', 'transferToFixedLength']],
  [RegExp, ['escape']],
  [Object, ['groupBy']],
  [Map, ['groupBy']],
  [Promise, ['withResolvers', 'try']],
  [globalThis, ['WebAssembly', 'SharedArrayBuffer', 'Atomics', 'Iterator']],
];
for (const [owner, names] of LACKING) for (const name of names) Reflect.deleteProperty(owner, name);

/** Formats for nobody's language in particular are for that of the phone's owner. */
const inOwnersLanguage = <Format extends object>(format: Format): Format =>
  new Proxy(format, {
    construct: (target, [language = device.language, options], newTarget) =>
      Reflect.construct(target as never, [language, options], newTarget),
    apply: (target, self, [language = device.language, options]) =>
      Reflect.apply(target as never, self, [language, options]),
  });
Intl.DateTimeFormat = inOwnersLanguage(Intl.DateTimeFormat);
Intl.NumberFormat = inOwnersLanguage(Intl.NumberFormat);

type Callback = (...args: unknown[]) => void;

/** How React Native learns of promises that fail without anybody to hear of it. */
type RejectionTracker = { onUnhandled(id: number, error: unknown): void };
let tracker: RejectionTracker | undefined;
export const reportRejection = (error: unknown): void => {
  guard(() => tracker?.onUnhandled(1, error));
};

Object.assign(globalThis, {
  global: globalThis,
  window: globalThis,
  self: globalThis,
  setTimeout: (run: Callback, milliseconds = 0, ...args: unknown[]) =>
    host.after(milliseconds, () => guard(() => run(...args))),
  setInterval: (run: Callback, milliseconds = 0, ...args: unknown[]) =>
    host.every(milliseconds, () => guard(() => run(...args))),
  clearTimeout: (timer: number) => host.cancel(timer),
  clearInterval: (timer: number) => host.cancel(timer),
  requestAnimationFrame: (run: Callback) => host.after(16, () => guard(() => run(host.now()))),
  cancelAnimationFrame: (timer: number) => host.cancel(timer),
  nativeLoggingHook: (text: string, level: number) => host.log(level, text),
  nativePerformanceNow: () => host.now(),
  atob: (text: string) => host.atob(String(text)),
  btoa: (text: string) => host.btoa(String(text)),
  TextDecoder: class {
    readonly encoding: string;
    readonly fatal: boolean;
    constructor(encoding = 'utf-8', { fatal = false } = {}) {
      this.encoding = encoding;
      this.fatal = fatal;
    }
    decode(bytes?: Uint8Array) {
      return bytes ? host.decode(bytes, this.encoding, this.fatal) : '';
    }
  },
  TextEncoder: class {
    encode(text = '') {
      return new Uint8Array(host.encode(text));
    }
  },
  HermesInternal: {
    hasPromise: () => true,
    useEngineQueue: () => true,
    getRuntimeProperties: () => ({ 'OSS Release Version': 'for RN' }),
    getInstrumentedStats: () => ({}),
    concat: String.prototype.concat,
    enablePromiseRejectionTracker: (options: RejectionTracker) => {
      tracker = options;
    },
  },
  RN$Bridgeless: true,
  _REANIMATED_IS_REDUCED_MOTION: device.reducesMotion,
  /** What was thrown, and what was written as an error. React Native would cover the screen with it. */
  RN$handleException: (error: Error, isFatal: boolean) => {
    host.fail(isFatal ? 'fatal error' : 'red box', error);
    return true;
  },
  /** The place of the developer's tools for React. The real one would measure every view with every change. */
  __REACT_DEVTOOLS_GLOBAL_HOOK__: {
    renderers: new Map(),
    supportsFiber: true,
    inject: () => 1,
    onScheduleFiberRoot: () => {},
    onCommitFiberRoot: () => {},
    onCommitFiberUnmount: () => {},
    onPostCommitFiberRoot: () => {},
  },
});
