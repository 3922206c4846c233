import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import type { Alert, AlertCondition } from '#/protocol/generated/alerts';

export type PriceAlertConditionType = 'EQUALABOVE' | 'EQUALBELOW' | 'ABOVE';

/** From where the market stands, an alert waits for it to come to the target. */
export const resolvePriceAlertConditionType = (
  marketPrice: number,
  targetPrice: number,
): PriceAlertConditionType => {
  if (marketPrice === targetPrice) return 'ABOVE';
  return marketPrice < targetPrice ? 'EQUALABOVE' : 'EQUALBELOW';
};

/** The live price that an alert of this type watches. */
export const getMarketPriceForPriceAlertType = (
  symbol: Pick<SymbolStore, 'item'> | undefined,
  priceType: string,
): number | undefined => {
  const price = priceType === 'BID' ? symbol?.item?.bid : symbol?.item?.ask;
  return Number.isFinite(price) ? price : undefined;
};

/** The one condition that the app makes and shows. */
export const getAlertCondition = (alert: Alert | undefined): AlertCondition | undefined =>
  alert?.alertDto?.conditions[0];
