import Decimal from 'decimal.js';
import type { ProtoOrvoMarginLevels } from '#/protocol/generated/accounts';

export enum MarginLevelType {
  NORMAL = 'primary',
  WARNING = 'warning',
  ERROR = 'error',
}

/** The connector sends ratios. In doubles 1.15 × 100 falls short of 115. */
const getMarginPercentage = (
  marginLevels: ProtoOrvoMarginLevels,
  key: 'alertLevel1' | 'alertLevel2' | 'liquidation',
): number => new Decimal(marginLevels[key]).times(100).toNumber();

export const getMarginCallWarningPercentage = (marginLevels: ProtoOrvoMarginLevels): number =>
  getMarginPercentage(marginLevels, 'alertLevel1');

export const getMarginCallPercentage = (marginLevels: ProtoOrvoMarginLevels): number =>
  getMarginPercentage(marginLevels, 'alertLevel2');

export const getStopOutPercentage = (marginLevels: ProtoOrvoMarginLevels): number =>
  getMarginPercentage(marginLevels, 'liquidation');

/** A level exactly at a threshold has reached it. A level of 0 is a level: the equity is gone. */
export const getAccountMarginLevelType = (
  level: number | undefined,
  marginLevels: ProtoOrvoMarginLevels | undefined,
): MarginLevelType => {
  if (level === undefined || !marginLevels || level > getMarginCallWarningPercentage(marginLevels)) {
    return MarginLevelType.NORMAL;
  }
  return level > getMarginCallPercentage(marginLevels) ? MarginLevelType.WARNING : MarginLevelType.ERROR;
};
