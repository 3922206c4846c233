import { logger } from '#/logging/logger';

export type FlagValues = Readonly<Record<string, unknown>>;

/** For whom the service is to judge the flags. */
export type FlagContext = Readonly<Record<string, unknown>>;

type FlagClientOptions = {
  /** Without an address there is no service, and every question is answered at once with nothing. */
  address: string | undefined;
  refreshIntervalMs: number;
};

/**
 * The client of the flag service, which answers `latest` with one object from flag to value. Browsers then hear
 * of changes on `stream`; where there is no event source, the client asks again at each interval.
 */
export class FlagClient {
  private values: FlagValues = {};
  private query = '';
  private request: AbortController | undefined = undefined;
  private stream: EventSource | undefined = undefined;
  private timer: ReturnType<typeof setInterval> | undefined = undefined;
  private readonly listeners = new Set<() => void>();
  private readonly options: FlagClientOptions;

  constructor(options: FlagClientOptions) {
    this.options = options;
  }

  /** Fails when the service does. A call overtaken by the next one ends without a word. */
  async identify(context: FlagContext): Promise<void> {
    if (!this.options.address) return;
    this.close();
    this.query = `?context=${encodeURIComponent(JSON.stringify(context))}`;
    this.timer = setInterval(() => this.refresh(), this.options.refreshIntervalMs);
    await this.load();
  }

  allFlags(): FlagValues {
    return this.values;
  }

  /** Tells of every change of the flags, whole. */
  onChange(listener: () => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  close(): void {
    clearInterval(this.timer);
    this.request?.abort();
    this.stream?.close();
    this.stream = undefined;
  }

  /** Also brings back a stream that the browser has given up. */
  private async refresh(): Promise<void> {
    if (this.stream && this.stream.readyState !== this.stream.CLOSED) return;
    try {
      await this.load();
    } catch (error) {
      logger.warn('[FlagClient] The flags could not be refreshed', error);
    }
  }

  private async load(): Promise<void> {
    this.request?.abort();
    const request = new AbortController();
    this.request = request;
    try {
      const reply = await fetch(`${this.options.address}/latest${this.query}`, { signal: request.signal });
      if (!reply.ok) throw new Error(`The flag service answered ${reply.status}`);
      const values: unknown = await reply.json();
      if (request.signal.aborted) return;
      this.take(values);
      this.listen();
    } catch (error) {
      if (!request.signal.aborted) throw error;
    }
  }

  private listen(): void {
    if (typeof EventSource === 'undefined') return;
    this.stream = new EventSource(`${this.options.address}/stream${this.query}`);
    this.stream.onmessage = ({ data }) => {
      try {
        this.take(JSON.parse(data));
      } catch (error) {
        logger.warn('[FlagClient] An unreadable change was left out', error);
      }
    };
  }

  private take(values: unknown): void {
    if (typeof values !== 'object' || values === null || Array.isArray(values)) {
      throw new Error('The flag service sent no object');
    }
    if (JSON.stringify(values) === JSON.stringify(this.values)) return;
    this.values = values as FlagValues;
    for (const listener of this.listeners) listener();
  }
}
