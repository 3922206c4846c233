import type { Device } from './Device.ts';
import type { ExpoModuleSpec } from './native/readExpoModules.ts';
import type { TurboModuleSpec } from './native/readTurboModules.ts';
import type { Frame, Props, ShadowNode, View } from './View.ts';

type HttpRequest = {
  method: string;
  url: string;
  headers: Readonly<Record<string, string>>;
  body?: string | Uint8Array;
};

export type HttpHead = { status: number; statusText: string; url: string; headers: [string, string][] };

type HttpListener = {
  onHead(head: HttpHead): void;
  onPart(bytes: Uint8Array): void;
  /** The answer is complete, or says what went wrong. */
  onEnd(error?: string): void;
};

/** What went wrong on the phone. Each of them fails the test. */
export type FaultKind =
  | 'fatal error'
  | 'red box'
  | 'unhandled rejection'
  | 'UI thread'
  /** The app or a library has called something that this phone does not have. */
  | 'missing'
  | 'warning';

/**
 * What Node does for the phone's engine. Functions, texts and numbers cross over as they are. An object of Node's is
 * no `Object` or `Array` to the app, so the engine copies what it hands on.
 */
export type Host = {
  readonly device: Device;
  readonly turboModules: Readonly<Record<string, TurboModuleSpec>>;
  readonly oldModules: Readonly<Record<string, readonly string[]>>;
  readonly expoModules: Readonly<Record<string, ExpoModuleSpec>>;
  readonly featureFlags: Readonly<Record<string, boolean | number>>;
  readonly versions: { readonly reactNative: string; readonly nitro: string };
  /** The settings that a build carries with it, as JSON. */
  readonly manifest: string;
  readonly launchArguments: string;
  readonly startedAt: number;
  /** By how much the test's clock differs from the machine's. */
  readonly clockShift: number;

  now(): number;
  /** Timers end with the app. */
  after(milliseconds: number, run: () => void): number;
  every(milliseconds: number, run: () => void): number;
  cancel(timer: number): void;

  log(level: number, text: string): void;
  fail(kind: FaultKind, error: unknown): void;
  /** The app starts anew, as after an update. */
  restart(): void;
  /** The phone shows its other apps. */
  leave(): void;

  /** React has drawn. Views have come and gone. */
  committed(rootTag: number, mounted: readonly View[], unmounted: readonly View[]): void;
  /** The place on the screen, of the latest layout. */
  findFrame(node: ShadowNode): Frame;
  /** What a view is told beside its props, such as to take the focus. */
  command(view: View, name: string, args: readonly unknown[]): void;

  readonly gestures: Readonly<Record<string, unknown>>;
  installWorklets(): void;
  installReanimated(): void;

  /** Sends a request, and returns what breaks it off. */
  request(request: HttpRequest, listener: HttpListener): () => void;
  readonly sockets: {
    connect(id: number, url: string, protocols: readonly string[], headers: Props): void;
    send(id: number, data: string | Uint8Array): void;
    close(id: number, code: number, reason: string): void;
  };
  /** Opens a page over the app. It answers with the link that led back, if one did. */
  browse(url: string, backTo: string | null): Promise<string | null>;

  atob(text: string): string;
  btoa(text: string): string;
  decode(bytes: Uint8Array, encoding: string, isFatal: boolean): string;
  encode(text: string): Uint8Array;
  join(parts: readonly Uint8Array[]): Uint8Array;
  randomBytes(count: number): Uint8Array;
  randomUuid(): string;
  hash(algorithm: string, data: string, encoding: 'hex' | 'base64'): string;
};

/** What the engine offers to the phone around it. */
export type Engine = {
  readonly roots: ReadonlyMap<number, { readonly children: readonly ShadowNode[] }>;
  findView(tag: number): View | undefined;
  /** An event of the whole phone, such as a link that opens the app. */
  emit(name: string, ...values: unknown[]): void;
  /** An event of one view, such as `topTouchStart`. */
  dispatch(view: View, name: string, payload?: object): void;
  /** An event of a module of Expo's. */
  emitExpo(module: string, name: string, payload: object): void;
  /** Runs the app's own code. What it throws ends up where a phone reports it. */
  guard(run: () => void): void;
  /** Tells React Native of a promise that failed without anybody to hear of it. */
  reportRejection(error: unknown): void;
  /** The screen has another size. */
  tellSize(): void;
  /** Draws the app's first screen. */
  runApp(): void;
};
