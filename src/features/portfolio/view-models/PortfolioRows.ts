/*
 * Builds the rows of the position and order lists, one for each trade or one for each symbol. A
 * trade is reduced to plain facts, the facts become a text key, and the row is built once for that
 * key, so a push that changes only the profit yields the same row object. Row presses go to the
 * handlers given at construction. Live market prices stay out of the rows, which carry a function
 * to read them instead.
 */
import { isUsableDigits } from '#/features/instruments/logic/numericalFormatter';
import { getLotsDigits } from '#/features/trading/logic/decimalPlaces';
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

/**
 * source is the location of the list in which the row was pressed.
 */
export type PortfolioRowHandlers = {
  onOrderRowPress: (orderId: number, source: string) => void;
  onPositionRowPress: (positionId: string, source: string) => void;
};

/**
 * Grouped rows depend on the symbol filter alone, not on location or masking.
 */
type TradeFilter = Pick<TradeListParams, 'filterSymbol'>;

/**
 * Used while an instrument is unknown or its digits are unusable: a price of 1.23456 is then
 * formatted with 2 digits.
 */
const UNKNOWN_INSTRUMENT_DIGITS = 2;

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

/**
 * The values double as the start of the price field's name in orderDetailList. An order type
 * without an entry has no kind.
 */
const ORDER_KINDS: Partial<Record<ProtoOrvoOrderType, 'limit' | 'stop'>> = {
  [ProtoOrvoOrderType.ORDER_TYPE_LIMIT]: 'limit',
  [ProtoOrvoOrderType.ORDER_TYPE_STOP]: 'stop',
};

/** An order is filled at the ask if it buys, and at the bid if it sells. */
const DEALT_AT: Partial<Record<ProtoOrvoTradeSide, 'ask' | 'bid'>> = {
  [TRADE_SIDE_BUY]: 'ask',
  [TRADE_SIDE_SELL]: 'bid',
};

/** One object for equal facts, for as long as a list holds it. */
const byFacts = <Facts, Item>(build: (facts: Facts) => Item): ((facts: Facts) => Item) => {
  // build gets a copy parsed from the key, never the caller's object. Facts must therefore be
  // plain JSON values: a property that is undefined is missing from the copy. The order of
  // properties is part of the key, so equal facts must be put together in the same order to share
  // an item.
  const byKey = computedByKey((key: string) => build(JSON.parse(key)));
  return (facts) => byKey(JSON.stringify(facts));
};

/** All that a row is made of. The record itself will not do: it is another with each push, for its profit. */
const toFacts = (
  { side, symbol, volume, stopLoss, takeProfit }: ProtoOrvoPosition | ProtoOrvoOrder,
  price: number,
  { location, isMasking }: TradeListParams,
) => ({
  side,
  symbol,
  volume,
  price,
  hasStopLoss: !!stopLoss?.stopPrice,
  hasTakeProfit: !!takeProfit?.limitPrice,
  location,
  isMasking,
});

/**
 * Derived from toFacts, so a fact added there is in the type and in the key at once.
 */
type TradeFacts = ReturnType<typeof toFacts>;
type PositionFacts = TradeFacts & { positionId: string };
type OrderFacts = TradeFacts & { orderId: number; kind?: 'limit' | 'stop'; tif: ProtoOrvoTimeInForce };

/** The account's trades as the rows of a list. A row stays the same object while its trade does. */
export class PortfolioRows {
  private readonly stores: PortfolioDependencies;
  private readonly handlers: PortfolioRowHandlers;

  constructor(stores: PortfolioDependencies, handlers: PortfolioRowHandlers) {
    this.stores = stores;
    this.handlers = handlers;
  }

  /**
   * Without a symbol this is the whole list of the portfolio store. The sorting view model takes
   * its keys from here as well, so keys and rows cover the same trades.
   */
  readonly filteredPositions = ({ filterSymbol }: TradeFilter): readonly ProtoOrvoPosition[] =>
    filterSymbol
      ? this.stores.accountSummaryViewModel.filteredPositions(filterSymbol)
      : this.stores.portfolioStore.positions;

  readonly filteredOrders = ({ filterSymbol }: TradeFilter): readonly ProtoOrvoOrder[] =>
    filterSymbol
      ? this.stores.accountSummaryViewModel.filteredOrders(filterSymbol)
      : this.stores.portfolioStore.orders;

  /**
   * Location and masking are among the facts, so one position shown in two places has two rows,
   * each reporting its own location when pressed.
   */
  readonly positionDetailList = computedList((params: TradeListParams): PositionItem[] =>
    this.filteredPositions(params).map((position) =>
      this.toPositionItem({
        ...toFacts(position, position.openPrice, params),
        positionId: position.positionId,
      }),
    ),
  );

