import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import type { DeskReport } from '../../sandbox/routes/dealing';
import type { FaultRun } from './startFaultRun';
import { listOrderEvents } from './watchToasts';
import type { Wish } from './wishes';

export type WishItem = {
  wish: Wish;
  /** How often. */
  wanted: number;
  /** The user has come to want something else instead. */
  isAbandoned: boolean;
};

export type WishPress = {
  wish: Wish;
  at: number;
  isOver: boolean;
  /** What the desk had of the wish before, and what the app's lists had. */
  done: number;
  shown: number;
  /** The user knows of all that was done, and wants as much again. */
  isNew: boolean;
};

const isExecuted = ({ outcome }: LedgerEntry): boolean => outcome === 'executed';

/** All that somebody has wanted and pressed for, held against the desk's ledger and the app's words. */
export class WishStory {
  readonly items: WishItem[];
  readonly presses: WishPress[] = [];

  private readonly run: FaultRun;
  private readonly sent: { id: string; at: number }[] = [];

  constructor(run: FaultRun, wishes: readonly Wish[]) {
    this.run = run;
    this.items = wishes.map((wish) => ({ wish, wanted: 1, isAbandoned: false }));
    run.app.networkStore.connectorHttpClient.onBeforeRequest(({ clientMsgId }) =>
      this.sent.push({ id: clientMsgId, at: performance.now() }),
    );
  }

  listPresses({ name }: Wish): WishPress[] {
    return this.presses.filter(({ wish }) => wish.name === name);
  }

  /** What became of the calls of these presses, also when an earlier press had sent them. */
  listCalls(presses: readonly WishPress[], { ledger }: DeskReport): LedgerEntry[] {
    const ids = presses.flatMap((press) => this.listIds(press));
    return ledger.filter(
      (entry) => ids.includes(entry.clientMsgId) && presses.some(({ wish }) => wish.isMine(entry)),
    );
  }

  /** Whether a toast of that time names the trades of these calls. */
  isNamed(
    calls: readonly LedgerEntry[],
    book: DeskReport,
    { since, until = Number.POSITIVE_INFINITY }: { since: number; until?: number },
  ): boolean {
    const ids = calls.flatMap(({ orderIds = [] }) => orderIds);
    // What closes or protects a position is told with the number of that.
    const parents = listOrderEvents([book]).flatMap(({ linkedOrderId, orderId }) =>
      ids.includes(orderId) ? (linkedOrderId ?? []) : [],
    );
    const numbers = [...ids, ...parents].map((id) => new RegExp(`\\b${id}\\b`));
    return this.run.toasts.said.some(
      ({ at, description, title }) =>
        at >= since && at < until && numbers.some((number) => number.test(`${title} ${description}`)),
    );
  }

  /** The user has heard something since the press that may be the answer to it. */
  hasWord(press: WishPress, book: DeskReport): boolean {
    // Of two presses for one thing, what became of the first may be told as the answer to the second.
    const presses = press.isNew ? [press] : this.listPresses(press.wish);
    return (
      this.isNamed(this.listCalls(presses, book), book, { since: press.at }) ||
      // One toast may be about the trades of several presses.
      this.run.toasts.said.some(({ at, isDoubt, isFailure }) => at >= press.at && (isDoubt || isFailure))
    );
  }

  /** The user can know of all that the desk has done of it, and means one more when pressing again. */
  isKnown({ wanted, wish }: WishItem, book: DeskReport): boolean {
    const presses = this.listPresses(wish);
    const executed = this.listCalls(presses, book).filter(isExecuted);
    return (
      wish.count(this.run.app.portfolioStore) === wanted &&
      (executed.every(({ loss }) => !loss) || this.isNamed(executed, book, { since: presses[0]?.at ?? 0 }))
    );
  }

