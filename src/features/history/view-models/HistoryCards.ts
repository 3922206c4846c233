import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { getLotsDigits } from '#/features/trading/logic/decimalPlaces';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { formatDeviceAwareTime } from '#/localisation/logic/timeFormats';
import { ProtoOrvoOrderStatus, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { isOpenPosition } from '../logic/HistoryRecord';
import {
  getOrderStatusLabel,
  getOrderTypeEffectLabel,
  getPositionCloseReasonLabel,
} from '../logic/historyLabels';
import { resolveHistoryOrderVolume, resolveOrderPrice } from '../logic/historyOrderFigures';
import { isGain } from '../logic/historySums';
import type { HistoryPager } from '../stores/HistoryPager';

/** Of an instrument that the account does not know any more. */
const DEFAULT_DIGITS = 2;

/** In place of a figure that is not known. */
const NO_VALUE = '--';

export type HistoryCardsDependencies = {
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly localeStore: Pick<LocaleStore, 'strings' | 'isRTL'>;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber' | 'formatCurrency'>;
  readonly symbolListStore: Pick<SymbolListStore, 'get'>;
};

export type HistoryPositionCard = {
  symbol: string;
  badgeLabel: string;
  time: string;
  isBuy: boolean;
  sideLabel: string;
  volume: string;
  positionId: string;
  /** While it is open. */
  openPrice?: string;
  /** Once it is closed. */
  result?: { profit: string; isProfit: boolean; label: string };
};

export type HistoryOrderCard = {
  symbol: string;
  statusLabel: string;
  time?: string;
  isBuy: boolean;
  sideLabel: string;
  volume: string;
  /** A rejected order never had one. */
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

  readonly describePosition = (position: ProtoOrvoHistoryPosition): HistoryPositionCard => {
    const { card, closeReason, status } = this.strings.positions;
    const isOpen = isOpenPosition(position);
    const isBuy = position.side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
    const { profit = 0, symbol } = position;
    const isProfit = isGain(profit);
    return {
      symbol,
      badgeLabel: isOpen ? status.open : getPositionCloseReasonLabel(position.closeReason, closeReason),
      time: this.formatTime(isOpen ? position.openTime : position.modifyTime),
      isBuy,
      sideLabel: isBuy ? card.side.buy : card.side.sell,
      volume: this.formatLots(position.volume),
      positionId: position.positionId,
      ...(isOpen
        ? { openPrice: this.formatPrice(position.openPrice, symbol) }
        : {
            result: {
              profit: this.formatMoney(profit),
              isProfit,
              label: isProfit ? card.profit : card.loss,
            },
          }),
    };
  };

  /** Protections have the size of their parent, if the pager holds it. */
  readonly describeOrder = (
    order: ProtoOrvoHistoryOrder,
    { history }: Pick<HistoryPager, 'history'>,
  ): HistoryOrderCard => {
    const { card, status } = this.strings.orders;
    const { side } = this.strings.positions.card;
    const volume = resolveHistoryOrderVolume(order, history.order);
    const isBuy = order.side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
    const isRejected = order.status === ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED;
    return {
      symbol: order.symbol,
      statusLabel: getOrderStatusLabel(order.status, status),
      time: order.modifyTime ? this.formatTime(order.modifyTime) : undefined,
      isBuy,
      sideLabel: isBuy ? side.buy : side.sell,
      volume: volume > 0 ? this.formatLots(volume) : NO_VALUE,
      price: isRejected ? undefined : `@ ${this.formatPrice(resolveOrderPrice(order), order.symbol)}`,
      typeLabel: getOrderTypeEffectLabel(order.type, order.positionEffect, card.typeEffect, card.type),
      orderId: order.orderId,
    };
  };

  readonly formatLots = (lots: number): string =>
    this.stores.numericFormatterStore.formatNumber({ value: String(lots), digits: getLotsDigits(lots) });

  readonly formatPrice = (price: number, symbol: string): string =>
    this.stores.numericFormatterStore.formatNumber({
      value: String(price),
      digits: this.stores.symbolListStore.get(symbol)?.digits ?? DEFAULT_DIGITS,
    });

  readonly formatMoney = (amount: number | string, shouldShowPositiveSign = false): string =>
    this.stores.numericFormatterStore.formatCurrency({
      value: String(amount),
      currencyCode: this.stores.activeTradingAccountStore.activeAccount?.currency,
      shouldShowPositiveSign,
    });

  private get strings() {
    return this.stores.localeStore.strings.historyScreenRedesign;
  }

  private formatTime(seconds: number): string {
    return formatDeviceAwareTime(seconds, { isRTL: this.stores.localeStore.isRTL });
  }
}
