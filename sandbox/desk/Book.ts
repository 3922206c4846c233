import type { ProtoOrvoPositionCloseReason } from '../../src/protocol/generated/enums.ts';
import {
  ProtoOrvoHistoryOrder,
  type ProtoOrvoHistoryPosition,
} from '../../src/protocol/generated/history.ts';
import { ConnectorError } from '../connector/envelope.ts';
import { isSpreadBet, toAccountId } from '../people/accounts.ts';
import type { SandboxAccount } from '../people/Person.ts';
import type { World } from '../world/World.ts';
import { Contract } from './Contract.ts';
import { describePosition } from './listHistory.ts';
import { type Cents, fromCents, roundLots, toCents } from './money.ts';
import {
  CANCELED,
  COMPLETED,
  GTC,
  LIMIT,
  listProtections,
  MARKET,
  type Order,
  opposite,
  type Parent,
  type Position,
  type Protection,
  priceFields,
  REJECTED,
  STOP,
  toSeconds,
  WORKING,
} from './trades.ts';

type OrderTerms = Pick<Order, 'symbol' | 'side' | 'type' | 'volume' | 'price'> &
  Partial<Pick<Order, 'tif' | 'expiryDate' | 'positionEffect'>>;

/** The money and the trades of one account. It books what it is told, and tells nobody. */
export class Book {
  readonly account: SandboxAccount;
  readonly world: World;
  /** The balance before every trade and deposit that the book knows of. */
  start: Cents;
  balance: Cents;
  deposits: Cents = 0;
  realised: Cents = 0;
  readonly positions = new Map<number, Position>();
  /** Without protections, which lie in their parents. */
  readonly pendingOrders = new Set<Order>();
  /** Of every kind and state. */
  readonly allOrders: Order[] = [];
  readonly closedPositions: ProtoOrvoHistoryPosition[] = [];
  private readonly takeId: () => number;

  constructor(account: SandboxAccount, world: World, takeId: () => number) {
    this.account = account;
    this.world = world;
    this.takeId = takeId;
    this.start = toCents(account.balance ?? 0);
    this.balance = this.start;
  }

  /** Changes when a temporary account becomes a real one. */
  get accountId(): string {
    return toAccountId(this.account);
  }

  get isEmpty(): boolean {
    return this.positions.size === 0 && this.pendingOrders.size === 0;
  }

  /** The instrument as it stands now, if this account is offered it. */
  contract(symbol: string): Contract {
    const { account, world } = this;
    const instrument = world.offer(isSpreadBet(account) ? account.currency : undefined).get(symbol);
    if (!instrument) throw new ConnectorError('ERROR_CODES_NOT_FOUND', `No instrument ${symbol}`);
    return new Contract(instrument, account.currency, world);
  }

  /** For a walk through many trades: each instrument is priced once. */
  contracts(): (symbol: string) => Contract {
    const known = new Map<string, Contract>();
    return (symbol) => {
      const contract = known.get(symbol) ?? this.contract(symbol);
      known.set(symbol, contract);
      return contract;
    };
  }

  deposit(amount: Cents): void {
    this.deposits += amount;
    this.balance += amount;
  }

  /** Gives an order its id and its place in the history. */
  createOrder(terms: OrderTerms, time = this.world.now()): Order {
    const orderId = this.takeId();
    const order = ProtoOrvoHistoryOrder.fromPartial({
      tif: GTC,
      positionEffect: 'OPEN',
      ...terms,
      ...priceFields(terms.type, terms.price),
      orderId,
      orderCode: `OC${orderId}`,
      status: WORKING,
      time: toSeconds(time),
      modifyTime: toSeconds(time),
    });
    this.allOrders.push(order);
    return order;
  }

  createProtection({ symbol, side }: Order, kind: Protection, price: number, time?: number): Order {
    const type = kind === 'stopLoss' ? STOP : LIMIT;
    const terms = { symbol, side: opposite(side), type, volume: 0, price, positionEffect: 'CLOSE' };
    return this.createOrder(terms, time);
  }

