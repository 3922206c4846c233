/*
 * Works out the texts and rows of the detail view of one order. Labels depend on the status, and
 * figures come from the same helpers as those of the card, so both views agree. A row whose value
 * is unknown stays with an undefined value, while a row that makes no sense for the status is left
 * out.
 */
import { ProtoOrvoOrderStatus } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { getOrderStatusLabel, getOrderTypeLabel } from '../logic/historyLabels';
import { resolveHistoryOrderVolume, resolveOrderPrice } from '../logic/historyOrderFigures';
import { type DetailId, type DetailRow, RecordDetailViewModel } from './RecordDetailViewModel';

/** One order of the history, and what became of it. */
export class OrderDetailViewModel extends RecordDetailViewModel<ProtoOrvoHistoryOrder> {
  get statusLabel(): string {
    return getOrderStatusLabel(this.record.status, this.strings.orders.status);
  }

  get isRejected(): boolean {
    return this.record.status === ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED;
  }

  /** Why the order was never filled. Missing for one that was, or that still may be. */
  get unfilledLabel(): string | undefined {
    // A rejected order without a reason gives an empty text and not undefined, so it still differs
    // from one that has nothing to explain.
    const { rejectReason = '', status } = this.record;
    if (this.isRejected) return rejectReason;
    // A status without a text of its own here ends up as undefined, even if its label is empty.
    return getOrderStatusLabel(status, this.texts.unfilledCard) || undefined;
  }

  get rows(): readonly (readonly DetailRow[])[] {
    const { record: order, texts } = this;
    const { fillPrice, modifyTime, status, stopLoss, takeProfit, time, type } = order;
    // A price of 0 counts as not set, like a missing one.
    const describePrice = (label: string, price: number | undefined): DetailRow => ({
      label,
      value: price ? this.formatPrice(price) : undefined,
    });
    // Empty for a status that has no such text, and then the row with the time of the end is left
    // out.
    const ended = getOrderStatusLabel(status, texts.time);
    // The first group holds the terms of the order, the second its times, the latest first. If the
    // history yields no size, that of the item in the params is used. A rejected order has no
    // price row, and a fill price appears only when there is one.
    return [
      [
        this.sideRow,
        { label: texts.type, value: getOrderTypeLabel(type, this.strings.orders.card.type) },
        this.describeVolume(resolveHistoryOrderVolume(order, this.history) || this.params.item.volume),
        ...(this.isRejected ? [] : [describePrice(texts.price, resolveOrderPrice(order))]),
        ...(fillPrice ? [describePrice(texts.openPrice, fillPrice)] : []),
        describePrice(texts.stopLoss, stopLoss?.stopPrice),
        describePrice(texts.takeProfit, takeProfit?.limitPrice),
      ],
      [
        ...(ended ? [{ label: ended, value: this.formatTime(modifyTime) }] : []),
        { label: texts.time.created, value: this.formatTime(time) },
      ],
    ];
  }

  protected get id(): DetailId {
    return { label: this.texts.orderId, value: String(this.record.orderId) };
  }

  protected get held(): readonly ProtoOrvoHistoryOrder[] {
    return this.history.order;
  }

  private get texts() {
    return this.strings.orders.detailsModal;
  }
}
