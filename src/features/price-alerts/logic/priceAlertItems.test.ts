/*
 * Checks that whole alerts become items in both lists and incomplete ones vanish from both, then
 * that groups are sorted by name.
 */
import { expect, it } from 'vitest';
import { Alert, type AlertDto } from '#/protocol/generated/alerts';
import { groupItemsBySymbol, toPendingItems, toTriggeredItems } from './priceAlertItems';

/**
 * Puts the symbol into the text, which shows that the formatter was given the right instrument.
 */
const formatPrice = (symbol: string, price: number) => `${symbol} ${price}`;
const condition = { symbol: 'EURUSD', priceType: 'BID', conditionType: 'ABOVE', targetPrice: 1.1 };
/**
 * Without a definition the `&&` leaves `alertDto` undefined, while `{}` gives a definition that
 * has a note but no condition.
 */
const createAlert = (alertId: number, alertDto?: Partial<AlertDto>) =>
  Alert.fromPartial({ alertId, enabled: true, alertDto: alertDto && { description: 'note', ...alertDto } });

// Expecting undefined means that the alert is left out.
it.each([
  ['a sell alert', { conditions: [condition] }, { price: 'EURUSD 1.1', type: 'BID', repeatable: false }],
  [
    'any other price',
    { conditions: [{ ...condition, priceType: '' }], isRepeatable: true },
    { type: 'ASK', repeatable: true },
  ],
  ['no instrument', { conditions: [{ ...condition, symbol: '' }] }, undefined],
  ['no price', { conditions: [{ ...condition, targetPrice: Number.NaN }] }, undefined],
  ['no condition', {}, undefined],
  ['no definition', undefined, undefined],
])('reads an alert with %s', (_name, alertDto, expected) => {
  const alert = createAlert(7, alertDto);
  const common = { id: 7, symbol: 'EURUSD', description: 'note' };
  expect(toPendingItems([alert], formatPrice)).toMatchObject(
    expected ? [{ ...common, ...expected, triggered: false }] : [],
  );
  // A time of 0 is on purpose: it must still count as fired.
  expect(toTriggeredItems([{ alert, triggeredTime: 0 }], formatPrice)).toMatchObject(
    expected ? [{ ...common, ...expected, triggered: true, triggeredDate: 0 }] : [],
  );
});

it('groups alerts by the names of their instruments, in their own order within one', () => {
  // Mixed case and a repeated symbol, to test both the sorting and the order within a group.
  const symbols = ['US500', 'eurgbp', 'AUDUSD', 'US500', 'EURUSD'];
  // The index serves as the id, so the two US500 alerts are 0 and 3 and must stay in that order.
  const alerts = symbols.map((symbol, index) =>
    createAlert(index, { conditions: [{ ...condition, symbol }] }),
  );
  const groups = [...groupItemsBySymbol(toPendingItems(alerts, formatPrice))];
  expect(groups.map(([symbol, items]) => [symbol, ...items.map(({ id }) => id)])).toEqual([
    ['AUDUSD', 2],
    ['eurgbp', 1],
    ['EURUSD', 4],
    ['US500', 0, 3],
  ]);
});
