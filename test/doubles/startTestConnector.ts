/*
 * Runs a real HTTP and WebSocket server on one local port, speaking binary protocol messages. A
 * message sent by HTTP is decoded, recorded and then given to the caller's answer function, while
 * one sent by socket is only recorded with its connection. A test talks back through that
 * connection's socket, with bytes from the pack functions.
 */
import { once } from 'node:events';
import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { onTestFinished } from 'vitest';
import { type WebSocket, WebSocketServer } from 'ws';
import {
  type MessageFns,
  type ProtoOrvoErrorCodes,
  ProtoOrvoErrorRes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';

type Answer = { status?: number; body: Uint8Array | string };

type Connection = { socket: WebSocket; token: string; query: URLSearchParams; received: ProtoOrvoMessage[] };

/**
 * Encodes twice: the message becomes the payload of the envelope. The compiler does not tie
 * payloadType to the codec, so the caller must pass two that belong together.
 */
export const pack = <Message>(
  payloadType: keyof typeof ProtoOrvoPayloadType,
  codec: MessageFns<Message>,
  message: Message,
  clientMsgId = '',
): Uint8Array =>
  ProtoOrvoMessage.encode({
    payloadType: ProtoOrvoPayloadType[payloadType],
    payload: codec.encode(message).finish(),
    clientMsgId,
  }).finish();

export const packError = (
  errorCode: ProtoOrvoErrorCodes,
  description: string,
  clientMsgId?: string,
): Uint8Array => pack('PAYLOAD_TYPE_ERROR_RES', ProtoOrvoErrorRes, { errorCode, description }, clientMsgId);

/**
 * For tests: a connector that says what the test tells it to say, and remembers what it was sent. Without an
 * answer a call stays open.
 */
export const startTestConnector = async ({
  port = 0,
  answer = () => undefined,
}: {
  /**
   * With 0 the system picks a free port, so several connectors can run at once.
   */
  port?: number;
  answer?: (message: ProtoOrvoMessage) => Answer | undefined;
} = {}) => {
  const calls: { message: ProtoOrvoMessage; headers: IncomingHttpHeaders }[] = [];
  const connections: Connection[] = [];

  const server = createServer(async (request, response) => {
    const message = ProtoOrvoMessage.decode(await buffer(request));
    // Recorded before the answer is asked for, so a call that stays open is seen too.
    calls.push({ message, headers: request.headers });
    const reply = answer(message);
    if (reply) response.writeHead(reply.status ?? 200).end(reply.body);
  });
  const sockets = new WebSocketServer({ server });
  sockets.on('connection', (socket, { url }) => {
    // The url of a request is only path and query, so it needs some base to be parsed.
    const query = new URL(url!, 'ws://localhost').searchParams;
    const connection: Connection = { socket, token: socket.protocol, query, received: [] };
    connections.push(connection);
    socket.on('message', (data: Buffer) => connection.received.push(ProtoOrvoMessage.decode(data)));
  });
  server.listen(port, '127.0.0.1');
  await once(server, 'listening');

  const close = () => {
    // Upgraded sockets are not reached by closeAllConnections and have to be ended one by one.
    for (const { socket } of connections) socket.terminate();
    server.closeAllConnections();
    server.close();
  };
  // Works only inside a running test, so the connector cannot be started at the top of a module.
  onTestFinished(close);
  const host = `127.0.0.1:${(server.address() as AddressInfo).port}`;
  return {
    url: `http://${host}/`,
    wsUrl: `ws://${host}/`,
    port: Number(host.split(':')[1]),
    calls,
    connections,
    close,
  };
};
