import { Backoff } from '#/state/Backoff';

/** After so long without a price, a bar may have come and gone unseen. */
const SILENCE_MS = 60_000;

type Parameters = {
  /** Whether the chart is shown and has bars to add to. */
  canFetch: () => boolean;
  fetchMissed: () => Promise<void>;
  /** Hears the first of the failures in a row. */
  onFailure: (error: unknown) => void;
};

/** Knows when one chart has missed prices, and asks for their candles until it has them. */
export class CandleCatchUp {
  private readonly parameters: Parameters;
  private readonly backoff = new Backoff();
  private isBehind = false;
  private hasFailed = false;
  private lastTime = Number.NaN;
  private running: object | undefined = undefined;

  constructor(parameters: Parameters) {
    this.parameters = parameters;
  }

  readonly fallBehind = (): void => {
    this.isBehind = true;
    // So far the request reaches. With a slow clock that is the last price, and the next one may lie far beyond.
    this.lastTime = Math.max(this.lastTime || 0, Date.now());
    this.resume();
  };

  /**
   * The chart knows the market up to this time. It leaps when a silent stream goes on, and when the device's clock is
   * slow, so that the first page has ended too early.
   */
  noteTime(time: number): void {
    if (time - this.lastTime > SILENCE_MS) this.fallBehind();
    this.lastTime = time;
  }

  readonly resume = async (): Promise<void> => {
    const { canFetch, fetchMissed, onFailure } = this.parameters;
    if (!this.isBehind || this.running || !canFetch()) return;
    const run = {};
    this.running = run;
    this.isBehind = false;
    try {
      await fetchMissed();
      if (this.running !== run) return;
      this.running = undefined;
      this.hasFailed = false;
      this.backoff.reset();
      // It may have fallen behind again meanwhile.
      this.resume();
    } catch (error) {
      if (this.running !== run) return;
      this.running = undefined;
      this.isBehind = true;
      if (!this.hasFailed) onFailure(error);
      this.hasFailed = true;
      this.backoff.schedule(this.resume);
    }
  };

  /** The chart starts afresh or goes, and misses nothing. */
  reset(): void {
    this.backoff.reset();
    this.running = undefined;
    this.isBehind = false;
    this.hasFailed = false;
    this.lastTime = Number.NaN;
  }
}
