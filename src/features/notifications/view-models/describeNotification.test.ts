/*
 * Runs `describeNotification` over a table of partial events with hand-made stores and checks the
 * text a user would read. The function returns the sentence and its highlights apart, so the test
 * joins them before it compares. A row needs to name only a fragment, because the check is for
 * containing the text and not for equality.
 */
import { expect, it } from 'vitest';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import { LocaleStore } from '#/localisation/LocaleStore';
import { BUY, COMPLETED, LIMIT, MARKET, REJECTED, SELL, STOP } from '../../../../sandbox/desk/trades';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { describeNotification } from './describeNotification';

/**
 * `liquidation` is a fraction, and 0.55 has to read as 55%, while `actualRiskLevel` in the rows is
 * already a percentage. Only EURUSD has digits, so the symbol GONE takes the path without them.
 */
const stores = {
  accountMetricsStore: { marginLevels: { alertLevel1: 1.5, alertLevel2: 1, liquidation: 0.55 } },
  activeTradingAccountStore: { activeAccountId: 'main' },
  localeStore: new LocaleStore(),
  numericFormatterStore: createFakeNumericFormatterStore(),
  symbolListStore: { get: (name: string) => (name === 'EURUSD' ? { digits: 5 } : undefined) },
} as Parameters<typeof describeNotification>[1];

/**
 * The units are negative for a sell. Order rows drop the sign and read "Sell 0.5", and rows about
 * a closed position turn the side round and read "Buy 0.5".
 */
const deal = { orderStatus: COMPLETED, symbol: 'EURUSD', units: -0.5, price: 1.1, side: SELL };

it.each<[Partial<ConnectorEvent>, string]>([
  // What closes a position is a deal of the other side.
  [{ ...deal, type: MARKET, reason: 'By Stop Out' }, 'A stop out closed this position: Buy 0.5 EURUSD'],
  [{ ...deal, type: STOP, reason: 'By Stop Loss' }, 'Your stop loss closed this position: Buy 0.5 EURUSD'],
  [
    { ...deal, side: BUY, type: LIMIT, reason: 'By Take Profit' },
    'Your take profit closed this position: Sell 0.5 EURUSD',
  ],
  [{ ...deal, type: LIMIT }, 'Your limit order was executed: Sell 0.5 EURUSD @ 1.10000'],
  [{ ...deal, units: -0.30000000000000004, type: LIMIT }, 'executed: Sell 0.3 EURUSD @ 1.10000'],
  // An instrument that the account does not know any more.
  [
    { ...deal, type: STOP, orderStatus: REJECTED, symbol: 'GONE', price: 0.12345 },
    'Your stop order was rejected: Sell 0.5 GONE @ 0.12345',
  ],
  [{ ...deal, type: STOP, orderStatus: REJECTED, units: 0 }, 'order was rejected: Sell EURUSD @ 1.10000'],
  [{ actualRiskLevel: 87.5 }, 'Your margin level is 87.5%. At 55% a stop out will be carried out.'],
  [
    { actualRiskLevel: 87.5, account: 'other' },
    'Your margin level is 87.5%. At - a stop out will be carried out.',
  ],
])('%j says "%s"', (event, text) => {
  // The account stands before the event, so that a row can replace it, as the one with 'other'
  // does.
  const { sentence, highlights } = describeNotification({ account: 'main', ...event }, stores);
  // A name without a highlight would come out as the word "undefined".
  expect(sentence.replace(/\{(\w+)\}/g, (_, name: string) => highlights[name]!)).toContain(text);
});
