/*
 * Keeps the watchlists of each person in memory, in the order they were made, and starts Ann off
 * with three. A change first finds the list among the owner's own, then checks the new content,
 * and only then touches anything, so a refused request leaves the lists as they were. Symbols are
 * checked against the World, and ids come from one counter shared by all owners.
 */
import type {
  ProtoOrvoModifyWatchlistReq,
  ProtoOrvoNewWatchlistReq,
  ProtoOrvoWatchlist,
} from '../../src/protocol/generated/watchlists.ts';
import { ConnectorError } from '../connector/envelope.ts';
import type { People } from '../people/People.ts';
import type { Person } from '../people/Person.ts';
import type { World } from '../world/World.ts';

/**
 * The public lists have ids 1 to 10, so starting here keeps a user's list from sharing an id with
 * one of them.
 */
const FIRST_ID = 41;

/** Only her spread-bet account is offered the bet on the pound, so her others cannot see it. */
const ANNS: readonly ProtoOrvoNewWatchlistReq[] = [
  { name: 'Ideas', description: '', symbols: [] },
  { name: 'Metals and Money', description: '', symbols: ['XAUUSD', 'GBPUSD_SB', 'XAGUSD', 'EURUSD'] },
  { name: 'Every Morning', description: '', symbols: ['EURUSD', 'US500', 'XAUUSD', 'BTCUSD', 'NVDA'] },
];

const toComparable = (name: string): string => name.trim().toLowerCase();

/** What people have put together themselves. A list belongs to its user, whatever account is in use. */
export class Watchlists {
  private readonly world: World;
  private readonly lists = new Map<Person, ProtoOrvoWatchlist[]>();
  private nextId = FIRST_ID;

  constructor({ world, people }: { world: World; people: People }) {
    // Must be set before the loop below, because create looks up each symbol in the world.
    this.world = world;
    const ann = people.findByEmail('ann@sandbox.test');
    if (ann) for (const list of ANNS) this.create(ann, list);
  }

  read(owner: Person): readonly ProtoOrvoWatchlist[] {
    return this.lists.get(owner) ?? [];
  }

  /**
   * The check comes before the id is taken, so a refused list uses up no number. The owner gets a
   * new array, and one handed out earlier by read does not grow.
   */
  create(owner: Person, { name, description, symbols }: ProtoOrvoNewWatchlistReq): ProtoOrvoWatchlist {
    this.check(owner, { name, symbols });
    const list = { id: this.nextId, name, description, common: false, symbols, favorite: false };
    this.nextId += 1;
    this.lists.set(owner, [...this.read(owner), list]);
    return list;
  }

  modify(owner: Person, changes: ProtoOrvoModifyWatchlistReq): ProtoOrvoWatchlist {
    const list = this.find(owner, changes.id);
    this.check(owner, changes);
    // Writes into the stored object, so the list keeps its place and the map needs no update.
    return Object.assign(list, changes);
  }

  remove(owner: Person, id: number): void {
    const list = this.find(owner, id);
    this.lists.set(
      owner,
      this.read(owner).filter((each) => each !== list),
    );
  }

  /** Nobody's list but the owner's is found, so those of others and of the broker stay as they are. */
  private find(owner: Person, id: number): ProtoOrvoWatchlist {
    const list = this.read(owner).find((each) => each.id === id);
    if (!list) throw new ConnectorError('ERROR_CODES_NOT_FOUND', `You have no watchlist ${id}`);
    return list;
  }

  /**
   * When a list is created there is no id, so no list is exempt from the name comparison; when one
   * is modified, its id lets it keep its own name. Only the owner's lists count, so two people may
   * use the same name.
   */
  private check(
    owner: Person,
    { id, name, symbols }: Pick<ProtoOrvoWatchlist, 'name' | 'symbols'> & { id?: number },
  ): void {
    if (!name.trim()) throw new ConnectorError('ERROR_CODES_BAD_REQUEST', 'A watchlist needs a name');
    const unknown = symbols.filter((symbol) => !this.world.find(symbol));
    if (unknown.length > 0) {
      throw new ConnectorError('ERROR_CODES_BAD_REQUEST', `No instrument ${unknown.join(', ')}`);
    }
    const isTaken = this.read(owner).some(
      (other) => other.id !== id && toComparable(other.name) === toComparable(name),
    );
    if (isTaken) throw new ConnectorError('ERROR_CODES_ALREADY_EXISTS', `There is a watchlist "${name}"`);
  }
}
