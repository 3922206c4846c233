import { ProtoOrvoMarketDataEvents } from '../../src/protocol/generated/market-data.ts';
import type { Faults } from '../Faults.ts';
import type { Instrument, Quote } from '../world/Instrument.ts';
import type { World } from '../world/World.ts';
import { envelope } from './envelope.ts';

const TICK_MS = 100;
// Clients take a price of more than five seconds for a broken stream, so one that stands still is repeated.
const REPEAT_MS = 2400;

type Subscription = {
  instrument: Instrument;
  /** The accounts for which the client asked. The price stops when the last of them is gone. */
  accounts: Set<string>;
  sent: Quote;
  /** When the next price is due. */
  next: number;
};

/** The prices of one connection: one frame for all that changed in a tick, nothing for what nobody asked for. */
export class PriceStream {
  private readonly world: World;
  private readonly faults: Faults;
  private readonly push: (frame: Uint8Array) => void;
  private readonly subscriptions = new Map<string, Subscription>();
  private timer: NodeJS.Timeout | undefined = undefined;

  constructor(world: World, faults: Faults, push: (frame: Uint8Array) => void) {
    this.world = world;
    this.faults = faults;
    this.push = push;
  }

  get names(): string[] {
    return [...this.subscriptions.keys()];
  }

  /** Sends the present prices at once. */
  subscribe(account: string, instruments: readonly Instrument[]): void {
    const now = this.world.now();
    const { answerOnce } = this.faults.inForce;
    const stands = ({ name }: Instrument) => this.subscriptions.get(name)?.accounts.has(account);
    const asked = instruments.filter((instrument) => !answerOnce || !stands(instrument));
    const changed = asked.map((instrument) => {
      const accounts = this.subscriptions.get(instrument.name)?.accounts ?? new Set();
      const subscription = { instrument, accounts: accounts.add(account), ...this.price(instrument, now) };
      this.subscriptions.set(instrument.name, subscription);
      return subscription;
    });
    this.send(changed);
    this.timer ??= setInterval(() => this.tick(), TICK_MS);
  }

  unsubscribe(account: string, names: readonly string[]): void {
    for (const name of names) {
      const accounts = this.subscriptions.get(name)?.accounts;
      accounts?.delete(account);
      if (accounts?.size === 0) this.subscriptions.delete(name);
    }
    if (this.subscriptions.size === 0) this.stop();
  }

  /** Sends what has changed without waiting for its turn. */
  hurry(): void {
    for (const subscription of this.subscriptions.values()) subscription.next = 0;
    if (this.timer) this.tick();
  }

  stop(): void {
    this.subscriptions.clear();
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private tick(): void {
    const now = this.world.now();
    const changed: Subscription[] = [];
    for (const subscription of this.subscriptions.values()) {
      // A wait longer than any pause means that the clock was set back.
      if (now < subscription.next && subscription.next - now < REPEAT_MS) continue;
      const { instrument, sent: last } = subscription;
      const { sent, next } = this.price(instrument, now);
      subscription.next = next;
      const moved = sent.bid !== last.bid || sent.ask !== last.ask;
      // In a closed market the time of the price stands still too.
      if (!moved && Math.abs(sent.time - last.time) < REPEAT_MS) continue;
      subscription.sent = sent;
      changed.push(subscription);
    }
    this.send(changed);
    this.flood(now);
  }

  /** Every price comes in a frame of its own, which costs a client most. */
  private flood(now: number): void {
    const subscriptions = [...this.subscriptions.values()];
    const count = ((this.faults.inForce.pricesPerSecond ?? 0) * TICK_MS) / 1000;
    for (let index = 0; index < count; index += 1) {
      const subscription = subscriptions[index % subscriptions.length]!;
      this.send([{ ...subscription, sent: subscription.instrument.quote(now) }]);
    }
  }

  private price(instrument: Instrument, now: number): Pick<Subscription, 'sent' | 'next'> {
    const pause = Math.min(instrument.terms.kind.pace * (0.4 + 1.2 * Math.random()), REPEAT_MS / 2);
    return { sent: instrument.quote(now), next: now + pause };
  }

  private send(changed: readonly Subscription[]): void {
    if (changed.length === 0) return;
    const event = changed.map(({ instrument, sent: { time, bid, ask } }) => ({
      symbol: instrument.name,
      time: new Date(time).toISOString(),
      bid,
      ask,
    }));
    this.push(envelope('PAYLOAD_TYPE_MARKET_DATA', ProtoOrvoMarketDataEvents, { event }));
  }
}
