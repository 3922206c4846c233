/** How long to wait after so many failures in a row, counted from one. */
export type BackoffDelay = (failures: number) => number;

export const doublingDelay =
  (firstMs: number, longestMs: number): BackoffDelay =>
  (failures) =>
    Math.min(firstMs * 2 ** (failures - 1), longestMs);

/** Spread a little, or all phones would come back to a server at the same moment. */
const usualDelay: BackoffDelay = (failures) =>
  doublingDelay(1000, 30_000)(failures) * (1 - Math.random() / 4);

/** The one timer of something that is tried again, later after each failure. */
export class Backoff {
  private readonly delay: BackoffDelay;
  private failures = 0;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor(delay = usualDelay) {
    this.delay = delay;
  }

  /** Counts a failure. An attempt that was waiting is replaced. */
  schedule(attempt: () => unknown): void {
    this.cancel();
    this.failures += 1;
    this.timer = setTimeout(attempt, this.delay(this.failures));
  }

  /** Drops the waiting attempt. The failures still count. */
  readonly cancel = (): void => clearTimeout(this.timer);

  /** Drops the waiting attempt, and the next wait is the shortest again. */
  readonly reset = (): void => {
    this.cancel();
    this.failures = 0;
  };
}
