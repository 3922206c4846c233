import { observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { observedNow } from '#/state/secondClock';

const TOLERANCE_MS = 2000;
const PAUSE_MS = 10_000;

/**
 * The time by the connector, whose clock stamps the prices. That of the device serves until a new price disagrees
 * with it. Then either the price is late or the device is wrong, and only the connector can tell which.
 */
export class ConnectorClock {
  private readonly offsetMs = observable.box(0);
  private readonly fetchTime: () => Promise<number>;
  private askedAt = Number.NEGATIVE_INFINITY;

  constructor(fetchTime: () => Promise<number>) {
    this.fetchTime = fetchTime;
  }

  /** Whoever observes it is told again every second. */
  readonly now = (): number => observedNow() + this.offsetMs.get();

  /** Takes the time of a price that has just been made. */
  compare(time: string): void {
    const isOff = Math.abs(this.now() - Date.parse(time)) > TOLERANCE_MS;
    if (isOff && performance.now() - this.askedAt >= PAUSE_MS) void this.synchronize();
  }

  private async synchronize(): Promise<void> {
    const askedAt = performance.now();
    this.askedAt = askedAt;
    try {
      const time = await this.fetchTime();
      const wayBackMs = (performance.now() - askedAt) / 2;
      // A slow answer says little about the present, and one without a time nothing.
      if (wayBackMs > TOLERANCE_MS || !(time > 0)) return;
      runInAction(() => this.offsetMs.set(time + wayBackMs - Date.now()));
    } catch (error) {
      logger.warn("[ConnectorClock] The connector's time could not be read", error);
    }
  }
}
