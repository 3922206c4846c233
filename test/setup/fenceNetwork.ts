/*
 * Replaces `Socket.prototype.connect`, so that a connection to a port out of bounds is noted and
 * destroyed instead of opened. After each test the noted targets are thrown as one error and
 * forgotten, and the end of the file puts the real method back.
 */
import { Socket, type TcpNetConnectOpts } from 'node:net';
import { afterAll, afterEach } from 'vitest';
import { isOutOfBounds } from '../isOutOfBounds.ts';

const refused = new Set<string>();
const { connect } = Socket.prototype;

// `fetch`, WebSockets and the views' document all connect through this.
Socket.prototype.connect = function (this: Socket, ...given: unknown[]) {
  // `net.connect` passes its arguments on as one array, hence the flattening.
  const [first, second] = given.flat();
  const target = typeof first === 'object' ? first : { port: first, host: second };
  const { port, host } = target as TcpNetConnectOpts;
  const name = typeof host === 'string' ? host : 'localhost';
  // The path of a local socket gives no number as port and passes.
  if (!Number(port) || !isOutOfBounds(name, Number(port))) return Reflect.apply(connect, this, given);
  refused.add(`${name}:${port}`);
  process.nextTick(() => this.destroy(new Error(`Tests may not connect to ${name}:${port}`)));
  return this;
};

/** The app swallows a failed connection, so the test is failed from here. */
const failIfRefused = () => {
  const targets = [...refused].join(', ');
  refused.clear();
  if (!targets) return;
  throw new Error(
    `The test tried to connect to ${targets}. Start a sandbox and use \`pointAppAt(sandbox)\`, or stub the call.`,
  );
};

afterEach(failIfRefused);
afterAll(() => {
  Socket.prototype.connect = connect;
  failIfRefused();
});
