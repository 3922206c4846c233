type DeltaBagOptions<Item> = {
  subscribeDebounceMs: number;
  unsubscribeDebounceMs: number;
  onSubscribe: (items: Item[]) => void;
  onUnsubscribe: (items: Item[]) => void;
  onWatchedItemsChange: (items: Item[]) => void;
};

type Timer = ReturnType<typeof setTimeout>;

/**
 * Turns single wishes into batched subscriptions. A screen that opens many rows costs one message, and a row
 * that leaves and comes back costs none.
 */
export class DeltaBag<Item> {
  private readonly options: DeltaBagOptions<Item>;
  private readonly wanted = new Set<Item>();
  private readonly watched = new Set<Item>();
  private subscribeTimer: Timer | undefined = undefined;
  /** When the first of those was added that wait to be sent. */
  private waitingSince: number | undefined = undefined;
  private unsubscribeTimer: Timer | undefined = undefined;

  constructor(options: DeltaBagOptions<Item>) {
    this.options = options;
  }

  add(item: Item): void {
    if (this.wanted.has(item)) return;
    this.wanted.add(item);
    if (this.watched.has(item)) return;
    clearTimeout(this.subscribeTimer);
    this.subscribeTimer = setTimeout(() => this.subscribe(), this.options.subscribeDebounceMs);
    this.waitingSince ??= performance.now();
    // Drawing a screen of rows often outlasts the pause, and the timer would wait for their layout as well.
    Promise.resolve().then(() => {
      const { waitingSince } = this;
      if (waitingSince === undefined) return;
      if (performance.now() - waitingSince >= this.options.subscribeDebounceMs) this.subscribe();
    });
  }

  delete(item: Item): void {
    if (!this.wanted.delete(item) || !this.watched.has(item)) return;
    clearTimeout(this.unsubscribeTimer);
    this.unsubscribeTimer = setTimeout(() => this.unsubscribe(), this.options.unsubscribeDebounceMs);
  }

  /** Sends everything that is watched once more, for a connection that knows nothing yet. */
  resubscribe(): void {
    if (this.watched.size > 0) this.options.onSubscribe([...this.watched]);
  }

  cleanup(): void {
    clearTimeout(this.subscribeTimer);
    clearTimeout(this.unsubscribeTimer);
    this.waitingSince = undefined;
    this.wanted.clear();
    this.watched.clear();
  }

  /** Sends what is wanted without waiting for more. */
  subscribe(): void {
    clearTimeout(this.subscribeTimer);
    this.waitingSince = undefined;
    const items = [...this.wanted].filter((item) => !this.watched.has(item));
    if (items.length === 0) return;
    for (const item of items) this.watched.add(item);
    this.options.onSubscribe(items);
    this.options.onWatchedItemsChange([...this.watched]);
  }

  private unsubscribe(): void {
    const items = [...this.watched].filter((item) => !this.wanted.has(item));
    if (items.length === 0) return;
    for (const item of items) this.watched.delete(item);
    this.options.onUnsubscribe(items);
    this.options.onWatchedItemsChange([...this.watched]);
  }
}
