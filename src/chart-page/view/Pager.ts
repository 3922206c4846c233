import type { Channel } from '../openChannel';
import type { ViewChange, Viewport } from './Viewport';

/** A zoom is over when it has rested this long. It is also time enough for `candlesLoaded` to go out first. */
const REST_MS = 150;
/** The app drops a request without a word while it loads something else, and does not answer one that fails. */
const PATIENCE_MS = 5000;
/** Older bars are asked for this share of the view ahead, so that they are there when the user is. */
const LEAD = 0.25;
/** Who has gone this share of the view away from the edge and comes back need not wait for another try. */
const AWAY = 0.5;
/** So many answers in a row may bring no older bar before the page waits for the user to move. */
const MOST_IN_VAIN = 3;

type View = Pick<Viewport, 'barsInView' | 'barsBefore'>;

/** Asks the app for older bars, one page at a time, and tells it of the zoom. */
export class Pager {
  hasMoreData = false;

  private askedAt?: number;
  private answersInVain = 0;
  private hasZoomed = false;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly view: View;
  private readonly send: Channel['send'];

  constructor(view: View, send: Channel['send']) {
    this.view = view;
    this.send = send;
  }

  onViewChange(change: ViewChange): void {
    if (change === 'zoom') {
      this.hasZoomed = true;
      this.checkLater();
    } else if (change === 'pan' && this.timer === undefined) {
      this.check();
    }
  }

  /** The user may still be at the edge, or the bars may not fill the view. */
  onAnswer(hasOlderBars: boolean): void {
    this.answersInVain = hasOlderBars ? 0 : this.answersInVain + 1;
    if (this.answersInVain >= MOST_IN_VAIN) return;
    this.askedAt = undefined;
    this.checkLater();
  }

  checkLater(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.timer = undefined;
      this.check();
    }, REST_MS);
  }

  private check(): void {
    const { hasZoomed } = this;
    const { barsInView, barsBefore } = this.view;
    this.hasZoomed = false;
    if (barsInView === 0) return;
    if (hasZoomed) this.send({ zoomLevelChanged: { maxCandles: Math.ceil(barsInView) } });

    if (barsBefore > barsInView * AWAY) this.askedAt = undefined;
    const isWaiting = this.askedAt !== undefined && Date.now() - this.askedAt < PATIENCE_MS;
    if (!this.hasMoreData || isWaiting || barsBefore > barsInView * LEAD) return;
    this.askedAt = Date.now();
    if (hasZoomed && barsBefore < 0)
      this.send({ zoomEnded: { minCandles: Math.ceil(barsInView - barsBefore) } });
    else this.send({ scrollEnded: true });
  }
}
