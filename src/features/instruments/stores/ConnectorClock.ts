import { reaction, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { connectorLead, connectorNow, connectorTime } from '#/network/connector/connectorTime';
import { wsState } from '#/network/connector/wsState';
import { Backoff, doublingDelay } from '#/state/Backoff';
import { InitializerStore } from '#/state/InitializerStore';

const TOLERANCE_MS = 2000;
const PAUSE_MS = 10_000;

/**
 * Keeps `connectorNow` right. The device's clock serves until a new price disagrees with it. Then either the price is
 * late or the device is wrong, and only the connector can tell which. It is also asked where no new price has
 * confirmed the time soon after the line was opened, as while the markets are closed.
 */
export class ConnectorClock {
  private readonly fetchTime: () => Promise<number>;
  private askedAt = Number.NEGATIVE_INFINITY;
  private isConfirmed = false;

  constructor(fetchTime: () => Promise<number>) {
    this.fetchTime = fetchTime;
  }

  readonly initializer = new InitializerStore(
    ({ signal }) => {
      const backoff = new Backoff(doublingDelay(3000, 60_000));
      const confirm = async () => {
        if (!this.isConfirmed) await this.synchronize();
        if (!this.isConfirmed && !signal.aborted) backoff.schedule(confirm);
      };
      const onLine = (isConnected: boolean) => {
        backoff.reset();
        // The device's clock may have been set while the app was away.
        this.isConfirmed = false;
        if (isConnected) backoff.schedule(confirm);
      };
      return [reaction(() => wsState.isConnected, onLine, { fireImmediately: true }), backoff.reset];
    },
    { name: 'ConnectorClock' },
  );

  /** Takes the time of a price that has just been made. */
  compare(time: string): void {
    this.isConfirmed = Math.abs(connectorNow() - Date.parse(time)) <= TOLERANCE_MS;
    connectorTime.isConfirmed ||= this.isConfirmed;
    if (!this.isConfirmed && performance.now() - this.askedAt >= PAUSE_MS) void this.synchronize();
  }

  private async synchronize(): Promise<void> {
    const askedAt = performance.now();
    this.askedAt = askedAt;
    try {
      const time = await this.fetchTime();
      const wayBackMs = (performance.now() - askedAt) / 2;
      // A slow answer says little about the present, and one without a time nothing.
      if (wayBackMs > TOLERANCE_MS || !(time > 0)) return;
      runInAction(() => connectorLead.set(time + wayBackMs - Date.now()));
      this.isConfirmed = true;
    } catch (error) {
      logger.warn("[ConnectorClock] The connector's time could not be read", error);
    }
  }
}
