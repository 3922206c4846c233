/** Counts who needs what. Only keys that somebody needs are held. */
export class RefCounter<Key> {
  private readonly counts = new Map<Key, number>();
  private readonly onCountChange: (key: Key, count: number) => void;

  constructor({ onCountChange }: { onCountChange: (key: Key, count: number) => void }) {
    this.onCountChange = onCountChange;
  }

  add(key: Key): void {
    this.change(key, this.getCount(key) + 1);
  }

  delete(key: Key): void {
    const count = this.getCount(key);
    // A delete without a matching add is ignored: no count falls below zero and no callback runs.
    if (count > 0) this.change(key, count - 1);
  }

  getCount(key: Key): number {
    return this.counts.get(key) ?? 0;
  }

  /**
   * This is the map's live iterator, so changes made while walking it show up in the walk.
   */
  keys(): Iterable<Key> {
    return this.counts.keys();
  }

  private change(key: Key, count: number): void {
    if (count > 0) this.counts.set(key, count);
    else this.counts.delete(key);
    // Called after the map has changed, so a listener that asks getCount sees the new number. A
    // count of 0 means that the last need is gone.
    this.onCountChange(key, count);
  }
}
