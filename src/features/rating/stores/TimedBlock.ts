import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { observedNow } from '#/state/secondClock';
import { warnOfFailure } from '#/state/warnOfFailure';
import { type RatingEventState, RatingEventType } from '../logic/RatingEvent';

type Options = { storage: PersistStorage<number>; reason: string; periodMs: number };

/** Keeps the app from asking for a rating for some time. Also over a restart. */
export class TimedBlock {
  private readonly blockedAt: PersistStore<number>;
  private readonly options: Options;

  constructor(options: Options) {
    this.options = options;
    this.blockedAt = new PersistStore({ storage: options.storage });
  }

  get state(): RatingEventState {
    const { value } = this.blockedAt;
    return value !== undefined && this.isWithinBlockPeriod(value)
      ? { type: RatingEventType.BLOCKED, reason: this.options.reason }
      : { type: RatingEventType.PENDING };
  }

  async retrieve(): Promise<void> {
    const since = await this.blockedAt.retrieve();
    if (since !== undefined && !this.isWithinBlockPeriod(since)) await this.blockedAt.set(undefined);
  }

  /** Anew from now on. */
  block(): void {
    this.blockedAt
      .set(Date.now())
      .catch(warnOfFailure(`[TimedBlock] The block "${this.options.reason}" could not be kept`));
  }

  private isWithinBlockPeriod(since: number): boolean {
    // One that was set while the clock was ahead may last a little longer, but not until then.
    return Math.abs(observedNow() - since) < this.options.periodMs;
  }
}
