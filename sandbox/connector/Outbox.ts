import type { WebSocket } from 'ws';
import type { Faults } from '../Faults.ts';

/** The frames of one socket on their way out. However late one is, none overtakes it. */
export class Outbox {
  private readonly socket: WebSocket;
  private readonly faults: Faults;
  private readonly waiting: { frame: Uint8Array; due: number }[] = [];
  private timer: NodeJS.Timeout | undefined = undefined;
  private isStalled = false;

  constructor(socket: WebSocket, faults: Faults) {
    this.socket = socket;
    this.faults = faults;
  }

  send(frame: Uint8Array): void {
    const { silence, latePushMs = 0, doublePush } = this.faults.inForce;
    if (silence || this.isStalled) return;
    const entry = { frame, due: performance.now() + latePushMs };
    this.waiting.push(...(doublePush ? [entry, entry] : [entry]));
    if (!this.timer) this.flush();
  }

  /** For good. The other end is not told. */
  stall(): void {
    this.stop();
    this.isStalled = true;
  }

  stop(): void {
    clearTimeout(this.timer);
    this.waiting.length = 0;
  }

  private flush(): void {
    const now = performance.now();
    while (this.waiting[0] && this.waiting[0].due <= now) this.socket.send(this.waiting.shift()!.frame);
    const [next] = this.waiting;
    this.timer = next && setTimeout(() => this.flush(), next.due - now);
  }
}
