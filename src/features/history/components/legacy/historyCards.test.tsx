/*
 * Compares the whole visible text of the older order and position cards with what a user should
 * read. `read` renders a card and joins its texts in document order, so one string covers labels,
 * formats and their sequence. The real cards and formatting run over small stores that the mocked
 * hook supplies; the rows of each table differ in the few fields that matter to them.
 */
import { cleanup, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import {
  ProtoOrvoOrderStatus as OrderStatus,
  ProtoOrvoOrderType as OrderType,
  ProtoOrvoTradeSide,
} from '#/protocol/generated/enums';
import { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { HistoryOrdersCard } from './HistoryOrdersCard';
import { HistoryPositionsCard } from './HistoryPositionsCard';

/**
 * Plain objects, not observables: a change has to be made before a card is rendered, or the card
 * will not show it.
 */
const stores = {
  activeTradingAccountStore: { activeAccount: { currency: 'USD' }, isSpreadBetAccount: false },
  localeStore: new LocaleStore(),
  numericFormatterStore: createFakeNumericFormatterStore(),
  symbolListStore: {
    // Knows a single instrument, with five digits. Any other name gives `undefined`, as for one
    // that is no longer offered.
    get: (name: string) => (name === 'EURUSD' ? createFakeSymbol({ digits: 5 }) : undefined),
  },
};
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
afterEach(cleanup);

/**
 * Months count from zero, so this is 3 March. Built from local parts and turned from milliseconds
 * into the seconds of the protocol, it reads 09:30:05 PM whatever the time zone of the machine.
 */
const modifyTime = new Date(2026, 2, 3, 21, 30, 5).getTime() / 1000;
const ignore = () => {};
/**
 * `textContent` of the container would run neighbouring texts together; walking the text nodes
 * allows a space between them.
 */
const read = (card: ReactElement) => {
  const { container } = render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{card}</SafeAreaInsetsContext>,
  );
  const walker = document.createTreeWalker(container, NodeFilter.SHOW_TEXT);
  const texts: string[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode.textContent!);
  return texts.join(' ');
};

/**
 * The base of every row below. It names no type, and the card then reads "Market".
 */
const sold = ProtoOrvoHistoryOrder.fromPartial({
  orderId: 233143,
  symbol: 'EURUSD',
  side: ProtoOrvoTradeSide.TRADE_SIDE_SELL,
  status: OrderStatus.ORDER_STATUS_COMPLETED,
  volume: 1.5,
  modifyTime,
});

// With five digits 1.0866 is padded to 1.08660. For the unknown instrument no digits are known,
// and 0.00123 is still written in full.
it.each([
  ['a market order', { price: 1.0866 }, 'EURUSD Filled 09:30:05 PM 1.50 @ 1.08660 Market ID: 233143'],
  [
    'a stop order, whose price lies in a field of its own',
    { type: OrderType.ORDER_TYPE_STOP, stopPrice: 1.63, status: OrderStatus.ORDER_STATUS_EXPIRED },
    'EURUSD Expired 09:30:05 PM 1.50 @ 1.63000 Stop ID: 233143',
  ],
  [
    'a rejected order, which never had a price',
    { type: OrderType.ORDER_TYPE_LIMIT, limitPrice: 1.1, status: OrderStatus.ORDER_STATUS_REJECTED },
    'EURUSD Rejected 09:30:05 PM 1.50 Limit ID: 233143',
  ],
  [
    'an order that was cancelled before it had a price',
    { status: OrderStatus.ORDER_STATUS_CANCELED },
    'EURUSD Cancelled 09:30:05 PM 1.50 Market ID: 233143',
  ],
  [
    'an order for an instrument that is gone',
    { symbol: 'GONE', price: 0.00123 },
    'GONE Filled 09:30:05 PM 1.50 @ 0.00123 Market ID: 233143',
  ],
])('%s', (_name, changes, text) => {
  // The changes are spread last, so they win over the base order. The side is missing from the
  // text of an order card, as it is there as an accessibility label; the next line looks for it
  // that way.
  expect(read(<HistoryOrdersCard order={{ ...sold, ...changes }} handleOrderItem={ignore} />)).toBe(text);
  screen.getByLabelText('Sell');
});

// Covers a gain, a loss too small to survive rounding, a missing profit and a true loss. The
// second value switches to a spread betting account, which changes the unit from "Lots" to "£/pt".
it.each([
  [25.5, false, '$25.50 Profit', 'Lots'],
  [-0.004, false, '$0.00 Profit', 'Lots'],
  [undefined, false, '- Profit', 'Lots'],
  [-26.03, true, '-$26.03 Loss', '£/pt'],
])('a position that made %s (a bet: %s)', (profit, isSpreadBetAccount, result, unit) => {
  // The store is shared by all rows, so each one sets the flag itself, and before rendering;
  // otherwise a row would take over what the one before it left.
  stores.activeTradingAccountStore.isSpreadBetAccount = isSpreadBetAccount;
  const position = ProtoOrvoHistoryPosition.fromPartial({
    positionId: '161412',
    symbol: 'EURUSD',
    side: ProtoOrvoTradeSide.TRADE_SIDE_SELL,
    volume: 1,
    profit,
    modifyTime,
  });
  // Unlike an order, a position writes its side out as text, ahead of the volume.
  expect(read(<HistoryPositionsCard position={position} handlePositionItem={ignore} />)).toBe(
    `EURUSD Closed 09:30:05 PM Sell 1.00 ${unit} ${result} ID: 161412`,
  );
});
