import { observable, runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoOrderStatus as Status, ProtoOrvoOrderType as Type } from '#/protocol/generated/enums';
import { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { OrdersTabViewModelLegacy } from './legacy/OrdersTabViewModelLegacy';
import { PositionsTabViewModelLegacy } from './legacy/PositionsTabViewModelLegacy';
import { OrdersTabViewModel } from './OrdersTabViewModel';
import { PositionsTabViewModel } from './PositionsTabViewModel';

// One order of each status and type, and two open positions among three.
const order = Object.values(Status)
  .filter((status) => status > 0)
  .flatMap((status) =>
    Object.values(Type)
      .filter((type) => type >= 0)
      .map((type) => ProtoOrvoHistoryOrder.fromPartial({ status, type })),
  );
/**
 * A closeTime of 0 marks a position as open, so only the third is closed.
 */
const position = [0, 0, 1_773_000_000].map((closeTime) =>
  ProtoOrvoHistoryPosition.fromPartial({ closeTime }),
);
const history = { order, position };

/**
 * portfolioData is undefined, so the positions tab has to take the open positions from the
 * history. The cast is needed because only the members that these tests touch are there.
 */
const stores = {
  activeTradingAccountStore: {},
  localeStore: new LocaleStore(),
  numericFormatterStore: createFakeNumericFormatterStore(),
  symbolListStore: { get: () => undefined },
  portfolioStore: { portfolioData: undefined },
} as unknown as ConstructorParameters<typeof OrdersTabViewModel>[0] &
  ConstructorParameters<typeof PositionsTabViewModel>[0];
/**
 * All that the tabs need from the screen here is a pager that holds the history.
 */
const screen = { pager: { history } } as unknown as ConstructorParameters<typeof OrdersTabViewModel>[1];

type Tab = Pick<PositionsTabViewModel, 'filter' | 'filterEnabled' | 'filterRows'>;

/** For each button of a filter, how many records it lists and what their cards say. */
const pressEach = ({ filter, filterRows }: Tab, row: number, read: () => readonly string[]) =>
  filterRows[row]!.data.map(({ value, label }) => {
    // Each button starts from a reset sheet, so that the choice of the one before does not narrow
    // its records. The rows were read once at the start, which does no harm, as onSelect writes to
    // the current draft.
    filter.onOpen();
    filter.onReset();
    filterRows[row]!.onSelect(value);
    filter.onConfirm();
    // Read only after the confirmation, since the records follow the applied filters and not the
    // draft.
    const names = read();
    return `${label}: ${names.length} ${[...new Set(names)].join(', ')}`;
  });

it('lists behind each button what the button says', () => {
  const orders = new OrdersTabViewModel(stores, screen);
  // Returns a function, so that the records are read after each press and not once beforehand.
  const readOrders = (key: 'statusLabel' | 'typeLabel') => () =>
    orders.records.map((record) => orders.cards.describeOrder(record, history)[key]);
  // Six statuses with four types each make 24 orders. Two of the statuses read as Pending, hence 8
  // there and 4 behind each other button.
  expect(pressEach(orders, 0, readOrders('statusLabel'))).toEqual([
    'All: 24 Pending, Cancelled, Filled, Expired, Rejected',
    'Filled: 4 Filled',
    'Pending: 8 Pending',
    'Cancelled: 4 Cancelled',
    'Rejected: 4 Rejected',
    'Expired: 4 Expired',
  ]);
  // Two of the four types read as Market, so that button lists 2 times 6 orders and the other two
  // list 6 each.
  expect(pressEach(orders, 1, readOrders('typeLabel'))).toEqual([
    'All: 24 Market, Limit, Stop',
    'Market: 12 Market',
    'Limit: 6 Limit',
    'Stop: 6 Stop',
  ]);

  const positions = new PositionsTabViewModel(stores, screen);
  expect(
    pressEach(positions, 0, () =>
      positions.records.map((record) => positions.cards.describePosition(record).badgeLabel),
    ),
  ).toEqual(['All: 3 Open, Closed', 'Open: 2 Open', 'Closed: 1 Closed']);
});

it('shows in the filters the texts that were delivered over the air', () => {
  // Every lookup through t gives the same word, so a text that comes from elsewhere stands out.
  const localeStore = Object.assign(new LocaleStore(), { t: () => 'delivered' });
  const positions = new PositionsTabViewModel({ ...stores, localeStore }, screen);
  const orders = new OrdersTabViewModel({ ...stores, localeStore }, screen);
  const rows = [positions, orders].flatMap(({ filterRows }) => filterRows);
  const texts = [
    ...[positions, orders].flatMap(({ filterTexts }) => Object.values<string>(filterTexts)),
    ...rows.map(({ title }) => title),
  ];
  const buttons = rows.flatMap(({ data }) => data.map(({ label }) => label));
  // Three sheet texts for each of two tabs make 6, and the three filter rows, one for positions
  // and two for orders, add a title each. The count guards against a list that is empty and would
  // pass the next check too easily.
  expect(texts).toHaveLength(9);
  expect(new Set([...texts, ...buttons])).toEqual(new Set(['delivered']));
});

it('lists open positions alone as the portfolio has them, and until that is known those that the history holds', () => {
  // The first was opened earliest but changed last, so it tells an order by change from one by
  // opening. The third is in the portfolio only, as if its page of the history had not been read.
  const [changed, latest, unread] = [
    { positionId: 'changed', openTime: 1_772_900_000, modifyTime: 1_773_100_000 },
    { positionId: 'latest', openTime: 1_773_000_000, modifyTime: 1_773_000_000 },
    { positionId: 'unread', openTime: 1_772_950_000, modifyTime: 1_772_950_000 },
  ].map((one) => ProtoOrvoHistoryPosition.fromPartial(one));
  // Observable, so that the list is worked out again once the portfolio arrives.
  const portfolioStore = observable({ portfolioData: undefined as unknown });
  const positions = new PositionsTabViewModel(
    { ...stores, portfolioStore } as typeof stores,
    {
      pager: { history: { order, position: [changed, latest] }, hasLoaded: true, heldSince: 1 },
    } as unknown as typeof screen,
  );
  const read = () => positions.sections.flatMap(({ data }) => data.map(({ positionId }) => positionId));
  positions.filter.onDraftChange({ positionStatus: 'Open' });
  positions.filter.onConfirm();
  // The pager has loaded but is not complete, and two records do not fill a page, so the feed is
  // still searching.
  expect([read(), positions.feed.isSearching]).toEqual([['changed', 'latest'], true]);
  // Delivered in another order than the expected one, so the list has to sort by the last change
  // itself.
  runInAction(() => {
    portfolioStore.portfolioData = { positions: [latest, unread, changed] };
  });
  // The portfolio knows all open positions, so no further page could add one and the search ends.
  expect([read(), positions.feed.isSearching]).toEqual([['changed', 'latest', 'unread'], false]);
  positions.filter.onReset();
  positions.filter.onConfirm();
  // With all positions shown again, the history is the source: the third one is gone and the
  // search goes on.
  expect([read(), positions.feed.isSearching]).toEqual([['changed', 'latest'], true]);
});

it('applies a filter, and takes it back, only when that is confirmed', () => {
  const positions = new PositionsTabViewModel(stores, screen);
  const orders = new OrdersTabViewModel(stores, screen);
  const filters: [Tab, () => void][] = [
    [positions, () => positions.filter.onDraftChange({ positionStatus: 'Open' })],
    [orders, () => orders.filter.onDraftChange({ orderStatus: 'Filled' })],
    [orders, () => orders.filter.onDraftChange({ orderType: 'Stop' })],
  ];
  // For a visit in which the user opens the sheet and presses nothing.
  const look = () => {};
  for (const [tab, press] of filters) {
    const { filter } = tab;
    // The visits build on each other. A choice that is closed away is lost, and confirming
    // afterwards must not bring it back. Once confirmed, a choice outlives a reset that is closed
    // away, and goes only with a reset that is confirmed. The last visit leaves no filter, so the
    // next round on the same tab starts clean.
    const visits = [
      [press, filter.onClose, false],
      [look, filter.onConfirm, false],
      [press, filter.onConfirm, true],
      [filter.onReset, filter.onClose, true],
      [look, filter.onConfirm, true],
      [filter.onReset, filter.onConfirm, false],
    ] as const;
    for (const [change, leave, isFiltered] of visits) {
      filter.onOpen();
      change();
      leave();
      expect(tab.filterEnabled).toBe(isFiltered);
    }
  }
});

it('lists in the older tabs what has ended, and of the orders those of one status', () => {
  // All orders are made opening ones, so that only their status decides what the older tab lists.
  const opening = order.map((one) => ({ ...one, positionEffect: 'OPEN' }));
  const tradeHistoryStore = { history: { order: opening, position } };
  const older = { ...stores, tradeHistoryStore } as unknown as ConstructorParameters<
    typeof OrdersTabViewModelLegacy
  >[0];
  expect(new PositionsTabViewModelLegacy(older).records).toEqual([position[2]]);
  const orders = new OrdersTabViewModelLegacy(older);
  // 24 orders less the 8 that are pending.
  expect(orders.records).toHaveLength(16);
  orders.handleActiveStatusButton('Rejected');
  // One rejected order for each of the four types.
  expect(orders.records.map(({ status }) => status)).toEqual(
    Array.from({ length: 4 }, () => Status.ORDER_STATUS_REJECTED),
  );
});
