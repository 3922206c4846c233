/*
 * Works out leverage and the relation of reward to risk, and writes both in the form "1:n". The
 * amounts from the estimate can be fed into the ratio, whose sign is dropped, and the ratio then
 * goes to the formatter. Missing or zero input leads to a neutral result: a leverage of 1, an
 * amount of 0 or no ratio.
 */
import { applyLocaleSeparators, DEFAULT_SEPARATORS } from '#/features/instruments/logic/separators';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import type { Separators } from '#/network/feature-flags/flagPayloads';
import { Exact } from './Exact';
import { round } from './round';

const RISK_REWARD_RATIO_CAP = '99+';

export const calculateLeverage = ({ exposure, margin }: { exposure: number; margin: number }): number => {
  const leverage = Math.round(exposure / margin);
  // A margin of 0 gives Infinity or NaN, and an exposure below half the margin rounds to 0. All of
  // these become 1.
  return Number.isFinite(leverage) && leverage > 0 ? leverage : 1;
};

export const formatLeverageRatio = (leverage: string): string => `1:${leverage}`;

type Protected = {
  protectionType: 'risk' | 'reward';
  protectionPrice: number | undefined;
  entryPrice: number | undefined;
  /** In lots. */
  volume: number | undefined;
};

/** In the account's currency, and negative for a risk. 0 while a figure is missing. */
export const getEstimatedRiskReward = (
  { protectionType, protectionPrice, entryPrice, volume }: Protected,
  { lotSize, conversionRate }: { lotSize: number | undefined; conversionRate: number | undefined },
): number => {
  if (!protectionPrice || !entryPrice || !volume || !lotSize || !conversionRate) return 0;
  const distance = Exact.sub(entryPrice, protectionPrice).abs();
  const amount = distance.times(volume).times(lotSize).times(conversionRate).toNumber();
  // Subtracting from 0 keeps a protection at the entry price at 0, where a minus sign would make
  // it -0.
  return protectionType === 'risk' ? 0 - amount : amount;
};

export const calculateRiskRewardRatio = ({ risk, reward }: { risk?: number; reward?: number }) => {
  const ratio = risk && reward ? Math.abs(reward / risk) : undefined;
  return Number.isFinite(ratio) ? ratio : undefined;
};

const formatRatio = (ratio: number, separators: Separators): string => {
  const tenths = Math.max(0.1, round(ratio, 1));
  // The cap looks at the rounded tenths: 99.04 becomes 99 and is shown, 99.05 becomes 99.1 and is
  // capped.
  if (tenths > 99) return RISK_REWARD_RATIO_CAP;
  // From 10 on the value is rounded a second time, so 10.45 becomes 10.5 and then 11.
  return applyLocaleSeparators(String(tenths >= 10 ? Math.round(tenths) : tenths), separators);
};

export const formatRiskRewardRatio = (
  ratio: number,
  { isRTL = false, separators = DEFAULT_SEPARATORS }: { isRTL?: boolean; separators?: Separators } = {},
): string => {
  const text = `1:${formatRatio(ratio, separators)}`;
  return isRTL ? changeTextDirection(text, 'ltr') : text;
};
