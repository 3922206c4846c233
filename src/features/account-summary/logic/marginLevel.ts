import Decimal from 'decimal.js';
import type { ProtoOrvoMarginLevels } from '#/protocol/generated/accounts';
import { getAccountMarginLevelType, MarginLevelType } from './marginThresholds';

export type AccountRiskLevel = 'low' | 'medium' | 'high' | 'unknown' | 'hidden';

export type MarginLevelStatusId = 'healthy' | 'monitor' | 'marginCall' | 'stopOut';

export type MarginLevelStatus = {
  title: string;
  id: MarginLevelStatusId | 'unknown';
  status: MarginLevelStatusId | 'unknown' | 'hidden';
  /** Only the margin call and the stop-out have one. */
  description?: string;
};

/** Two margin levels in percent that hold for every account, beside its own thresholds. */
const MARGIN_CALL_UPPER_THRESHOLD = 100;
export const MARGIN_CALL_LOWER_THRESHOLD = 75;

/** In percent. Above it the figure tells nothing more. */
export const HIGHEST_MARGIN_LEVEL_SHOWN = 1000;

const RISK_LEVELS = {
  [MarginLevelType.NORMAL]: 'low',
  [MarginLevelType.WARNING]: 'medium',
  [MarginLevelType.ERROR]: 'high',
} as const;

/** In percent, unrounded. There is none while no margin is in use; without equity it is 0, the worst state. */
export const getAccountMarginLevel = (
  equity: number | undefined,
  usedMargin: number | undefined,
): number | undefined =>
  equity === undefined || !usedMargin ? undefined : new Decimal(equity).times(100).div(usedMargin).toNumber();

export const getAccountRiskLevel = (
  level: number | undefined,
  marginLevels: ProtoOrvoMarginLevels | undefined,
  isMasked: boolean,
): AccountRiskLevel => {
  if (isMasked) return 'hidden';
  return level === undefined ? 'unknown' : RISK_LEVELS[getAccountMarginLevelType(level, marginLevels)];
};

const clamp = (value: number, most: number): number => Math.min(Math.max(value, 1), most);

/** The share of the equity that is in use, or the level itself once more than all of it is. */
export const getProgressBarValues = (level: number | undefined): { progress: number; remaining: number } => {
  if (level === undefined) return { progress: 0, remaining: 100 };
  const progress = clamp(level < MARGIN_CALL_UPPER_THRESHOLD ? level : (100 * 100) / level, 99);
  return { progress, remaining: 100 - progress };
};

type MarginDonutArc = {
  progress: number;
  /** Beside the mark of the stop-out. An account may be called at 100 % or more, and then all of the ring is red. */
  marginCallProgress: number;
};

/** How much of the ring is filled, in percent. */
export const getMarginDonutArcPercent = (level: number | undefined): MarginDonutArc => {
  if (level === undefined) return { progress: 0, marginCallProgress: 100 };
  if (level < MARGIN_CALL_UPPER_THRESHOLD) {
    return { progress: clamp(level, 99), marginCallProgress: clamp(level, 99) };
  }
  return { progress: clamp((level * 100) / HIGHEST_MARGIN_LEVEL_SHOWN, 100), marginCallProgress: 100 };
};

/** Nobody sees a hundredth of the ring, and to move it would cost more than all else that a push changes. */
export const areArcsAlike = (one: MarginDonutArc, other: MarginDonutArc): boolean =>
  Math.abs(one.progress - other.progress) < 1 &&
  Math.abs(one.marginCallProgress - other.marginCallProgress) < 1;
