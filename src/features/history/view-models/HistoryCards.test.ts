import { enAU } from 'date-fns/locale/en-AU';
import { expect, it } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { historyOrdersData, historyPositionsData } from '../../../../test/doubles/historyRecords';
import { groupByDay } from '../logic/groupByDay';
import { getRecordId, type HistoryRecord } from '../logic/HistoryRecord';
import { getClosedPositions, getEndedOrders } from '../logic/olderRecords';
import { HistoryCards } from './HistoryCards';

const history = { order: historyOrdersData, position: historyPositionsData };
const cards = new HistoryCards({
  activeTradingAccountStore: { activeAccount: { currency: 'USD' } as never, isSpreadBetAccount: false },
  localeStore: new LocaleStore(),
  numericFormatterStore: createFakeNumericFormatterStore(),
  symbolListStore: { get: () => createFakeSymbol({ digits: 5 }) },
});
const readOrders = (order: readonly ProtoOrvoHistoryOrder[]) => {
  return historyOrdersData.map((record) => {
    const { statusLabel, volume, price = '', typeLabel } = cards.describeOrder(record, { ...history, order });
    return [statusLabel, volume, price, typeLabel].join(' ').replace('  ', ' ');
  });
};

it('tells each order by the price it was to have, and a protection by the size of its parent', () => {
  const others = [
    'Cancelled 2.36 @ 1.63000 Stop/Open',
    'Rejected 1.00 Limit/Open',
    'Expired 1.00 @ 1.20000 Limit/Open',
    'Cancelled 2.36 @ 1.63000 Stop/Close',
  ];
  expect(readOrders(historyOrdersData)).toEqual([
    'Filled 1.50 @ 0.98574 Market/Open',
    'Pending 1.50 @ 0.50000 Stop/Close',
    'Pending 1.50 @ 1.50000 Limit/Close',
    ...others,
  ]);
  expect(readOrders([])).toEqual([
    'Filled 1.50 @ 0.98574 Market/Open',
    'Pending -- @ 0.50000 Stop/Close',
    'Pending -- @ 1.50000 Limit/Close',
    ...others,
  ]);
});

it('tells a position by its opening price until it is closed, and then by what it has brought', () => {
  expect(
    historyPositionsData.map((position) => {
      const { badgeLabel, openPrice, result } = cards.describePosition(position);
      return [badgeLabel, openPrice ?? `${result?.label} ${result?.profit}`];
    }),
  ).toEqual([
    ['Closed', 'Loss -$26.03'],
    ['Open', '1.10000'],
    ['Open', '1.10000'],
    ['Open', '1.10000'],
    ['Closed', 'Profit $45.03'],
  ]);
});

it('groups the records by the day of their last change, the latest first', () => {
  const group = (records: readonly HistoryRecord[]) =>
    groupByDay(records, { locale: enAU, isRTL: false }).map(({ data }) => data.map(getRecordId));
  expect(group(getClosedPositions(history))).toEqual([['161412'], ['161314']]);
  expect(group(getEndedOrders(history, 'All'))).toEqual([['233143'], ['232003'], ['229801'], ['229832']]);
});
