import { type AddressInfo, connect, createServer, type Server, type Socket } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

type Means = { bitsPerSecond: number; roundTripMs: number };

/** Small enough for connections to take turns, and for a script to arrive bit by bit. */
const PIECE_BYTES = 4096;

/** One direction of the line. Its connections share it and take turns. */
class Direction {
  private readonly means: Means;
  private readonly waiting = new Map<Socket, (Buffer | 'end')[]>();
  private freeAt = 0;
  private delivered = Promise.resolve();

  constructor(means: Means) {
    this.means = means;
  }

  carry(from: Socket, to: Socket): void {
    from.on('data', (data: Buffer) => {
      for (let at = 0; at < data.length; at += PIECE_BYTES) this.add(to, data.subarray(at, at + PIECE_BYTES));
    });
    from.on('close', () => this.add(to, 'end'));
    // Its close follows.
    from.on('error', () => {});
  }

  private add(to: Socket, piece: Buffer | 'end'): void {
    const isIdle = this.waiting.size === 0;
    this.waiting.set(to, [...(this.waiting.get(to) ?? []), piece]);
    if (!isIdle) return;
    this.freeAt = Math.max(this.freeAt, performance.now());
    setImmediate(() => this.send());
  }

  /** Goes by the line's own clock, so that a late timer costs no bandwidth. */
  private send(): void {
    for (const [to, [piece, ...rest]] of this.waiting) {
      const busyMs = this.freeAt - performance.now();
      if (busyMs > 0) {
        setTimeout(() => this.send(), busyMs);
        return;
      }
      this.waiting.delete(to);
      if (rest.length > 0) this.waiting.set(to, rest);
      if (piece !== 'end') this.freeAt += (piece!.length * 8 * 1000) / this.means.bitsPerSecond;
      this.deliver(to, piece!, this.freeAt + this.means.roundTripMs / 2);
    }
  }

  private deliver(to: Socket, piece: Buffer | 'end', at: number): void {
    this.delivered = this.delivered.then(async () => {
      const remainingMs = at - performance.now();
      if (remainingMs > 0) await wait(remainingMs);
      if (piece === 'end') to.end();
      else to.write(piece);
    });
  }
}

/**
 * A slow line between a browser and servers on this machine. It works on the bytes of each connection, so that
 * sockets and the browser's own questions before a request pay as much as everything else.
 */
export class SlowNetwork {
  private readonly up: Direction;
  private readonly down: Direction;
  private readonly entrances: Server[] = [];

  constructor(means: Means) {
    this.up = new Direction(means);
    this.down = new Direction(means);
  }

  /** The address at which the server on a port is reached over this line. */
  async reach(port: number): Promise<string> {
    const entrance = createServer({ noDelay: true }, (client) => {
      const server = connect({ port, host: '127.0.0.1', noDelay: true });
      this.up.carry(client, server);
      this.down.carry(server, client);
    });
    this.entrances.push(entrance);
    await new Promise<void>((resolve) => entrance.listen(0, '127.0.0.1', resolve));
    return `http://localhost:${(entrance.address() as AddressInfo).port}`;
  }

  close(): void {
    for (const entrance of this.entrances) entrance.close();
  }
}
