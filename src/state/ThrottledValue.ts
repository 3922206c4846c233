import { createAtom, type IAtom, reaction, untracked } from 'mobx';
import type { Disposer } from './InitializerStore';

/**
 * Follows a value but takes on a new one at most once per `delay` milliseconds; the last of a burst always
 * arrives. Nothing runs while nobody observes it.
 */
export class ThrottledValue<Value> {
  private readonly atom: IAtom;
  private value: Value | undefined = undefined;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private changedAt = 0;
  private stop: Disposer | undefined = undefined;

  private readonly read: () => Value;
  private readonly delay: number;

  constructor(read: () => Value, { delay, name }: { delay: number; name: string }) {
    this.read = read;
    this.delay = delay;
    this.atom = createAtom(
      name,
      () => this.follow(),
      () => this.release(),
    );
  }

  get(): Value {
    return this.atom.reportObserved() ? (this.value as Value) : this.read();
  }

  private follow(): void {
    // Runs while the first observer reads; that one is to depend on this copy alone.
    this.value = untracked(this.read);
    this.changedAt = 0;
    this.stop = reaction(this.read, () => {
      if (this.timer !== undefined) return;
      // No longer than the delay, also when the device's clock was set back.
      const wait = Math.min(this.changedAt + this.delay - Date.now(), this.delay);
      if (wait <= 0) this.take();
      else this.timer = setTimeout(() => this.take(), wait);
    });
  }

  private take(): void {
    this.timer = undefined;
    this.changedAt = Date.now();
    this.value = this.read();
    this.atom.reportChanged();
  }

  private release(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.stop?.();
  }
}
