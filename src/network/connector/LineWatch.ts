/** So long a silence is unusual, and the other end is asked for a word. */
const SILENCE_MS = 10_000;
const ANSWER_MS = 5000;

type Line = {
  /** Sends something small that is answered. */
  readonly ask: () => void;
  readonly replace: () => void;
};

/** Tells a line that is quiet from one that is dead. Nobody else does: an engine may take it for open for hours. */
export class LineWatch {
  private readonly line: Line;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private heardAt = 0;
  /** Grows while no line answers or speaks by itself: a connector might never answer guests. */
  private patienceMs = SILENCE_MS;

  constructor(line: Line) {
    this.line = line;
  }

  /** The line has just opened, or answered. */
  start(): void {
    this.heardAt = performance.now();
    this.timer = setTimeout(this.look, this.patienceMs);
  }

  readonly stop = (): void => clearTimeout(this.timer);

  /** Any frame is a sign of life. */
  hear(): void {
    this.heardAt = performance.now();
  }

  /** Does not wait for a silence, for the line may have died while the app was away. */
  readonly ask = (): void => {
    this.stop();
    const askedAt = performance.now();
    this.line.ask();
    this.timer = setTimeout(() => {
      const isAnswered = this.heardAt >= askedAt;
      this.patienceMs = isAnswered ? SILENCE_MS : 2 * this.patienceMs;
      if (isAnswered) this.start();
      else this.line.replace();
    }, ANSWER_MS);
  };

  private readonly look = (): void => {
    const quietMs = performance.now() - this.heardAt;
    // Right after its opening a line only tells what it was asked for.
    if (quietMs < SILENCE_MS / 2) this.patienceMs = SILENCE_MS;
    const rest = this.patienceMs - quietMs;
    if (rest > 0) this.timer = setTimeout(this.look, rest);
    else this.ask();
  };
}
