/** In this time the speed falls to about a third. */
const FADE_MS = 325;
/** The speed at which the finger left is taken over this time. */
const LOOK_BACK_MS = 100;
/** Pixels a millisecond. */
const SPEED = { start: 0.25, stop: 0.02, most: 6 };

/** Lets a pan run on after the finger has left. */
export class Glide {
  private trail: { x: number; time: number }[] = [];
  private frame = 0;
  private readonly panBy: (pixels: number) => boolean;

  constructor(panBy: (pixels: number) => boolean) {
    this.panBy = panBy;
  }

  follow(x: number, time: number): void {
    this.trail = [...this.trail.filter((point) => time - point.time <= LOOK_BACK_MS), { x, time }];
  }

  release(x: number, time: number): void {
    this.follow(x, time);
    const first = this.trail[0]!;
    const measured = time > first.time ? (x - first.x) / (time - first.time) : 0;
    if (Math.abs(measured) < SPEED.start) return;
    let speed = Math.sign(measured) * Math.min(Math.abs(measured), SPEED.most);
    let before: number | undefined;
    const step = (now: number) => {
      const fade = Math.exp(-(now - (before ?? now - 16)) / FADE_MS);
      const hasMoved = this.panBy(speed * FADE_MS * (1 - fade));
      speed *= fade;
      before = now;
      if (hasMoved && Math.abs(speed) > SPEED.stop) this.frame = requestAnimationFrame(step);
    };
    this.frame = requestAnimationFrame(step);
  }

  stop(): void {
    cancelAnimationFrame(this.frame);
    this.trail = [];
  }
}
