import { createAtom, type IAtom, reaction, runInAction, untracked } from 'mobx';
import type { Disposer } from './InitializerStore';

type Beat = { takes: Set<() => void>; timer: ReturnType<typeof setTimeout> };

const beats = new Map<number, Beat>();

const startBeat = (delay: number): Beat => {
  const takes = new Set<() => void>();
  const timer = setTimeout(
    () => {
      beats.delete(delay);
      runInAction(() => {
        for (const take of takes) take();
      });
    },
    delay - (Date.now() % delay),
  );
  return { takes, timer };
};

/** All that wait for the same delay change together: one drawing of the screen in place of many. */
const takeWithBeat = (delay: number, take: () => void): Disposer => {
  const beat = beats.get(delay) ?? startBeat(delay);
  beats.set(delay, beat);
  beat.takes.add(take);
  return () => {
    beat.takes.delete(take);
    if (beat.takes.size > 0 || beats.get(delay) !== beat) return;
    clearTimeout(beat.timer);
    beats.delete(delay);
  };
};

/**
 * Follows a value but takes on a new one at most once per `delay` milliseconds; the last of a burst always
 * arrives. Nothing runs while nobody observes it.
 */
export class ThrottledValue<Value> {
  private readonly atom: IAtom;
  private value: Value | undefined = undefined;
  /** Nothing has changed since it is followed, so the next value need not wait. */
  private isFresh = false;
  private stopWaiting: Disposer | undefined = undefined;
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
    this.isFresh = true;
    this.stop = reaction(this.read, () => {
      if (this.isFresh || this.delay <= 0) this.take();
      else this.stopWaiting ??= takeWithBeat(this.delay, () => this.take());
    });
  }

  private take(): void {
    this.isFresh = false;
    this.stopWaiting = undefined;
    this.value = this.read();
    this.atom.reportChanged();
  }

  private release(): void {
    this.stopWaiting?.();
    this.stopWaiting = undefined;
    this.stop?.();
  }
}
