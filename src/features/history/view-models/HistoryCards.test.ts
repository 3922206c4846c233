/*
 * Checks what the cards of orders and positions say, and how records fall into days. One
 * HistoryCards over fake stores serves the whole run, so the card tests differ only in the record
 * or the history that they pass in. The expected clock times are those of UTC, apart from the last
 * test, which sets a time zone of its own. Each card is joined into one line of text, so that a
 * wrong label, figure or order shows up in a single comparison.
 */
import { de } from 'date-fns/locale/de';
import { enAU } from 'date-fns/locale/en-AU';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoPositionCloseReason as CloseReason, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { type ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { historyOrdersData, historyPositionsData } from '../../../../test/doubles/historyRecords';
import { groupByDay } from '../logic/groupByDay';
import { getRecordId, getRecordKey, type HistoryRecord } from '../logic/HistoryRecord';
import { getClosedPositions, getEndedOrders } from '../logic/legacy/endedRecords';
import { HistoryCards } from './HistoryCards';

// Takes back the time zone that the last test sets, so that it cannot shift the days and times of
// other tests.
afterEach(() => vi.unstubAllEnvs());

const history = { order: historyOrdersData, position: historyPositionsData };
/**
 * A plain object that the test of the size labels changes in place. The cards read it at each
 * call, so they need not be built again.
 */
const activeTradingAccountStore = { activeAccount: { currency: 'USD' } as never, isSpreadBetAccount: false };
const cards = new HistoryCards({
  activeTradingAccountStore,
  localeStore: new LocaleStore(),
  numericFormatterStore: createFakeNumericFormatterStore(),
  symbolListStore: { get: () => createFakeSymbol({ digits: 5 }) },
});
/**
 * Describes the same records each time. Only the list of orders in which a protection finds its
 * parent is swapped. The filter drops the missing price of the rejected order, which would
 * otherwise leave a gap.
 */
const readOrders = (order: readonly ProtoOrvoHistoryOrder[]) =>
  historyOrdersData.map((record) => {
    const card = cards.describeOrder(record, { ...history, order });
    return [card.statusLabel, card.sideLabel, card.volume, card.price, card.typeLabel]
      .filter(Boolean)
      .join(' ');
  });

it('tells each order by the price it was to have, and a protection by the size of its parent', () => {
  const others = [
    'Cancelled Buy 2.36 @ 1.63000 Stop/Open',
    'Rejected Buy 1.00 Limit/Open',
    'Expired Buy 1.00 @ 1.20000 Limit/Open',
    'Cancelled Sell 2.36 @ 1.63000 Stop/Close',
  ];
  expect(readOrders(historyOrdersData)).toEqual([
    'Filled Buy 1.50 @ 0.98574 Market/Open',
    'Pending Sell 1.50 @ 0.50000 Stop/Close',
    'Pending Sell 1.50 @ 1.50000 Limit/Close',
    ...others,
  ]);
  // Without the orders, the two pending protections have no parent to take a size from and show
  // dashes. The other five lines stay as they were.
  expect(readOrders([])).toEqual([
    'Filled Buy 1.50 @ 0.98574 Market/Open',
    'Pending Sell -- @ 0.50000 Stop/Close',
    'Pending Sell -- @ 1.50000 Limit/Close',
    ...others,
  ]);
});

/**
 * Date.parse gives milliseconds, while the records count in seconds.
 */
const toSeconds = (time: string) => Date.parse(`2026-03-04T${time}Z`) / 1000;
const closeTime = toSeconds('09:45:30');
const position = ProtoOrvoHistoryPosition.fromPartial({
  symbol: 'EURUSD',
  side: ProtoOrvoTradeSide.TRADE_SIDE_SELL,
  volume: 0.125,
  openPrice: 1.1,
  openTime: toSeconds('08:15:00'),
  modifyTime: closeTime,
  profit: 45.03,
});

// The second volume is a tenth with the noise of floating point and must read 0.10. A loss of
// 0.004 rounds to $0.00 and so must not be called a loss. An unknown profit gives dashes and not a
// zero.
it.each([
  ['Open 09:45:30 Sell 0.125 1.10000', {}],
  ['Open 09:45:30 Sell 0.10 1.10000', { volume: 0.09999999999999998 }],
  ['Closed 09:45:30 Sell 0.125 Profit $45.03', { closeTime }],
  ['Closed 09:45:30 Sell 0.125 Profit $0.00', { closeTime, profit: -0.004 }],
  ['Closed 09:45:30 Sell 0.125 Profit --', { closeTime, profit: undefined }],
  [
    'Closed by stop loss 09:45:30 Buy 0.125 Loss -$26.03',
    {
      closeTime,
      closeReason: CloseReason.POSITION_CLOSE_REASON_BY_STOP_LOSS,
      side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
      profit: -26.03,
    },
  ],
])(
  'tells a position by its opening price until it is closed, and then by what it has brought: %s',
  (text, changes) => {
    // A card has either an opening price or a result, so the text falls back on the result when
    // there is no price.
    const card = cards.describePosition({ ...position, ...changes });
    const { badgeLabel, time, sideLabel, volume, openPrice, result } = card;
    expect(
      [badgeLabel, time, sideLabel, volume, openPrice ?? `${result?.label} ${result?.profit}`].join(' '),
    ).toBe(text);
  },
);

it.each([
  ['£/pt', true],
  ['Lots', false],
])('gives a size in %s when it is one of a bet: %s', (label, isSpreadBetAccount) => {
  // The second case sets the flag back to false, the value it had at the start.
  Object.assign(activeTradingAccountStore, { isSpreadBetAccount });
  expect(cards.describePosition(position).volumeLabel).toBe(label);
});

it('groups the records by the day of their last change, the latest first', () => {
  const group = (records: readonly HistoryRecord[]) =>
    groupByDay(records, { locale: enAU, isRTL: false }).map(({ data }) => data.map(getRecordId));
  // Each inner list is one day, so no two of these records share one. Of the seven orders four are
  // left.
  expect(group(getClosedPositions(history))).toEqual([['161412'], ['161314']]);
  expect(group(getEndedOrders(history, 'All'))).toEqual([['233143'], ['232003'], ['229801'], ['229832']]);
});

it.each([
  ['that was changed in the night', toSeconds('01:50:00'), '04 March 2026 01:50:00'],
  ['that was never changed', 0, '03 March 2026 23:10:00'],
])('puts a position of last evening %s under the day of the time on its card', (_name, modifyTime, text) => {
  // 23:10 on 4 March less one day of seconds is 23:10 on 3 March. With a modifyTime of 0 this
  // opening time decides both the day and the clock time.
  const openTime = toSeconds('23:10:00') - 24 * 60 * 60;
  const record = { ...position, openTime, modifyTime };
  const [day] = groupByDay([record], { locale: enAU, isRTL: false });
  // The title comes from groupByDay and the time from the card. Joined, they show that both go by
  // the same moment.
  expect(`${day!.title} ${cards.describePosition(record).time}`).toBe(text);
});

it('tells an order from a position that has the same id', () => {
  // The ids of orders and of positions are counted apart here, and getRecordId gives text for
  // both, so a key has to tell the kinds apart as well.
  const keys = [
    { ...position, positionId: '7' },
    { ...historyOrdersData[0]!, orderId: 7 },
  ].map(getRecordKey);
  expect(new Set(keys).size).toBe(2);
});

it('parts the days where the user is, and names them in the language in use', () => {
  vi.stubEnv('TZ', 'Pacific/Auckland');
  // Auckland is 13 hours ahead of UTC in early March: 10:59:59 is 23:59:59 there on the 4th, and
  // one second later the 5th begins. The older record goes in first, yet the later day comes out
  // on top.
  const records = ['10:59:59', '11:00:00'].map((time) => ({ ...position, modifyTime: toSeconds(time) }));
  expect(groupByDay(records, { locale: de, isRTL: false }).map(({ title }) => title)).toEqual([
    '05 März 2026',
    '04 März 2026',
  ]);
});
