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
  private hasSpoken = false;

  constructor(line: Line) {
    this.line = line;
  }

  /** A new line is open. */
  start(): void {
    this.hasSpoken = false;
    this.wait();
  }

  readonly stop = (): void => clearTimeout(this.timer);

  /** Any frame is a sign of life. */
  hear(): void {
    this.hasSpoken = true;
    this.heardAt = performance.now();
  }

  /** Does not wait for a silence, for the line may have died while the app was away. */
  readonly ask = (): void => {
    this.stop();
    const askedAt = performance.now();
    this.line.ask();
    this.timer = setTimeout(() => {
      // A connector might never answer guests, and their lines would be replaced again and again.
      if (this.heardAt < askedAt && this.hasSpoken) this.line.replace();
      else this.wait();
    }, ANSWER_MS);
  };

  private wait(): void {
    this.heardAt = performance.now();
    this.timer = setTimeout(this.look, SILENCE_MS);
  }

  private readonly look = (): void => {
    const rest = this.heardAt + SILENCE_MS - performance.now();
    if (rest > 0) this.timer = setTimeout(this.look, rest);
    else this.ask();
  };
}
