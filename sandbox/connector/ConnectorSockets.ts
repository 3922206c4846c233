/*
 * Accepts WebSocket upgrades and answers the protocol messages that arrive on them. Each accepted
 * socket gets an outbox, a price stream and account streams of its own, which send through one
 * push function. An incoming frame is decoded as an envelope, its payload type picks a handler
 * from a table, and the handler works on that connection alone; whatever it throws goes back as an
 * error frame. Faults in force can refuse or delay an upgrade.
 */
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import {
  ProtoOrvoAccountEventsSubscribeReq,
  ProtoOrvoAccountEventsUnsubscribeReq,
  ProtoOrvoAccountMetricsSubscribeReq,
  ProtoOrvoAccountMetricsUnsubscribeReq,
  ProtoOrvoOrderEventsSubscribeReq,
  ProtoOrvoOrderEventsUnsubscribeReq,
  ProtoOrvoPortfolioChangeSubscribeReq,
  ProtoOrvoPortfolioChangeUnsubscribeReq,
} from '../../src/protocol/generated/account-events.ts';
import {
  type MessageFns,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '../../src/protocol/generated/envelope.ts';
import {
  ProtoOrvoMarketDataSubscribeReq,
  ProtoOrvoMarketDataUnsubscribeReq,
} from '../../src/protocol/generated/market-data.ts';
import { ProtoOrvoTokenUpdateReq, ProtoOrvoTokenUpdateRes } from '../../src/protocol/generated/session.ts';
import type { Desk } from '../desk/Desk.ts';
import type { Stream } from '../desk/Feed.ts';
import type { Faults } from '../Faults.ts';
import type { People } from '../people/People.ts';
import { readToken } from '../people/tokens.ts';
import type { World } from '../world/World.ts';
import { AccountStreams } from './AccountStreams.ts';
import { ConnectorError, envelope, errorEnvelope, type PayloadName, readPayload } from './envelope.ts';
import { Outbox } from './Outbox.ts';
import { PriceStream } from './PriceStream.ts';

/** For guests, and for those who have an account. */
const PATHS = ['/ws', '/connector/ws/'];

/**
 * What a handler may touch. Replies go through push and so keep their place in the outbox.
 */
type Connection = {
  world: World;
  prices: PriceStream;
  accounts: AccountStreams;
  push: (frame: Uint8Array) => void;
  outbox: Outbox;
};

type Handler = (payload: Uint8Array, connection: Connection, clientMsgId: string) => void;

/**
 * Makes a table entry whose handler gets the decoded message. Decoding happens inside the handler,
 * so a payload that cannot be read is reported like any other error.
 */
const on = <Message>(
  name: PayloadName,
  codec: MessageFns<Message>,
  handle: (message: Message, connection: Connection, clientMsgId: string) => void,
): readonly [ProtoOrvoPayloadType, Handler] => [
  ProtoOrvoPayloadType[name],
  (payload, connection, clientMsgId) => handle(readPayload(codec, payload), connection, clientMsgId),
];

type AccountRequest = readonly [PayloadName, MessageFns<{ accountId: string }>];

/**
 * A pair of entries, to start and to end one stream. They differ only in payload name and codec,
 * since both requests carry an account id.
 */
const follow = (stream: Stream, subscribe: AccountRequest, unsubscribe: AccountRequest) => [
  on(...subscribe, ({ accountId }, { accounts }) => accounts.subscribe(stream, accountId)),
  on(...unsubscribe, ({ accountId }, { accounts }) => accounts.unsubscribe(stream, accountId)),
];

/**
 * A payload type without an entry here is answered as unsupported. Unsubscribing from everything
 * is a bare pair, as its payload is not read.
 */
const handlers = new Map<ProtoOrvoPayloadType, Handler>([
  on(
    'PAYLOAD_TYPE_MARKET_DATA_SUBSCRIBE_REQ',
    ProtoOrvoMarketDataSubscribeReq,
    ({ accountId, symbol }, { world, prices }) => {
      // Names that the world does not know drop out here, as the empty list adds nothing.
      const known = symbol.flatMap((name) => world.find(name) ?? []);
      // The known ones are subscribed before the error is thrown. Of two names with one unknown,
      // the first still streams and the client is told about the second.
      prices.subscribe(accountId, known);
      if (known.length === symbol.length) return;
      const unknown = symbol.filter((name) => !world.find(name));
      throw new ConnectorError('ERROR_CODES_NOT_FOUND', `No instrument ${unknown.join(', ')}`);
    },
  ),
  on(
    'PAYLOAD_TYPE_MARKET_DATA_UNSUBSCRIBE_REQ',
    ProtoOrvoMarketDataUnsubscribeReq,
    ({ accountId, symbol }, { prices }) => prices.unsubscribe(accountId, symbol),
  ),
  [ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA_UNSUBSCRIBE_ALL_REQ, (_, { prices }) => prices.stop()],
  on('PAYLOAD_TYPE_TOKEN_UPDATE_REQ', ProtoOrvoTokenUpdateReq, (_, { push }, clientMsgId) =>
    push(envelope('PAYLOAD_TYPE_TOKEN_UPDATE_RES', ProtoOrvoTokenUpdateRes, {}, clientMsgId)),
  ),
  ...follow(
    'portfolio',
    ['PAYLOAD_TYPE_PORTFOLIO_EVENTS_SUBSCRIBE_REQ', ProtoOrvoPortfolioChangeSubscribeReq],
    ['PAYLOAD_TYPE_PORTFOLIO_EVENTS_UNSUBSCRIBE_REQ', ProtoOrvoPortfolioChangeUnsubscribeReq],
  ),
  ...follow(
    'metrics',
    ['PAYLOAD_TYPE_ACCOUNT_METRICS_SUBSCRIBE_REQ', ProtoOrvoAccountMetricsSubscribeReq],
    ['PAYLOAD_TYPE_ACCOUNT_METRICS_UNSUBSCRIBE_REQ', ProtoOrvoAccountMetricsUnsubscribeReq],
  ),
  ...follow(
    'accountEvents',
    ['PAYLOAD_TYPE_ACCOUNT_EVENTS_SUBSCRIBE_REQ', ProtoOrvoAccountEventsSubscribeReq],
    ['PAYLOAD_TYPE_ACCOUNT_EVENTS_UNSUBSCRIBE_REQ', ProtoOrvoAccountEventsUnsubscribeReq],
  ),
  ...follow(
    'orderEvents',
    ['PAYLOAD_TYPE_ACCOUNT_ORDER_EVENTS_SUBSCRIBE_REQ', ProtoOrvoOrderEventsSubscribeReq],
    ['PAYLOAD_TYPE_ACCOUNT_ORDER_EVENTS_UNSUBSCRIBE_REQ', ProtoOrvoOrderEventsUnsubscribeReq],
  ),
]);

/** The connector's side of every open WebSocket. */
export class ConnectorSockets {
  private readonly world: World;
  private readonly faults: Faults;
  private readonly people: People;
  private readonly desk: Desk;
  // Takes the token, which clients send as their sub-protocol, by repeating it: browsers insist on that.
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: 1_000_000 });
  /**
   * Holds a socket from its acceptance until its close event. The lists, prices and faults below
   * reach exactly these.
   */
  private readonly connections = new Map<WebSocket, Connection>();

  constructor({ world, faults, people, desk }: { world: World; faults: Faults; people: People; desk: Desk }) {
    this.world = world;
    this.faults = faults;
    this.people = people;
    this.desk = desk;
  }

  /** Instrument names, one list for each connection. */
  get subscriptions(): string[][] {
    return [...this.connections.values()].map(({ prices }) => prices.names);
  }

  /** What is followed of which account, one list for each connection. */
  get accountSubscriptions(): string[][] {
    // In the same order as the instrument lists, so equal positions mean the same connection.
    return [...this.connections.values()].map(({ accounts }) => accounts.names);
  }

  /** Takes over an HTTP connection whose client asks for a WebSocket. */
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const refusal = this.findRefusal(request);
    // Node throws an error event that nobody listens to, which would end the process. A client may
    // break off while a late upgrade still waits.
    socket.on('error', () => socket.destroy());
    if (refusal) {
      // There is no response object for an upgrade, so the status line is written by hand. The
      // empty line ends the headers.
      socket.end(`HTTP/1.1 ${refusal}\r\nConnection: close\r\n\r\n`);
      return;
    }
    const open = () =>
      this.server.handleUpgrade(request, socket, head, (webSocket) => this.accept(webSocket));
    // Read once for each request. Without a delay the upgrade happens in this same call.
    const { lateSocketsMs } = this.faults.inForce;
    if (lateSocketsMs) setTimeout(open, lateSocketsMs);
    else open();
  }

  sendPrices(): void {
    for (const { prices } of this.connections.values()) prices.hurry();
  }

  /**
   * Goes straight to the socket, past the outbox, so neither a delay nor a stall holds it back.
   */
  sendGarbage(): void {
    for (const socket of this.connections.keys()) socket.send(Uint8Array.of(0xff, 0x13, 0x37, 0xff));
  }

  /** Ends every connection without a closing handshake, as a lost network does. */
  drop(): void {
    // The close listener of each socket then stops its streams and takes it out of the map.
    for (const socket of this.connections.keys()) socket.terminate();
  }

  /** Leaves every connection open and says nothing more on it. */
  stall(): void {
    // Messages that come in are still handled, but the outbox discards the answers.
    for (const { outbox } of this.connections.values()) outbox.stall();
  }

  close(): void {
    this.drop();
    this.server.close();
  }

  /**
   * The status line of the first reason that applies, or undefined to let the client in. An
   * unknown path counts before a fault, and a fault before the token.
   */
  private findRefusal({ url, headers }: IncomingMessage): string | undefined {
    // The query does not count: "/ws?a=1" is "/ws".
    if (!PATHS.includes(url?.split('?')[0] ?? '')) return '404 Not Found';
    if (this.faults.inForce.refuseSockets) return '503 Service Unavailable';
    const token = headers['sec-websocket-protocol'];
    // No token at all means a guest. One that was sent but cannot be read as an access token is
    // refused, rather than taken for a guest.
    return token && !readToken(token, 'access') ? '401 Unauthorized' : undefined;
  }

  private accept(socket: WebSocket): void {
    const outbox = new Outbox(socket, this.faults);
    const push = (frame: Uint8Array) => outbox.send(frame);
    // The sub-protocol agreed on in the handshake is the token. For a guest it is empty, and the
    // connection may go without a person.
    const person = this.people.findByAuthorization(socket.protocol);
    const connection = {
      world: this.world,
      prices: new PriceStream(this.world, this.faults, push),
      accounts: new AccountStreams(this.desk, { person, faults: this.faults, push }),
      push,
      outbox,
    };
    this.connections.set(socket, connection);
    // Without this the price timer and the desk's watches would go on for a socket that is gone.
    socket.on('close', () => {
      connection.prices.stop();
      connection.accounts.stop();
      outbox.stop();
      this.connections.delete(socket);
    });
    socket.on('error', (error) => console.warn(`A client broke its connection: ${error.message}`));
    socket.on('message', (data: Buffer) => {
      // Declared outside the try so that the error frame can name the request. It stays empty if
      // the envelope itself cannot be read.
      let clientMsgId = '';
      try {
        const message = readPayload(ProtoOrvoMessage, data);
        clientMsgId = message.clientMsgId;
        const handle = handlers.get(message.payloadType);
        if (!handle) {
          throw new ConnectorError(
            'ERROR_CODES_UNSUPPORTED_PAYLOAD',
            `Unsupported payload type ${message.payloadType}`,
          );
        }
        handle(message.payload, connection, clientMsgId);
      } catch (error) {
        // The connection stays open after an error, and the next message is handled as usual.
        push(errorEnvelope(error, clientMsgId));
      }
    });
  }
}
