import { logger } from '#/logging/logger';

const BATCH_SIZE = 100;
const MAXIMUM_QUEUE_LENGTH = 1000;
const MAXIMUM_WAIT_MS = 60_000;
const TIMEOUT_MS = 10_000;

export type AnalyticsMessage = Readonly<Record<string, unknown>>;

type BatcherOptions = {
  endpoint: string;
  writeKey: string;
  intervalMs: number;
  /** Called with all that is unsent after a failure, and with nothing once it is sent after all. */
  onUnsentChange: (unsent: readonly AnalyticsMessage[]) => void;
};

/** Sends messages in batches, a moment after the first, and again later when the service cannot be reached. */
export class AnalyticsBatcher {
  private queue: AnalyticsMessage[] = [];
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private sending: Promise<void> | undefined = undefined;
  private failures = 0;
  private isRemembered = false;
  private readonly options: BatcherOptions;

  constructor(options: BatcherOptions) {
    this.options = options;
  }

  add(...messages: AnalyticsMessage[]): void {
    this.queue.push(...messages);
    // The newest say most about what the user is doing.
    if (this.queue.length > MAXIMUM_QUEUE_LENGTH) this.queue = this.queue.slice(-MAXIMUM_QUEUE_LENGTH);
    if (this.queue.length > 0) this.schedule();
  }

  /** Takes up what an earlier start left unsent. */
  resume(unsent: readonly AnalyticsMessage[]): void {
    this.isRemembered = true;
    this.add(...unsent);
  }

  /** Ends when everything is sent or the service has failed. */
  flush(): Promise<void> {
    this.stop();
    this.sending ??= this.sendAll().finally(() => {
      this.sending = undefined;
    });
    return this.sending;
  }

  stop(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  private schedule(): void {
    const wait = Math.min(this.options.intervalMs * 2 ** this.failures, MAXIMUM_WAIT_MS);
    this.timer ??= setTimeout(() => this.flush(), wait);
  }

  private async sendAll(): Promise<void> {
    while (this.queue.length > 0) {
      const batch = this.queue.slice(0, BATCH_SIZE);
      if (!(await this.send(batch))) {
        this.failures += 1;
        this.isRemembered = true;
        this.options.onUnsentChange(this.queue);
        this.schedule();
        return;
      }
      this.queue = this.queue.filter((message) => !batch.includes(message));
    }
    if (this.isRemembered) this.options.onUnsentChange([]);
    this.isRemembered = false;
    this.failures = 0;
  }

  /** Whether the service is done with the batch. One that it refuses would be refused again. */
  private async send(batch: readonly AnalyticsMessage[]): Promise<boolean> {
    const { endpoint, writeKey } = this.options;
    const controller = new AbortController();
    const timeout = setTimeout(() => controller.abort(), TIMEOUT_MS);
    try {
      const reply = await fetch(endpoint, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ batch, writeKey, sentAt: new Date().toISOString() }),
        signal: controller.signal,
      });
      if (reply.ok) return true;
      logger.warn(`[AnalyticsBatcher] The analytics service answered ${reply.status}`);
      return reply.status < 500 && reply.status !== 429;
    } catch {
      // Nothing to say: the app is offline, or the network keeps such requests out.
      return false;
    } finally {
      clearTimeout(timeout);
    }
  }
}
