type Reporter = { reportAction: (name: string, durationMs: number) => Promise<unknown> };

/** Durations worth watching, such as that of the start. */
export class MetricsStore {
  private readonly reporter: Reporter;

  constructor({ reporter }: { reporter: Reporter }) {
    this.reporter = reporter;
  }

  reportAction(name: string, durationMs: number): Promise<unknown> {
    return this.reporter.reportAction(name, durationMs);
  }
}
