import type { Faults } from '../Faults.ts';
import type { People } from '../people/People.ts';
import type { SandboxAccount } from '../people/Person.ts';
import type { World } from '../world/World.ts';
import { Book } from './Book.ts';
import { BookKeeper } from './BookKeeper.ts';
import type { BookPlan } from './BookPlan.ts';
import { type Deal, Dealer } from './Dealer.ts';
import { type DeskEvent, Feed, type Listener } from './Feed.ts';
import { fillBook } from './fillBook.ts';
import { toCents } from './money.ts';
import { planStartingBook } from './planStartingBook.ts';

const TICK_MS = 100;
const TICKS_PER_METRICS = 5;
const FIRST_ID = 7001;

type Place = { book: Book; feed: Feed; dealer: Dealer; keeper: BookKeeper };

/**
 * The books of all accounts. A book ticks while somebody watches it and it holds a trade. The others cost
 * nothing: they are opened, and catch up with the clock, when they are asked for.
 */
export class Desk {
  private readonly world: World;
  private readonly faults: Faults;
  private readonly people: People;
  private readonly places = new Map<SandboxAccount, Place>();
  private readonly listeners = new Map<SandboxAccount, Set<Listener>>();
  private nextId = FIRST_ID;
  private ticks = 0;
  private timer: NodeJS.Timeout | undefined = undefined;

  constructor({ world, faults, people }: { world: World; faults: Faults; people: People }) {
    this.world = world;
    this.faults = faults;
    this.people = people;
  }

  /** The book as it stands now. */
  read(account: SandboxAccount): Book {
    return this.catchUp(account).book;
  }

  listEvents(account: SandboxAccount): readonly DeskEvent[] {
    return this.open(account).feed.events;
  }

  deal(account: SandboxAccount, request: (dealer: Dealer) => Deal): Deal {
    const { dealer, keeper } = this.catchUp(account);
    const deal = request(dealer);
    keeper.tick();
    this.wake();
    return deal;
  }

  deposit(account: SandboxAccount, amount: number): void {
    const { book, feed } = this.catchUp(account);
    book.deposit(toCents(amount));
    feed.snapshots();
  }

  /** A new book without events. Those who watched the old one watch this. */
  replace(account: SandboxAccount, plan: (book: Book) => BookPlan): Book {
    const { book, feed } = this.create(account, plan);
    feed.snapshots();
    this.wake();
    return book;
  }

  /** Sends the snapshot at once, if the stream has one. Gives the way to stop. */
  watch(account: SandboxAccount, listener: Listener): () => void {
    const { feed } = this.catchUp(account);
    const listeners = this.listenersOf(account);
    listeners.add(listener);
    feed.greet(listener);
    this.wake();
    return () => listeners.delete(listener);
  }

  /** Moves prices by hand. Every book sees them as they were and as they are, watched or not. */
  movePrices(move: () => void): void {
    const places = this.catchUpAll();
    move();
    for (const { book, feed, keeper } of places) {
      keeper.tick();
      if (book.positions.size > 0) feed.metrics();
    }
  }

  /** One night more, on any day of the week. */
  passNight(): void {
    for (const { keeper } of this.catchUpAll()) {
      keeper.passNight(this.world.now(), true);
      keeper.tick();
    }
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private get busyPlaces(): Place[] {
    return [...this.places.values()].filter(
      ({ book }) => !book.isEmpty && this.listenersOf(book.account).size > 0,
    );
  }

  private wake(): void {
    if (this.busyPlaces.length > 0) this.timer ??= setInterval(() => this.tick(), TICK_MS).unref();
  }

  private tick(): void {
    const places = this.busyPlaces;
    if (places.length === 0) this.stop();
    this.ticks += 1;
    for (const { book, feed, keeper } of places) {
      keeper.tick();
      if (this.ticks % TICKS_PER_METRICS === 0 && book.positions.size > 0) feed.metrics();
    }
  }

  private catchUpAll(): Place[] {
    return this.people.all.flatMap(({ accounts }) => accounts.map((account) => this.catchUp(account)));
  }

  private catchUp(account: SandboxAccount): Place {
    const place = this.open(account);
    place.keeper.tick();
    return place;
  }

  private open(account: SandboxAccount): Place {
    return this.places.get(account) ?? this.create(account, planStartingBook);
  }

  private create(account: SandboxAccount, plan: (book: Book) => BookPlan): Place {
    const book = new Book(account, this.world, () => this.nextId++);
    fillBook(book, plan(book));
    const feed = new Feed(book, this.listenersOf(account));
    const dealer = new Dealer(book, feed, () => this.faults.take('rejectNextOrder'));
    const place = { book, feed, dealer, keeper: new BookKeeper(book, feed) };
    this.places.set(account, place);
    return place;
  }

  private listenersOf(account: SandboxAccount): Set<Listener> {
    const listeners = this.listeners.get(account) ?? new Set();
    this.listeners.set(account, listeners);
    return listeners;
  }
}