  /** What is wrong with the presses for a wish, and with what came of them. */
  findFaults(item: WishItem, book: DeskReport): string[] {
    const found = this.listPresses(item.wish).flatMap((press) => this.findPressFault(press, book) ?? []);
    return [...new Set([...found, ...(this.isOverdone(item, book) ? ['Done more often than wished'] : [])])];
  }

  /** Nobody can know of a call that never arrived, unless it was sent again. */
  hasUnknowable(book: DeskReport): boolean {
    const calls = this.listCalls(this.presses, book);
    const arrived = calls.filter(({ outcome }) => outcome !== 'lost').map(({ clientMsgId }) => clientMsgId);
    return calls.some(({ clientMsgId }) => !arrived.includes(clientMsgId));
  }

  /** The presses for a wish, each with what became of its call. */
  describe(wish: Wish, book: DeskReport): string {
    const ends = this.listPresses(wish).map((press) => {
      const ids = this.listIds(press);
      const index = this.sent.findIndex(({ at, id }) => at >= press.at && ids.includes(id));
      const { id = '' } = this.sent[index] ?? {};
      const { loss, outcome = 'nothing sent' } =
        book.ledger.filter(({ clientMsgId }) => clientMsgId === id)[this.countSent(id, press.at)] ?? {};
      const lost = loss ? `, reply lost (${loss})` : '';
      return `${press.isNew ? 'one more ' : ''}at ${this.toTime(press.at)} ${outcome}${lost} ${id.slice(0, 4)}`;
    });
    return `${wish.name}: ${ends.join('; ')}`;
  }

  describeWords(): string {
    const [first] = this.presses;
    const said = this.run.toasts.said.filter(({ at }) => !first || at >= first.at);
    return said.map(({ at, title }) => `${this.toTime(at)} ${title}`).join('; ');
  }

  private toTime(at: number): string {
    return `${((at - (this.presses[0]?.at ?? at)) / 1000).toFixed(1)} s`;
  }

  /** Of the calls that a press has sent. */
  private listIds({ at, wish }: WishPress): string[] {
    const next = this.listPresses(wish).find((press) => press.at > at);
    return this.sent.filter((call) => call.at >= at && !(next && call.at >= next.at)).map(({ id }) => id);
  }

  private countSent(id: string, before: number): number {
    return this.sent.filter((call) => call.id === id && call.at < before).length;
  }

  private findPressFault(press: WishPress, book: DeskReport): string | undefined {
    if (!this.hasWord(press, book)) return 'Swallowed without a word';
    // To a call that it knows, the desk gives the same answer again, and does nothing.
    const calls = this.listCalls([press], book);
    const earlier = calls.filter(({ clientMsgId }, index) => {
      const number = calls.slice(0, index).filter((call) => call.clientMsgId === clientMsgId).length;
      return number < this.countSent(clientMsgId, press.at);
    });
    if (press.isNew && earlier.some(isExecuted)) return 'One more was taken for the one before';
    // A new order, or the close of a part, may have to wait until the history tells of the refusal.
    const isRefused = !press.wish.isAdding && earlier.some(({ outcome }) => outcome === 'rejected');
    return isRefused ? 'Got the refusal of an earlier press' : undefined;
  }

  /** The desk has done more than was wanted, and nobody could have taken the presses for so many wishes. */
  private isOverdone({ wanted, wish }: WishItem, book: DeskReport): boolean {
    const presses = this.listPresses(wish);
    const mayBeNew = presses.filter((press, index) => {
      if (press.isNew || press.done === 0) return false;
      const executed = this.listCalls(presses.slice(0, index), book).filter(isExecuted);
      // Both are right after a reply that came, and for whoever sees the first in the list or has been told of it.
      return (
        press.shown >= press.done ||
        executed.every(({ loss }) => !loss) ||
        this.isNamed(executed, book, { since: presses[0]!.at, until: press.at })
      );
    });
    return wish.isAdding && wish.count(book) > wanted + mayBeNew.length;
  }
}
