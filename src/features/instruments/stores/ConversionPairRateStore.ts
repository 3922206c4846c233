import { computed, makeObservable, untracked } from 'mobx';
import { logger } from '#/logging/logger';
import { doublingDelay } from '#/state/Backoff';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';

const MAX_CONVERSION_RATE_FETCH_ATTEMPTS = 3;
const haltedDelay = doublingDelay(10_000, 60_000);

type Options = { from: string; to: string; pollingIntervalMs: number; fetchRate: () => Promise<number> };

/**
 * Polls the rate of one pair. After three failures in a row it halts: it asks less and less often, but never
 * gives up, since margins and amounts would stand on an old rate for good.
 */
export class ConversionPairRateStore {
  private readonly options: Options;
  private consecutiveFailures = 0;
  /** Present from a start to a stop. */
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;

  private readonly request = new RequestStore(() => this.fetchRate(), {
    onError: (error) => this.onFailure(error),
  });

  constructor(options: Options) {
    this.options = options;
    makeObservable(this, { rate: computed });
  }

  get name(): string {
    return `ConversionPairRateStore [${this.options.from}-${this.options.to}]`;
  }

  /** The last good rate; nothing before the first. */
  get rate(): number | undefined {
    return this.request.value;
  }

  get isHalted(): boolean {
    return this.consecutiveFailures >= MAX_CONVERSION_RATE_FETCH_ATTEMPTS;
  }

  /** Also ends a halt. A pair that polls already goes on as it is. */
  startPolling(delayMs = 0): void {
    if (this.timer !== undefined && !this.isHalted) return;
    this.consecutiveFailures = 0;
    if (delayMs > 0) this.pollIn(delayMs);
    else this.poll();
  }

  /** A request that was sent still completes. */
  stopPolling(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  dispose(): void {
    this.stopPolling();
    this.request.cancel();
  }

  private poll(): void {
    this.pollIn(this.options.pollingIntervalMs);
    // The first request leaves while a view reads the rate; that view is not to depend on what the client reads.
    untracked(() => this.request.fetch());
  }

  private pollIn(delayMs: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.poll(), delayMs);
  }

  private async fetchRate(): Promise<number> {
    const rate = await this.options.fetchRate();
    if (!Number.isFinite(rate) || rate < 0) throw new Error(`${rate} is no conversion rate`);
    this.consecutiveFailures = 0;
    return rate;
  }

  private onFailure(error: unknown): void {
    if (error instanceof RequestCancelledError) return;
    const { from, to } = this.options;
    this.consecutiveFailures += 1;
    logger.warn('[ConversionRateStore] error on request', { from, to, error });
    if (!this.isHalted) return;

    const failedRetries = this.consecutiveFailures - MAX_CONVERSION_RATE_FETCH_ATTEMPTS;
    if (failedRetries === 0) {
      logger.warn('[ConversionRateStore] halting polling after consecutive failures', {
        from,
        to,
        count: this.consecutiveFailures,
      });
    }
    if (this.timer !== undefined) this.pollIn(haltedDelay(failedRetries + 1));
  }
}
