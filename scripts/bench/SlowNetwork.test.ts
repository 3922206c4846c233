/*
 * Asks one server twice at the same moment over a single slow line, then checks the total time and
 * the bytes that came back. The server answers only after the question arrives, so the way up
 * counts as well as the way down.
 */
import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { type AddressInfo, connect, createServer } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { expect, it } from 'vitest';
import { SlowNetwork } from './SlowNetwork.ts';

it('connections share the bandwidth, pay the round trip and lose nothing', async () => {
  const answer = randomBytes(100_000);
  const server = createServer((socket) => socket.once('data', () => socket.end(answer)));
  await once(server.listen(0, '127.0.0.1'), 'listening');
  // 100,000 bytes are 800,000 bits, which fill this line for 100 ms.
  const network = new SlowNetwork({ bitsPerSecond: 8_000_000, roundTripMs: 100 });
  const { port } = new URL(await network.reach((server.address() as AddressInfo).port));
  const ask = () => {
    const socket = connect(Number(port), '127.0.0.1');
    socket.write('?');
    return buffer(socket);
  };

  const startedAt = performance.now();
  const answers = await Promise.all([ask(), ask()]);
  // 100 ms for each answer and 100 ms for the way, less what timers may be early.
  expect(performance.now() - startedAt).toBeGreaterThan(295);
  expect(answers.map((each) => each.equals(answer))).toEqual([true, true]);
  network.close();
  server.close();
});
