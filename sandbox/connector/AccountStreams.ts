import {
  ProtoOrvoAccountMetricsEvent,
  ProtoOrvoMarginCallEvent,
  ProtoOrvoOrderEvent,
  ProtoOrvoPortfolioChangeEvent,
  ProtoOrvoStopOutEvent,
} from '../../src/protocol/generated/account-events.ts';
import type { Desk } from '../desk/Desk.ts';
import type { Push, Stream } from '../desk/Feed.ts';
import type { Person } from '../people/Person.ts';
import { envelope } from './envelope.ts';
import { findOwnAccount } from './findOwnAccount.ts';

const encode = ({ kind, message }: Push): Uint8Array => {
  switch (kind) {
    case 'portfolio':
      return envelope('PAYLOAD_TYPE_PORTFOLIO_EVENT', ProtoOrvoPortfolioChangeEvent, message);
    case 'metrics':
      return envelope('PAYLOAD_TYPE_ACCOUNT_METRICS_EVENT', ProtoOrvoAccountMetricsEvent, message);
    case 'order':
      return envelope('PAYLOAD_TYPE_ORDER_EVENT', ProtoOrvoOrderEvent, message);
    case 'marginCall':
      return envelope('PAYLOAD_TYPE_MARGIN_CALL', ProtoOrvoMarginCallEvent, message);
    case 'stopOut':
      return envelope('PAYLOAD_TYPE_STOP_OUT', ProtoOrvoStopOutEvent, message);
  }
};

/** What one connection follows of its person's accounts. */
export class AccountStreams {
  private readonly desk: Desk;
  private readonly person: Person | undefined;
  private readonly push: (frame: Uint8Array) => void;
  private readonly stops = new Map<string, () => void>();

  constructor(desk: Desk, person: Person | undefined, push: (frame: Uint8Array) => void) {
    this.desk = desk;
    this.person = person;
    this.push = push;
  }

  /** Such as "portfolio default:5001". */
  get names(): string[] {
    return [...this.stops.keys()];
  }

  /** A second subscription gets the snapshot again, and nothing twice. */
  subscribe(stream: Stream, accountId: string): void {
    const account = findOwnAccount(this.person, accountId);
    this.unsubscribe(stream, accountId);
    const stop = this.desk.watch(account, { stream, receive: (push) => this.push(encode(push)) });
    this.stops.set(`${stream} ${accountId}`, stop);
  }

  unsubscribe(stream: Stream, accountId: string): void {
    this.stops.get(`${stream} ${accountId}`)?.();
    this.stops.delete(`${stream} ${accountId}`);
  }

  stop(): void {
    for (const stop of this.stops.values()) stop();
    this.stops.clear();
  }
}
