/*
 * Turns alerts from the protocol into the flat items that the lists show, and groups these by
 * instrument. Pending and fired alerts go through the same conversion and differ in the fired time
 * alone. An alert that lacks a definition, an instrument or a finite target price is logged and
 * left out, so that one bad entry doesn't spoil the list.
 */
import { logger } from '#/logging/logger';
import type { Alert, TriggeredAlert } from '#/protocol/generated/alerts';
import { getAlertCondition } from './priceAlertPrices';

/** One alert, as every list shows it. */
export type PriceAlertListItem = {
  /**
   * The alert's own id, which the list uses as the row's key.
   */
  readonly id: number;
  readonly symbol: string;
  /** Ready to be shown. */
  readonly price: string;
  /** The price that it watches. Buyers pay the ask. */
  readonly type: 'ASK' | 'BID';
  /** The user's note. */
  readonly description: string;
  /**
   * A repeatable alert that has fired is not offered to be set anew.
   */
  readonly repeatable: boolean;
  readonly enabled: boolean;
  readonly triggered: boolean;
  /** In Unix milliseconds, of one that has fired. */
  readonly triggeredDate?: number;
};

type FormatPrice = (symbol: string, price: number) => string;

/**
 * Returns a list of one or none, so that `flatMap` converts and filters in one pass.
 */
const toItem = (
  alert: Alert | undefined,
  formatPrice: FormatPrice,
  triggeredDate?: number,
): PriceAlertListItem[] => {
  const condition = getAlertCondition(alert);
  // `Number.isFinite` refuses a missing price as well as NaN, but lets 0 through.
  if (!alert?.alertDto || !condition?.symbol || !Number.isFinite(condition.targetPrice)) {
    logger.info('[PriceAlerts] Skipping an alert without a whole condition', { alertId: alert?.alertId });
    return [];
  }
  const { symbol, priceType, targetPrice } = condition;
  const { description, isRepeatable } = alert.alertDto;
  // `triggered` compares with undefined, so a fired time of 0 still counts as fired. A price type
  // other than 'BID' becomes 'ASK'.
  return [
    {
      id: alert.alertId,
      symbol,
      price: formatPrice(symbol, targetPrice),
      type: priceType === 'BID' ? 'BID' : 'ASK',
      description,
      repeatable: isRepeatable,
      enabled: alert.enabled,
      triggered: triggeredDate !== undefined,
      triggeredDate,
    },
  ];
};

export const toPendingItems = (alerts: readonly Alert[], formatPrice: FormatPrice): PriceAlertListItem[] =>
  alerts.flatMap((alert) => toItem(alert, formatPrice));

export const toTriggeredItems = (
  alerts: readonly TriggeredAlert[],
  formatPrice: FormatPrice,
): PriceAlertListItem[] =>
  alerts.flatMap(({ alert, triggeredTime }) => toItem(alert, formatPrice, triggeredTime));

/** By the names of the instruments. Within one, the alerts keep their order. */
export const groupItemsBySymbol = (
  items: readonly PriceAlertListItem[],
): ReadonlyMap<string, readonly PriceAlertListItem[]> => {
  const groups = new Map<string, PriceAlertListItem[]>();
  for (const item of items) {
    const group = groups.get(item.symbol);
    if (group) group.push(item);
    else groups.set(item.symbol, [item]);
  }
  // A `Map` iterates in the order of insertion, so building it from sorted entries is what sorts
  // the groups. `localeCompare` puts "eurgbp" between "AUDUSD" and "EURUSD", where a plain
  // comparison would put it last.
  return new Map([...groups].sort(([one], [other]) => one.localeCompare(other)));
};
