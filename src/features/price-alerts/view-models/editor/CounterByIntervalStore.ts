/*
 * Repeats a step at a fixed interval and hands each new count to onChange, the first one at once
 * when start is called and the rest until stop.
 */
import { actionBound, makeObservable, observable } from 'mobx';

type CounterOptions = {
  /** What each tick adds. */
  step: () => number;
  /** Between two ticks, in milliseconds. */
  delay: number;
  onChange: (count: number) => void;
};

/** Counts for as long as a button is held. */
export class CounterByIntervalStore {
  count = 0;

  private readonly options: CounterOptions;
  private timer: ReturnType<typeof setInterval> | undefined = undefined;

  constructor(options: CounterOptions) {
    this.options = options;
    makeObservable<this, 'set'>(this, { count: observable, set: actionBound, stop: actionBound });
  }

  readonly start = (count: number): void => {
    // Ends a run that is still going; its interval would otherwise tick on beside the new one and
    // could no longer be cleared.
    this.stop();
    this.set(count);
    this.timer = setInterval(() => this.set(this.count + this.options.step()), this.options.delay);
  };

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
    this.count = 0;
  }

  private set(count: number): void {
    this.count = count;
    this.options.onChange(count);
  }
}
