/*
 * Turns raw orders and positions of the history into the texts of their cards. describePosition
 * and describeOrder pick the labels in the current language and send every figure through the
 * format methods, which are public so that other code can write figures in the same way. No text
 * is kept: the stores are read at each call, so a change of language, account or private mode
 * shows in the next card that is described. A figure that is not known becomes dashes or is left
 * out, and is not shown as zero.
 */
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { getDecimalPlacesFromIncrement, getLotsDigits } from '#/features/trading/logic/decimalPlaces';
import { getProfitLossState } from '#/features/trading/logic/getProfitLossState';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { formatDeviceAwareTime } from '#/localisation/logic/timeFormats';
import { ProtoOrvoOrderStatus, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { getModifyTime, type HistoryRecord, isOpenPosition } from '../logic/HistoryRecord';
import {
  getOrderStatusLabel,
  getOrderTypeEffectLabel,
  getPositionCloseReasonLabel,
} from '../logic/historyLabels';
import { resolveHistoryOrderVolume, resolveOrderPrice } from '../logic/historyOrderFigures';
import type { History } from '../stores/HistoryPager';

/**
 * Applies only to prices of symbols that are not in the list: 1.5 becomes 1.50, while 0.98574
 * keeps its five decimals.
 */
const LEAST_DIGITS = 2;

/** In place of a figure that is not known. */
const NO_VALUE = '--';

export type HistoryCardsDependencies = {
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount' | 'isSpreadBetAccount'>;
  /**
   * isRTL and dateLocale are not read here. They are asked for because the store is handed on
   * whole to formatDeviceAwareTime.
   */
  readonly localeStore: Pick<LocaleStore, 'strings' | 'isRTL' | 'dateLocale'>;
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'formatNumber' | 'formatTradeSize' | 'isMasked'
  >;
  readonly symbolListStore: Pick<SymbolListStore, 'get'>;
};

/**
 * describePosition fills exactly one of openPrice and result, so a reader can tell from either of
 * them whether the position is open.
 */
export type HistoryPositionCard = {
  symbol: string;
  badgeLabel: string;
  /**
   * Left out when the record has no time to show.
   */
  time?: string;
  isBuy: boolean;
  sideLabel: string;
  volume: string;
  volumeLabel: string;
  positionId: string;
  /** While it is open. */
  openPrice?: string;
  /** Once it is closed. */
  result?: { profit: string; color?: 'gain' | 'loss'; label: string };
};

export type HistoryOrderCard = {
  symbol: string;
  statusLabel: string;
  time?: string;
  isBuy: boolean;
  sideLabel: string;
  volume: string;
  /** A rejected order has none. */
  price?: string;
  typeLabel: string;
  orderId: number;
};

/** What the cards of the history say. */
export class HistoryCards {
  private readonly stores: HistoryCardsDependencies;

  constructor(stores: HistoryCardsDependencies) {
    this.stores = stores;
  }

  /**
   * Whether the position is open decides both the badge and the figure on the card. The close
   * reason counts only for a closed one, where a stop loss gives "Closed by stop loss" and an open
   * one just says "Open".
   */
  readonly describePosition = (position: ProtoOrvoHistoryPosition): HistoryPositionCard => {
    const { card, closeReason, status } = this.strings.positions;
    const isOpen = isOpenPosition(position);
    // Any side other than buy reads as a sell, here and for orders.
    const isBuy = position.side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
    const { symbol } = position;
    // The label for stakes comes from historyScreen, while the other texts come from
    // historyScreenRedesign.
    return {
      symbol,
      badgeLabel: isOpen ? status.open : getPositionCloseReasonLabel(position.closeReason, closeReason),
      time: this.formatTime(position),
      isBuy,
      sideLabel: isBuy ? card.side.buy : card.side.sell,
      volume: this.formatLots(position.volume),
      volumeLabel: this.stores.activeTradingAccountStore.isSpreadBetAccount
        ? this.stores.localeStore.strings.historyScreen.positions.card.stakes
        : card.lots,
      positionId: position.positionId,
      ...(isOpen
        ? { openPrice: this.formatPrice(position.openPrice, symbol) }
        : { result: this.describeResult(position.profit) }),
    };
  };

  /** Protections have the size of what they protect, if that lies in the history. */
  readonly describeOrder = (order: ProtoOrvoHistoryOrder, history: History): HistoryOrderCard => {
    const { card, status } = this.strings.orders;
    // Orders borrow the words for buy and sell from the texts of positions.
    const { side } = this.strings.positions.card;
    // Needs the whole history, since a protection takes its size from its parent there. A result
    // of 0 means that no size was found, and the card then shows dashes.
    const volume = resolveHistoryOrderVolume(order, history);
    const isBuy = order.side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
    const isRejected = order.status === ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED;
    // Zero stands for no price. The check below treats it like a missing one, so the card of a
    // rejected order has no price at all instead of "@ 0.00".
    const price = isRejected ? 0 : resolveOrderPrice(order);
    return {
      symbol: order.symbol,
      statusLabel: getOrderStatusLabel(order.status, status),
      time: this.formatTime(order),
      isBuy,
      sideLabel: isBuy ? side.buy : side.sell,
      volume: volume > 0 ? this.formatLots(volume) : NO_VALUE,
      price: price ? `@ ${this.formatPrice(price, order.symbol)}` : undefined,
      typeLabel: getOrderTypeEffectLabel(order.type, order.positionEffect, card.typeEffect, card.type),
      orderId: order.orderId,
    };
  };

  /**
   * The number of decimals depends on the size itself: 0.125 keeps three, 1.5 reads 1.50, and
   * 0.09999999999999998 reads 0.10.
   */
  readonly formatLots = (lots: number): string =>
    this.stores.numericFormatterStore.formatTradeSize(lots, getLotsDigits(lots));

  /** That of an instrument which the account does not know any more keeps all its decimals. */
  readonly formatPrice = (price: number, symbol: string): string =>
    this.stores.numericFormatterStore.formatNumber({
      value: String(price),
      digits:
        this.stores.symbolListStore.get(symbol)?.digits ??
        Math.max(LEAST_DIGITS, getDecimalPlacesFromIncrement(price)),
    });

  /** That of the moment by which the record has its place under a day. */
  readonly formatTime = (record: HistoryRecord): string | undefined => {
    // Zero counts as no time, so the card leaves it out and does not show a moment in 1970.
    const seconds = getModifyTime(record);
    return seconds ? formatDeviceAwareTime(seconds, this.stores.localeStore) : undefined;
  };

  /**
   * The minus of a loss is shown in any case, as in -$26.03. The plus of a gain appears only when
   * it is asked for. Without an active account the currency is undefined.
   */
  readonly formatMoney = (amount: number | string, shouldShowPositiveSign = false): string =>
    this.stores.numericFormatterStore.formatCurrency({
      value: String(amount),
      currencyCode: this.stores.activeTradingAccountStore.activeAccount?.currency,
      shouldShowPositiveSign,
    });

  /** Private mode hides also whether it was a gain. */
  readonly getResultColor = (amount: number | string): 'gain' | 'loss' | undefined => {
    // Has to come before the amount is looked at, as the colour alone would give away what the
    // mask hides.
    if (this.stores.numericFormatterStore.isMasked) return undefined;
    // Everything that is not negative is a gain, zero included. An amount may come as text, hence
    // the conversion.
    return getProfitLossState(Number(amount)) === 'negative' ? 'loss' : 'gain';
  };

  /**
   * Read anew each time and not kept, so that the cards follow a change of language.
   */
  private get strings() {
    return this.stores.localeStore.strings.historyScreenRedesign;
  }

  private describeResult(profit: number | undefined): HistoryPositionCard['result'] {
    const { card, detailsModal } = this.strings.positions;
    // A profit that is undefined is unknown, which differs from 0: it gets dashes and no colour,
    // under the label for a profit.
    if (profit === undefined) return { profit: NO_VALUE, label: card.profit };
    const color = this.getResultColor(profit);
    const label = color === 'gain' ? card.profit : card.loss;
    // In private mode there is no colour, and the word "Loss" would tell as much as the colour
    // does, so the neutral label takes its place. Otherwise -26.03 gives "Loss" and 45.03 gives
    // "Profit".
    return { profit: this.formatMoney(profit), color, label: color ? label : detailsModal.pl };
  }
}
