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
const position = [0, 0, 1_773_000_000].map((closeTime) =>
  ProtoOrvoHistoryPosition.fromPartial({ closeTime }),
);
const history = { order, position };

const stores = {
  activeTradingAccountStore: {},
  localeStore: new LocaleStore(),
  numericFormatterStore: createFakeNumericFormatterStore(),
  symbolListStore: { get: () => undefined },
  portfolioStore: { portfolioData: undefined },
} as unknown as ConstructorParameters<typeof OrdersTabViewModel>[0] &
  ConstructorParameters<typeof PositionsTabViewModel>[0];
const screen = { pager: { history } } as unknown as ConstructorParameters<typeof OrdersTabViewModel>[1];

type Tab = Pick<
  PositionsTabViewModel,
  'filterEnabled' | 'onFilterOpen' | 'onFilterClose' | 'onFilterConfirm' | 'onFilterReset'
>;
type Filter<Value extends string> = {
  buttons: readonly { value: Value; label: string }[];
  press: (value: Value) => void;
  /** What the cards in the list say. */
  read: () => readonly string[];
};

/** For each button, how many records it lists and what these say. */
const pressEach = <Value extends string>(tab: Tab, { buttons, press, read }: Filter<Value>) =>
  buttons.map(({ value, label }) => {
    tab.onFilterOpen();
    tab.onFilterReset();
    press(value);
    tab.onFilterConfirm();
    const names = read();
    return `${label}: ${names.length} ${[...new Set(names)].join(', ')}`;
  });

it('lists behind each button what the button says', () => {
  const orders = new OrdersTabViewModel(stores, screen);
  const readOrders = (key: 'statusLabel' | 'typeLabel') => () =>
    orders.records.map((record) => orders.cards.describeOrder(record, history)[key]);
  expect(
    pressEach(orders, {
      buttons: orders.orderStatusFilterItems,
      press: orders.onDraftOrderStatusChange,
      read: readOrders('statusLabel'),
    }),
  ).toEqual([
    'All: 24 Pending, Cancelled, Filled, Expired, Rejected',
    'Filled: 4 Filled',
    'Pending: 8 Pending',
    'Cancelled: 4 Cancelled',
    'Rejected: 4 Rejected',
    'Expired: 4 Expired',
  ]);
  expect(
    pressEach(orders, {
      buttons: orders.orderTypeFilterItems,
      press: orders.onDraftOrderTypeChange,
      read: readOrders('typeLabel'),
    }),
  ).toEqual(['All: 24 Market, Limit, Stop', 'Market: 12 Market', 'Limit: 6 Limit', 'Stop: 6 Stop']);

  const positions = new PositionsTabViewModel(stores, screen);
  expect(
    pressEach(positions, {
      buttons: positions.positionStatusFilterItems,
      press: positions.onDraftPositionStatusChange,
      read: () => positions.records.map((record) => positions.cards.describePosition(record).badgeLabel),
    }),
  ).toEqual(['All: 3 Open, Closed', 'Open: 2 Open', 'Closed: 1 Closed']);
});

it('shows in the filters the texts that were delivered over the air', () => {
  const localeStore = Object.assign(new LocaleStore(), { t: () => 'delivered' });
  const positions = new PositionsTabViewModel({ ...stores, localeStore }, screen);
  const orders = new OrdersTabViewModel({ ...stores, localeStore }, screen);
  const texts = [positions, orders].flatMap(({ filterTexts }) => Object.values<string>(filterTexts));
  const buttons = [
    positions.positionStatusFilterItems,
    orders.orderStatusFilterItems,
    orders.orderTypeFilterItems,
  ].flatMap((items) => items.map(({ label }) => label));
  expect(texts).toHaveLength(9);
  expect(new Set([...texts, ...buttons])).toEqual(new Set(['delivered']));
});

it('lists open positions alone as the portfolio has them, and until that is known those that the history holds', () => {
  const [changed, latest, unread] = [
    { positionId: 'changed', openTime: 1_772_900_000, modifyTime: 1_773_100_000 },
    { positionId: 'latest', openTime: 1_773_000_000, modifyTime: 1_773_000_000 },
    { positionId: 'unread', openTime: 1_772_950_000, modifyTime: 1_772_950_000 },
  ].map((one) => ProtoOrvoHistoryPosition.fromPartial(one));
  const portfolioStore = observable({ portfolioData: undefined as unknown });
  const positions = new PositionsTabViewModel(
    { ...stores, portfolioStore } as typeof stores,
    {
      pager: { history: { order, position: [changed, latest] }, hasLoaded: true, heldSince: 1 },
    } as unknown as typeof screen,
  );
  const read = () => positions.sections.flatMap(({ data }) => data.map(({ positionId }) => positionId));
  positions.onDraftPositionStatusChange('Open');
  positions.onFilterConfirm();
  expect([read(), positions.feed.isSearching]).toEqual([['changed', 'latest'], true]);
  runInAction(() => {
    portfolioStore.portfolioData = { positions: [latest, unread, changed] };
  });
  expect([read(), positions.feed.isSearching]).toEqual([['changed', 'latest', 'unread'], false]);
  positions.onFilterReset();
  positions.onFilterConfirm();
  expect([read(), positions.feed.isSearching]).toEqual([['changed', 'latest'], true]);
});

it('applies a filter, and takes it back, only when that is confirmed', () => {
  const positions = new PositionsTabViewModel(stores, screen);
  const orders = new OrdersTabViewModel(stores, screen);
  const filters: [Tab, () => void][] = [
    [positions, () => positions.onDraftPositionStatusChange('Open')],
    [orders, () => orders.onDraftOrderStatusChange('Filled')],
    [orders, () => orders.onDraftOrderTypeChange('Stop')],
  ];
  const look = () => {};
  for (const [tab, press] of filters) {
    const visits = [
      [press, tab.onFilterClose, false],
      [look, tab.onFilterConfirm, false],
      [press, tab.onFilterConfirm, true],
      [tab.onFilterReset, tab.onFilterClose, true],
      [look, tab.onFilterConfirm, true],
      [tab.onFilterReset, tab.onFilterConfirm, false],
    ] as const;
    for (const [change, leave, isFiltered] of visits) {
      tab.onFilterOpen();
      change();
      leave();
      expect(tab.filterEnabled).toBe(isFiltered);
    }
  }
});

it('lists in the older tabs what has ended, and of the orders those of one status', () => {
  const opening = order.map((one) => ({ ...one, positionEffect: 'OPEN' }));
  const tradeHistoryStore = { history: { order: opening, position } };
  const older = { ...stores, tradeHistoryStore } as unknown as ConstructorParameters<
    typeof OrdersTabViewModelLegacy
  >[0];
  expect(new PositionsTabViewModelLegacy(older).records).toEqual([position[2]]);
  const orders = new OrdersTabViewModelLegacy(older);
  expect(orders.records).toHaveLength(16);
  orders.handleActiveStatusButton('Rejected');
  expect(orders.records.map(({ status }) => status)).toEqual(
    Array.from({ length: 4 }, () => Status.ORDER_STATUS_REJECTED),
  );
});