  readonly orderDetailList = computedList((params: TradeListParams): OrderItem[] =>
    this.filteredOrders(params).map((order) => {
      // A limit order gets the kind 'limit' and its price from limitPrice, a stop order from
      // stopPrice. Any other type has price 0 and no type label.
      const kind = ORDER_KINDS[order.type];
      const price = kind ? order[`${kind}Price`] : 0;
      return this.toOrderItem({
        ...toFacts(order, price, params),
        orderId: order.orderId,
        kind,
        tif: order.tif,
      });
    }),
  );

  /** Also of instruments that the catalogue does not know (yet): open positions must never look like none. */
  readonly positionConsolidatedList = computedList((filter: TradeFilter) =>
    this.toGroups(this.filteredPositions(filter), 'Position'),
  );

  readonly orderConsolidatedList = computedList((filter: TradeFilter) =>
    this.toGroups(this.filteredOrders(filter), 'Order'),
  );

  /**
   * rawVolume is formatted with masking off whatever the setting, beside a volume that follows it.
   */
  private readonly toPositionItem = byFacts(
    (facts: PositionFacts): PositionItem => ({
      positionId: facts.positionId,
      ...this.describe(facts),
      rawVolume: this.format(facts.volume, getLotsDigits(facts.volume), false),
      tags: this.getTags(facts),
      // The function is made together with the row, so it keeps its identity as long as the row
      // does.
      onRowPress: () => this.handlers.onPositionRowPress(facts.positionId, facts.location),
    }),
  );

  private readonly toOrderItem = byFacts((facts: OrderFacts): OrderItem => {
    const { orderId, kind, location, side, symbol, tif } = facts;
    const dealtAt = DEALT_AT[side];
    return {
      orderId,
      ...this.describe(facts),
      type: kind && this.strings.orderOverview.orderType[kind],
      tags: this.getTags(facts, tif),
      // Read when called and not when the row is built, so a new quote does not replace the row.
      getSymbolMarketPrice: () => this.getSymbolMarketPrice(symbol, dealtAt),
      marketPriceType: dealtAt ? this.strings.orders.pendingOrder.side[dealtAt] : '',
      onRowPress: () => this.handlers.onOrderRowPress(orderId, location),
    };
  });

  /**
   * Returns the group as it is. The gain is the shared object: the same count, symbol and type
   * give the same row, and a new count gives a new one.
   */
  private readonly toGroup = byFacts((group: ConsolidatedItem) => group);

  /**
   * The digits are looked up by symbol here and not carried in the facts, so they can arrive after
   * the trade.
   */
  private readonly getDigits = computedByKey((symbol: string): number => {
    const digits = this.stores.symbolListStore.get(symbol)?.digits;
    return isUsableDigits(digits) ? digits : UNKNOWN_INSTRUMENT_DIGITS;
  });

  private get strings() {
    return this.stores.localeStore.strings.portfolioScreen;
  }

  private toGroups(trades: readonly { symbol: string }[], type: TradeType): ConsolidatedItem[] {
    // Only the length of each group is used: a symbol with three trades becomes a row with count
    // 3.
    return groupBySymbol(trades).map(([symbol, { length: count }]) => this.toGroup({ count, symbol, type }));
  }

  private describe(facts: TradeFacts) {
    // A mask choice in the list's parameters wins over the setting, so an explicit false shows the
    // figures even while the setting hides them. An undefined choice is lost in the JSON key, and
    // the default applies.
    const { side, symbol, volume, price, isMasking = this.stores.portfolioSettingsStore.isMasked } = facts;
    return {
      side,
      symbol,
      price: this.format(price, this.getDigits(symbol), isMasking),
      volume: this.format(volume, getLotsDigits(volume), isMasking),
    };
  }

  private format(value: number, digits: number, isMasking: boolean): string {
    return this.stores.numericFormatterStore.formatNumber({ value: String(value), digits, isMasking });
  }

  private getTags({ hasStopLoss, hasTakeProfit }: TradeFacts, tif?: ProtoOrvoTimeInForce) {
    const { options } = this.strings.orderOverview;
    const tags: string[] = [];
    if (hasStopLoss) tags.push(options.stopLoss);
    if (hasTakeProfit) tags.push(options.takeProfit);
    // Day and date have texts of their own, and any other tif that is set gets the
    // good-till-cancel text. Positions pass no tif and so get only the tags for stop loss and take
    // profit.
    if (tif === ProtoOrvoTimeInForce.TIME_IN_FORCE_DAY) tags.push(options.goodTillDay);
    else if (tif === ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD) tags.push(options.goodTillDate);
    else if (tif) tags.push(options.goodTillCancel);
    return tags;
  }

  private getSymbolMarketPrice(symbol: string, dealtAt: 'ask' | 'bid' | undefined): string {
    // A dash stands for a side without an entry in DEALT_AT, for a quote that has not come and for
    // a price of 0. The price is not masked, since masking is not consulted here.
    const price = dealtAt && this.stores.marketDataStore.get(symbol).item?.[dealtAt];
    return price ? new Exact(price).toFixed(this.getDigits(symbol)) : '-';
  }
}
