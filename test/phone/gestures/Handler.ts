import type { Platform, Point, View } from '../View.ts';
import { isSideways } from './scrolling.ts';

/** As in react-native-gesture-handler. */
export const State = { undetermined: 0, failed: 1, began: 2, cancelled: 3, active: 4, ended: 5 } as const;
export type State = (typeof State)[keyof typeof State];

type Direction = 'X' | 'Y';
type Offset = `${'active' | 'fail'}Offset${Direction}${'Start' | 'End'}`;

/** What the app's gestures set. Velocities, several fingers and slop around a view are not among it. */
export type HandlerConfig = {
  enabled?: boolean;
  /** They go to the UI thread. */
  dispatchesReanimatedEvents?: boolean;
  shouldCancelWhenOutside?: boolean;
  cancelsJSResponder?: boolean;
  minDist?: number;
  activateAfterLongPress?: number;
  maxDist?: number;
  maxDurationMs?: number;
} & { [Name in Offset]?: number };

export type Relations = { simultaneousHandlers?: number[]; waitFor?: number[]; blocksHandlers?: number[] };

/** `Scroll` is what a scrolling view does with a finger by itself. */
export type Kind = 'Pan' | 'Tap' | 'Scroll';

/** Of a scrolling view that has no gesture of its own. */
export const NO_TAG = -1;

export type Handler = {
  tag: number;
  kind: Kind;
  config: HandlerConfig;
  relations: Relations;
  /** The view that the older interface has attached it to, and how it wants its events. */
  attached?: { view: number; action: number };
};

/** How far a finger may tremble. */
const SLOP = { android: 8, ios: 10 };
const LONGEST_TAP_MS = 500;

const isBeyond = (config: HandlerConfig, what: 'active' | 'fail', moved: Point): boolean =>
  (['x', 'y'] as const).some((axis) => {
    const offset = `${what}Offset${axis === 'x' ? 'X' : 'Y'}` as const;
    const { [`${offset}Start` as const]: start, [`${offset}End` as const]: end } = config;
    return (start !== undefined && moved[axis] < start) || (end !== undefined && moved[axis] > end);
  });

const hasOffset = (config: HandlerConfig, what: 'active' | 'fail'): boolean =>
  Object.entries(config).some(([name, value]) => name.startsWith(`${what}Offset`) && value !== undefined);

const judgePan = (config: HandlerConfig, moved: Point, heldMs: number, platform: Platform) => {
  const distance = Math.hypot(moved.x, moved.y);
  const slop = SLOP[platform];
  if (isBeyond(config, 'fail', moved)) return State.failed;
  if (config.activateAfterLongPress) {
    if (distance > slop) return State.failed;
    return heldMs >= config.activateAfterLongPress ? State.active : State.began;
  }
  // Any other condition takes the place of the usual distance. On iOS, one to fail by does not.
  const hasConditions = hasOffset(config, 'active') || (platform === 'android' && hasOffset(config, 'fail'));
  const leastDistance = config.minDist ?? (hasConditions ? Number.POSITIVE_INFINITY : slop);
  return isBeyond(config, 'active', moved) || distance >= leastDistance ? State.active : State.began;
};

const judgeTap = (
  { maxDist, maxDurationMs = LONGEST_TAP_MS }: HandlerConfig,
  moved: Point,
  heldMs: number,
) =>
  heldMs > maxDurationMs || (maxDist !== undefined && Math.hypot(moved.x, moved.y) > maxDist)
    ? State.failed
    : State.began;

const judgeScroll = (view: View, { x, y }: Point, platform: Platform) =>
  Math.abs(isSideways(view) ? x : y) > SLOP[platform] ? State.active : State.began;

/** What a finger on the view makes of a handler that has begun. */
export const judge = (
  { kind, config }: Handler,
  view: View,
  moved: Point,
  heldMs: number,
  platform: Platform,
): State => {
  if (kind === 'Scroll') return judgeScroll(view, moved, platform);
  return kind === 'Pan' ? judgePan(config, moved, heldMs, platform) : judgeTap(config, moved, heldMs);
};
