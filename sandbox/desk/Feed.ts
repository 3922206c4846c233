import { randomUUID } from 'node:crypto';
import {
  type ProtoOrvoAccountMetricsEvent,
  type ProtoOrvoMarginCallEvent,
  ProtoOrvoOrderEvent,
  type ProtoOrvoPortfolioChangeEvent,
} from '../../src/protocol/generated/account-events.ts';
import type { Book } from './Book.ts';
import { describeMetrics, describePortfolio } from './snapshots.ts';
import { CANCELED, COMPLETED, direction, type Order, type Parent } from './trades.ts';
import { type Valuation, valueBook } from './valueBook.ts';

/** What there is to subscribe to. */
export type Stream = 'portfolio' | 'metrics' | 'orderEvents' | 'accountEvents';

export type DeskEvent =
  | { kind: 'order'; message: ProtoOrvoOrderEvent }
  | { kind: 'marginCall' | 'stopOut'; message: ProtoOrvoMarginCallEvent };

/** A listener reads the message at once: the orders in it are the book's own, and go on changing. */
export type Push =
  | { kind: 'portfolio'; message: ProtoOrvoPortfolioChangeEvent }
  | { kind: 'metrics'; message: ProtoOrvoAccountMetricsEvent }
  | DeskEvent;

export type Listener = { stream: Stream; receive: (push: Push) => void };

const STATUS_DETAILS: Partial<Record<Order['status'], string>> = {
  [COMPLETED]: 'TRADE/COMPLETED',
  [CANCELED]: 'CANCEL',
};

/** Tells those who watch an account what happens in its book. Snapshots are made only for a listener. */
export class Feed {
  /** Every event, whether or not somebody listened. */
  readonly events: DeskEvent[] = [];
  private readonly book: Book;
  private readonly listeners: ReadonlySet<Listener>;

  constructor(book: Book, listeners: ReadonlySet<Listener>) {
    this.book = book;
    this.listeners = listeners;
  }

  /** The answer to a subscription. */
  greet({ stream, receive }: Listener): void {
    if (stream === 'portfolio') receive({ kind: stream, message: describePortfolio(this.book) });
    if (stream === 'metrics') receive({ kind: stream, message: describeMetrics(this.book) });
  }

  /** The portfolio, then the metrics. */
  snapshots(): void {
    if (this.listeners.size === 0) return;
    const valuation = valueBook(this.book);
    this.send('portfolio', () => ({ kind: 'portfolio', message: describePortfolio(this.book, valuation) }));
    this.metrics(valuation);
  }

  metrics(valuation?: Valuation): void {
    this.send('metrics', () => ({ kind: 'metrics', message: describeMetrics(this.book, valuation) }));
  }

  /** Of an order that opens a position. */
  order(order: Order, orderStatus: Order['status'], details: Partial<ProtoOrvoOrderEvent> = {}): void {
    const { orderId, symbol, type, side, volume, price, fillPrice } = order;
    const message = ProtoOrvoOrderEvent.fromPartial({
      ...this.stamp(),
      orderStatus,
      orderId,
      symbol,
      type,
      side,
      price: fillPrice || price,
      units: direction(side) * volume,
      statusDetail: STATUS_DETAILS[orderStatus],
      ...details,
    });
    this.announce('orderEvents', { kind: 'order', message });
  }

  /** Of a protection, which stands for all lots of its parent, or of an order that closes a position. */
  closingOrder(
    order: Order,
    parent: Parent,
    orderStatus: Order['status'],
    details: Partial<ProtoOrvoOrderEvent> = {},
  ): void {
    const volume = order.volume || (parent.position ?? parent.order).volume;
    const linkedOrderId = parent.position?.id ?? parent.order.orderId;
    this.order({ ...order, volume }, orderStatus, { effect: 'CLOSING', linkedOrderId, ...details });
  }

  /** The levels are fractions here, and per cent in the event. */
  risk(kind: 'marginCall' | 'stopOut', threshold: number, level: number): void {
    const message = {
      ...this.stamp(),
      riskLevelThreshold: threshold * 100,
      actualRiskLevel: Math.round(level * 10_000) / 100,
    };
    this.announce('accountEvents', { kind, message });
  }

  private stamp() {
    const { accountId, world } = this.book;
    return { account: accountId, id: randomUUID(), timestamp: new Date(world.now()).toISOString() };
  }

  private announce(stream: Stream, event: DeskEvent): void {
    this.events.push(event);
    this.send(stream, () => event);
  }

  private send(stream: Stream, create: () => Push): void {
    let push: Push | undefined;
    for (const listener of this.listeners) {
      if (listener.stream !== stream) continue;
      push ??= create();
      listener.receive(push);
    }
  }
}
