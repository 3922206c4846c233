/*
 * Carries requests over `fetch` and sockets over `ws`, and reports what comes of them to the app's
 * engine. Nothing is told on the spot: each report goes through `after(0, …)` and looks the engine
 * up with `findEngine` when it runs. `device.isOnline` is read when a request or a connection
 * begins.
 */
import { WebSocket } from 'ws';
import type { Engine, Host } from './Host.ts';
import type { Props } from './View.ts';

type Surroundings = Pick<Host, 'device' | 'after'> & { findEngine(): Engine };

const NO_NETWORK = 'The Internet connection appears to be offline.';

/** The phone's way to the network: requests and sockets, as React Native's native side makes them. */
export const createNetwork = ({ device, after, findEngine }: Surroundings) => {
  const sockets = new Map<number, WebSocket>();

  const request: Host['request'] = ({ method, url, headers, body }, listener) => {
    const controller = new AbortController();
    // The signal is checked when the report runs, not when it is queued. So an abort also silences
    // parts already waiting, and the error that `fetch` itself throws because of the abort.
    const tell = (run: () => void) => after(0, () => !controller.signal.aborted && findEngine().guard(run));
    const send = async () => {
      if (!device.isOnline) throw new Error(NO_NETWORK);
      const answer = await fetch(url, {
        method,
        headers: { ...headers },
        body: typeof body === 'string' ? body : body && Buffer.from(body),
        signal: controller.signal,
      });
      const { status, statusText } = answer;
      tell(() => listener.onHead({ status, statusText, url: answer.url, headers: [...answer.headers] }));
      if (answer.body) for await (const part of answer.body) tell(() => listener.onPart(part));
      tell(() => listener.onEnd());
    };
    // Being offline, a failed `fetch` and a body that breaks off all end here. `onEnd` with a
    // message means failure, and it may follow `onHead` and some parts.
    send().catch((error: Error) => tell(() => listener.onEnd(error.message)));
    return () => controller.abort();
  };

  const connect = (id: number, url: string, protocols: readonly string[], headers: Props) => {
    const tell = (event: string, more: object) =>
      after(0, () => findEngine().emit(`websocket${event}`, { id, ...more }));
    // No socket is stored here, so a later `send` or `close` with this id does nothing.
    if (!device.isOnline) return void tell('Failed', { message: NO_NETWORK });
    const socket = new WebSocket(url, [...protocols], { headers: { ...headers } as Record<string, string> });
    sockets.set(id, socket);
    socket.on('open', () => tell('Open', { protocol: socket.protocol }));
    socket.on('message', (data: Buffer, isBinary) =>
      tell('Message', {
        type: isBinary ? 'binary' : 'text',
        data: data.toString(isBinary ? 'base64' : 'utf8'),
      }),
    );
    // `ws` emits `close` after an error, so the entry in `sockets` is removed there.
    socket.on('error', (error) => tell('Failed', { message: error.message }));
    socket.on('close', (code, reason) => {
      sockets.delete(id);
      tell('Closed', { code, reason: String(reason), clean: true });
    });
  };

  return {
    request,
    sockets: {
      connect,
      send: (id: number, data: string | Uint8Array) =>
        sockets.get(id)?.send(typeof data === 'string' ? data : Buffer.from(data)),
      close: (id: number, code: number, reason: string) => sockets.get(id)?.close(code || 1000, reason),
    },
    /** The app has ended, or the network has gone. */
    cut: () => {
      for (const socket of sockets.values()) socket.terminate();
    },
  };
};
