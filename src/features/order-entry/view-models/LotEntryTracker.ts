/** Reports a size once the user has come to rest, so that a row of steps or a drag is one event. */
export class LotEntryTracker<Origin> {
  private static readonly REST_MS = 1000;

  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly report: (origin: Origin) => void;

  constructor(report: (origin: Origin) => void) {
    this.report = report;
  }

  readonly onEntry = (origin: Origin): void => {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.report(origin), LotEntryTracker.REST_MS);
  };

  readonly cancel = (): void => clearTimeout(this.timer);
}
