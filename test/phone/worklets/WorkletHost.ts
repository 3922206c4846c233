import type vm from 'node:vm';
import type { Frame, Props, ShadowNode } from '../View.ts';

/** What the libraries for animations need of the phone. */
export type WorkletHost = {
  /** The engine in which the app runs. Its shadow nodes must be objects of that engine. */
  app: vm.Context;
  /** A timer that ends with the phone. */
  after: (milliseconds: number, run: () => void) => void;
  now: () => number;
  /** Runs what the app has handed over, so that its errors end up where the app's errors do. */
  guard: (run: () => void) => void;
  log: (text: string) => void;
  /** What went wrong on the UI thread. The test fails by it. */
  fail: (error: unknown) => void;
  /** An animation has changed these. */
  animate: (node: ShadowNode, props: Props) => void;
  /** Its place on the screen, as it is drawn. */
  measure: (node: ShadowNode) => Frame | undefined;
  command: (node: ShadowNode, name: string, args: readonly unknown[]) => void;
  setGestureState: (handlerTag: number, state: number) => void;
};