  createClosingOrder({ symbol, side }: Position, volume: number, price: number, time?: number): Order {
    const terms = { symbol, side: opposite(side), type: MARKET, volume, price, positionEffect: 'CLOSE' };
    return this.createOrder(terms, time);
  }

  /** Adds or moves a protection, or removes it when the price is 0. Gives the order that it touched. */
  protect({ order, position }: Parent, kind: Protection, price: number, time = this.world.now()): Order {
    const protection = order[kind] ?? this.createProtection(order, kind, price, time);
    if (price) Object.assign(protection, priceFields(protection.type, price));
    else protection.status = CANCELED;
    order[kind] = price ? protection : undefined;
    protection.modifyTime = toSeconds(time);
    (position ?? order).modifyTime = toSeconds(time);
    return protection;
  }

  /** Ends an order without a fill, and its protections with it. */
  end(order: Order, status: Order['status'], time = this.world.now()): void {
    this.pendingOrders.delete(order);
    Object.assign(order, { status, modifyTime: toSeconds(time) });
    this.endProtections(order, time);
  }

  reject(order: Order, rejectReason: string, time?: number): void {
    this.end(order, REJECTED, time);
    order.rejectReason = rejectReason;
  }

  open(order: Order, price: number, time = this.world.now()): Position {
    const { symbol, side, volume } = order;
    const commission = this.contract(symbol).commission(volume, price);
    const openTime = toSeconds(time);
    const id = this.takeId();
    const terms = { symbol, side, volume, openPrice: price, openTime, modifyTime: openTime };
    const position = { id, ...terms, commission, swap: 0, order };
    this.fill(order, price, time);
    this.positions.set(id, position);
    this.balance += commission;
    return position;
  }

  /** Closes as many lots as the order says. A protection says 0, and closes all. */
  close(
    position: Position,
    order: Order,
    {
      price,
      reason,
      time = this.world.now(),
    }: { price: number; reason: ProtoOrvoPositionCloseReason; time?: number },
  ): ProtoOrvoHistoryPosition {
    const volume = order.volume || position.volume;
    const part = volume < position.volume ? this.split(position, volume, time) : position;
    const contract = this.contract(position.symbol);
    const profit = contract.profit(part, price);
    const commission = contract.commission(volume, price);
    part.commission += commission;
    this.realised += profit;
    this.balance += profit + commission;
    this.fill(order, price, time);
    this.positions.delete(part.id);
    this.endProtections(part.order, time);
    const closed = {
      ...describePosition(part, profit),
      closingOrderId: String(order.orderId),
      modifyTime: toSeconds(time),
      closeTime: toSeconds(time),
      closePrice: price,
      closeReason: reason,
    };
    this.closedPositions.push(closed);
    return closed;
  }

  chargeSwap(position: Position, amount: Cents): void {
    position.swap += amount;
    this.balance += amount;
  }

  /** Takes some lots off as a position of their own, with their share of the fees and without protections. */
  private split(position: Position, volume: number, time: number): Position {
    const share = (fee: Cents) => toCents((fromCents(fee) * volume) / position.volume);
    const part = {
      ...position,
      id: this.takeId(),
      volume,
      commission: share(position.commission),
      swap: share(position.swap),
      order: { ...position.order, stopLoss: undefined, takeProfit: undefined },
    };
    position.volume = roundLots(position.volume - volume);
    position.commission -= part.commission;
    position.swap -= part.swap;
    position.modifyTime = toSeconds(time);
    return part;
  }

  private fill(order: Order, fillPrice: number, time: number): void {
    this.pendingOrders.delete(order);
    Object.assign(order, { status: COMPLETED, fillPrice, modifyTime: toSeconds(time) });
  }

  private endProtections(order: Order, time: number): void {
    for (const protection of listProtections(order)) {
      if (protection.status === WORKING) this.end(protection, CANCELED, time);
    }
  }
}
