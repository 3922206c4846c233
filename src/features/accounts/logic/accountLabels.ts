/*
 * Picks the words for an account's type and group from labels that the caller supplies, so it
 * holds no wording of its own.
 */
import { isSpreadBetGroupCode } from './spreadBetGroup';
import { isTradingViewPlatform } from './TradingAccount';

type TypeInput = { isDemo: boolean | undefined; labels: { demo: string; live: string } };

type GroupInput = {
  groupCode: string | null | undefined;
  platformLabel: string | undefined;
  /** The prefix brings its own blank. */
  labels: { tradingViewPrefix: string; spreadBetting: string; cfd: string };
};

/**
 * An undefined `isDemo` gives the live label.
 */
export const getAccountTypeLabel = ({ isDemo, labels }: TypeInput): string =>
  isDemo ? labels.demo : labels.live;

/**
 * Prefix and group are decided independently, so either group can carry the prefix.
 */
export const getAccountGroupLabel = ({ groupCode, platformLabel, labels }: GroupInput): string =>
  (isTradingViewPlatform(platformLabel) ? labels.tradingViewPrefix : '') +
  (isSpreadBetGroupCode(groupCode) ? labels.spreadBetting : labels.cfd);
