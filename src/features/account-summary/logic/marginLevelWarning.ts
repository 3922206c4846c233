import type { ProtoOrvoMarginLevels } from '#/protocol/generated/accounts';
import { getAccountMarginLevel } from './marginLevel';
import { getMarginCallPercentage, getMarginCallWarningPercentage } from './marginThresholds';

/** In whole per cent, halves up. An account whose equity is gone has the level 0, which is not "none". */
export const getRoundedAccountMarginLevel = (
  equity: number | undefined,
  usedMargin: number | undefined,
): number | undefined => {
  const level = getAccountMarginLevel(equity, usedMargin);
  return level === undefined ? undefined : Math.round(level);
};

export const showMarginLevelWarningCard = (marginLevel: number, levels: ProtoOrvoMarginLevels): boolean =>
  marginLevel <= getMarginCallWarningPercentage(levels);

/** Below it the warning is that of a stop-out. */
export const isMarginCallWarning = (marginLevel: number, levels: ProtoOrvoMarginLevels): boolean =>
  showMarginLevelWarningCard(marginLevel, levels) && marginLevel > getMarginCallPercentage(levels);
