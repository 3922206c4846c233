import { isUsableDigits } from '#/features/instruments/logic/numericalFormatter';
import { Exact } from '#/features/trading/logic/Exact';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';
import { computedByKey } from '#/state/computedByKey';
import { computedList } from '../logic/computedList';
import { groupBySymbol } from '../logic/groupBySymbol';
import type {
  ConsolidatedItem,
  OrderItem,
  PositionItem,
  TradeListParams,
  TradeType,
} from '../logic/PortfolioItem';
import type { PortfolioDependencies } from './PortfolioDependencies';

export type PortfolioRowHandlers = {
  onOrderRowPress: (orderId: number, source: string) => void;
  onPositionRowPress: (positionId: string, source: string) => void;
};

export type TradeFilter = Pick<TradeListParams, 'filterSymbol'>;

const VOLUME_DIGITS = 2;
const UNKNOWN_INSTRUMENT_DIGITS = 2;

const { ORDER_TYPE_LIMIT, ORDER_TYPE_STOP } = ProtoOrvoOrderType;
const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

/** An order is filled at the ask if it buys, and at the bid if it sells. */
const DEALT_AT: Partial<Record<ProtoOrvoTradeSide, 'ask' | 'bid'>> = {
  [TRADE_SIDE_BUY]: 'ask',
  [TRADE_SIDE_SELL]: 'bid',
};

/** Remembers the row of each record apart for each way to show it, so that a push builds only those that changed. */
const rowsByTrade = <Trade, Item>(build: (trade: Trade, params: TradeListParams) => Item) => {
  const builders = new Map<string, (trade: Trade) => Item>();
  return (trades: readonly Trade[], { location, isMasking }: TradeListParams): Item[] => {
    const key = `${isMasking} ${location}`;
    const toRow = builders.get(key) ?? computedByKey((trade: Trade) => build(trade, { location, isMasking }));
    builders.set(key, toRow);
    return trades.map((trade) => toRow(trade));
  };
};

/** The account's trades as the rows of a list. A row stays the same object while its trade does. */
export class PortfolioRows {
  private readonly stores: PortfolioDependencies;
  private readonly handlers: PortfolioRowHandlers;

  constructor(stores: PortfolioDependencies, handlers: PortfolioRowHandlers) {
    this.stores = stores;
    this.handlers = handlers;
  }

  readonly filteredPositions = ({ filterSymbol }: TradeFilter): readonly ProtoOrvoPosition[] =>
    filterSymbol
      ? this.stores.accountSummaryViewModel.filteredPositions(filterSymbol)
      : this.stores.portfolioStore.positions;

  readonly filteredOrders = ({ filterSymbol }: TradeFilter): readonly ProtoOrvoOrder[] =>
    filterSymbol
      ? this.stores.accountSummaryViewModel.filteredOrders(filterSymbol)
      : this.stores.portfolioStore.orders;

  readonly positionDetailList = computedList((params: TradeListParams): PositionItem[] =>
    this.toPositionItems(this.filteredPositions(params), params),
  );

  readonly orderDetailList = computedList((params: TradeListParams): OrderItem[] =>
    this.toOrderItems(this.filteredOrders(params), params),
  );

  /** Also of instruments that the catalogue does not know (yet): open positions must never look like none. */
  readonly positionConsolidatedList = computedList((filter: TradeFilter) =>
    this.toGroups(this.filteredPositions(filter), 'Position'),
  );

  readonly orderConsolidatedList = computedList((filter: TradeFilter) =>
    this.toGroups(this.filteredOrders(filter), 'Order'),
  );

  private readonly toPositionItems = rowsByTrade(
    (position: ProtoOrvoPosition, params): PositionItem => ({
      positionId: position.positionId,
      ...this.describe(position, position.openPrice, params),
      rawVolume: this.format(position.volume, VOLUME_DIGITS, false),
      tags: this.getTags(position),
      onRowPress: () => this.handlers.onPositionRowPress(position.positionId, params.location),
    }),
  );

  private readonly toOrderItems = rowsByTrade((order: ProtoOrvoOrder, params): OrderItem => {
    const { orderId, side, symbol, tif, type } = order;
    const kind = type === ORDER_TYPE_LIMIT ? 'limit' : type === ORDER_TYPE_STOP ? 'stop' : undefined;
    const dealtAt = DEALT_AT[side];
    return {
      orderId,
      ...this.describe(order, kind ? order[`${kind}Price`] : 0, params),
      type: kind && this.strings.orderOverview.orderType[kind],
      tags: this.getTags(order, tif),
      getSymbolMarketPrice: () => this.getSymbolMarketPrice(symbol, dealtAt),
      marketPriceType: dealtAt ? this.strings.orders.pendingOrder.side[dealtAt] : '',
      onRowPress: () => this.handlers.onOrderRowPress(orderId, params.location),
    };
  });

  /** One object for equal groups, for as long as a list holds it. */
  private readonly getGroup = computedByKey((content: string): ConsolidatedItem => JSON.parse(content));

  private readonly getDigits = computedByKey((symbol: string): number => {
    const digits = this.stores.symbolListStore.get(symbol)?.digits;
    return isUsableDigits(digits) ? digits : UNKNOWN_INSTRUMENT_DIGITS;
  });

  private get strings() {
    return this.stores.localeStore.strings.portfolioScreen;
  }

  private toGroups(trades: readonly { symbol: string }[], type: TradeType): ConsolidatedItem[] {
    return groupBySymbol(trades).map(([symbol, { length: count }]) =>
      this.getGroup(JSON.stringify({ count, symbol, type })),
    );
  }

  private describe(
    { side, symbol, volume }: ProtoOrvoPosition | ProtoOrvoOrder,
    price: number,
    { isMasking = this.stores.portfolioSettingsStore.isMasked }: TradeListParams,
  ) {
    return {
      side,
      symbol,
      price: this.format(price, this.getDigits(symbol), isMasking),
      volume: this.format(volume, VOLUME_DIGITS, isMasking),
    };
  }

  private format(value: number, digits: number, isMasking: boolean): string {
    return this.stores.numericFormatterStore.formatNumber({ value: String(value), digits, isMasking });
  }

  private getTags({ stopLoss, takeProfit }: ProtoOrvoPosition | ProtoOrvoOrder, tif?: ProtoOrvoTimeInForce) {
    const { options } = this.strings.orderOverview;
    const tags: string[] = [];
    if (stopLoss?.stopPrice) tags.push(options.stopLoss);
    if (takeProfit?.limitPrice) tags.push(options.takeProfit);
    if (tif === ProtoOrvoTimeInForce.TIME_IN_FORCE_DAY) tags.push(options.goodTillDay);
    else if (tif === ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD) tags.push(options.goodTillDate);
    else if (tif) tags.push(options.goodTillCancel);
    return tags;
  }

  private getSymbolMarketPrice(symbol: string, dealtAt: 'ask' | 'bid' | undefined): string {
    const price = dealtAt && this.stores.marketDataStore.get(symbol).item?.[dealtAt];
    return price ? new Exact(price).toFixed(this.getDigits(symbol)) : '-';
  }
}
