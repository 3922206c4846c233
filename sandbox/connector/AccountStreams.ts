/*
 * Connects one client connection to the desk's events about its person's accounts. Subscribing
 * looks up the account, starts a watch and keeps the function that ends it; each event is then
 * encoded as a frame and handed to the connection's push. Whoever closes the connection must call
 * stop, or the watches go on.
 */
import {
  ProtoOrvoAccountMetricsEvent,
  ProtoOrvoMarginCallEvent,
  ProtoOrvoOrderEvent,
  ProtoOrvoPortfolioChangeEvent,
  ProtoOrvoStopOutEvent,
} from '../../src/protocol/generated/account-events.ts';
import type { Desk } from '../desk/Desk.ts';
import type { Push, Stream } from '../desk/Feed.ts';
import type { Faults, FaultValues } from '../Faults.ts';
import type { Person } from '../people/Person.ts';
import { envelope } from './envelope.ts';
import { findOwnAccount } from './findOwnAccount.ts';

/**
 * Works on a copy, so the desk's own message keeps its account id. An event without metrics stays
 * without.
 */
const hideName = (event: ProtoOrvoAccountMetricsEvent): ProtoOrvoAccountMetricsEvent => ({
  ...event,
  metrics: event.metrics && { ...event.metrics, accountId: '' },
});

/**
 * The kind settles the type of the message, so each case can name its own codec.
 */
const encode = ({ kind, message }: Push, { namelessMetrics }: FaultValues): Uint8Array => {
  switch (kind) {
    case 'portfolio':
      return envelope('PAYLOAD_TYPE_PORTFOLIO_EVENT', ProtoOrvoPortfolioChangeEvent, message);
    case 'metrics':
      return envelope(
        'PAYLOAD_TYPE_ACCOUNT_METRICS_EVENT',
        ProtoOrvoAccountMetricsEvent,
        namelessMetrics ? hideName(message) : message,
      );
    case 'order':
      return envelope('PAYLOAD_TYPE_ORDER_EVENT', ProtoOrvoOrderEvent, message);
    case 'marginCall':
      return envelope('PAYLOAD_TYPE_MARGIN_CALL', ProtoOrvoMarginCallEvent, message);
    case 'stopOut':
      return envelope('PAYLOAD_TYPE_STOP_OUT', ProtoOrvoStopOutEvent, message);
  }
};

type Connection = {
  person: Person | undefined;
  faults: Faults;
  push: (frame: Uint8Array) => void;
};

/** What one connection follows of its person's accounts. */
export class AccountStreams {
  private readonly desk: Desk;
  private readonly connection: Connection;
  /**
   * By stream and account, what ends the watch.
   */
  private readonly stops = new Map<string, () => void>();

  constructor(desk: Desk, connection: Connection) {
    this.desk = desk;
    this.connection = connection;
  }

  /** Such as "portfolio default:5001". */
  get names(): string[] {
    return [...this.stops.keys()];
  }

  /** A second subscription gets the snapshot again, and nothing twice. */
  subscribe(stream: Stream, accountId: string): void {
    const { person, faults, push: send } = this.connection;
    const account = findOwnAccount(person, accountId);
    if (faults.inForce.answerOnce && this.stops.has(`${stream} ${accountId}`)) return;
    // Ends the earlier watch first. Otherwise its stop function would be overwritten below, and
    // each event would arrive twice with no way to end it.
    this.unsubscribe(stream, accountId);
    const receive = (push: Push) => {
      const frame = encode(push, faults.inForce);
      // The microtask runs after the present synchronous code, so frames sent meanwhile go ahead
      // of the order event.
      if (push.kind === 'order' && faults.inForce.eventsLast) queueMicrotask(() => send(frame));
      else send(frame);
    };
    const stop = this.desk.watch(account, { stream, receive });
    this.stops.set(`${stream} ${accountId}`, stop);
  }

  unsubscribe(stream: Stream, accountId: string): void {
    // Without such a subscription this does nothing, which lets subscribe call it every time.
    this.stops.get(`${stream} ${accountId}`)?.();
    this.stops.delete(`${stream} ${accountId}`);
  }

  stop(): void {
    for (const stop of this.stops.values()) stop();
    this.stops.clear();
  }
}
