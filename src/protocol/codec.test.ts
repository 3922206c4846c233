/*
 * Holds the generated codecs to fixed bytes and fixed JSON, so that a changed field number, wire
 * type or default shows up. Tables build messages with `create` and check them in both directions.
 * The tests further down feed hand-made bytes to the decoders: unknown fields, numbers at the edge
 * of the exact range, frames cut short and garbage. No test depends on another.
 */
import { expect, test } from 'vitest';
import { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import { ProtoOrvoUserRes } from '#/protocol/generated/accounts';
import { ProtoOrvoCancelAlertReq, ProtoOrvoCreateAlertReq } from '#/protocol/generated/alerts';
import {
  type MessageFns,
  ProtoOrvoErrorRes,
  ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';
import { ProtoOrvoOrderHistoryReq, ProtoOrvoOrderHistoryRes } from '#/protocol/generated/history';
import { ProtoOrvoSymbol, ProtoOrvoSymbolListReq } from '#/protocol/generated/instruments';
import * as accountsJson from '#/protocol/generated/json/accounts';
import { ProtoOrvoTradeSide, protoOrvoTradeSideFromJSON } from '#/protocol/generated/json/enums';
import * as envelopeJson from '#/protocol/generated/json/envelope';
import * as historyJson from '#/protocol/generated/json/history';
import { ProtoOrvoCandlesRes as candlesJson } from '#/protocol/generated/json/market-data';
import * as ordersJson from '#/protocol/generated/json/orders';
import { ProtoOrvoCandlesRes, ProtoOrvoMarketDataEvents } from '#/protocol/generated/market-data';
import {
  ProtoOrvoClosePositionReq,
  ProtoOrvoNewOrderReq,
  ProtoOrvoOrder,
  ProtoOrvoProtectOrderReq,
} from '#/protocol/generated/orders';
import { ProtoOrvoServerTimeRes } from '#/protocol/generated/session';
import {
  ProtoOrvoDeleteWatchlistReq,
  ProtoOrvoModifyWatchlistReq,
  ProtoOrvoWatchlist,
  ProtoOrvoWatchlistReq,
} from '#/protocol/generated/watchlists';

/**
 * The blanks must go first: Node's hex decoding stops at the first character that is no hex digit
 * and returns what it has, without an error. Rows may therefore be grouped freely or run over two
 * lines.
 */
const bytes = (hex: string) => Uint8Array.from(Buffer.from(hex.replace(/\s/g, ''), 'hex'));
const hex = (data: Uint8Array) => Buffer.from(data).toString('hex');

/** One row of a table, its message type forgotten so that rows of several types fit together. */
function vector<T>(
  name: string,
  codec: MessageFns<T>,
  message: Parameters<MessageFns<T>['create']>[0],
  wire: string,
) {
  // `create` fills in what the row leaves out, so the message can be compared with a decoded one.
  return { name, codec: codec as MessageFns<unknown>, message: codec.create(message) as unknown, wire };
}

/**
 * A double of 0. Rows use it for optional fields that are present with the value 0.
 */
const ZERO = '00 00 00 00 00 00 00 00';

// A key is the field number times 8 plus the wire type: 0 for a varint, 1 for eight bytes, 2 for a
// length and its bytes. In the first row `08 0d` is field 1 with 13, and `12 03` starts field 2
// with three bytes. Varints hold seven bits a byte, lowest first, so 300 is `ac 02`: 44 plus 2
// times 128. A negative integer such as -1 takes ten bytes.
test.each([
  vector(
    'envelope',
    ProtoOrvoMessage,
    {
      payloadType: ProtoOrvoPayloadType.PAYLOAD_TYPE_NEW_ORDER_REQ,
      payload: bytes('0a0141'),
      clientMsgId: 'abc',
    },
    '08 0d 12 03 0a 01 41 1a 03 61 62 63',
  ),
  vector('error of the first code', ProtoOrvoErrorRes, { errorCode: 0 }, ''),
  vector(
    'optional 0 is written, singular 0 is not',
    ProtoOrvoSymbolListReq,
    { accountId: '7', types: ['FX'], limit: 0, version: 0 },
    `0a 01 37 12 02 46 58 21 ${ZERO}`,
  ),
  vector(
    'stop loss for an open position',
    ProtoOrvoNewOrderReq,
    {
      volume: 0,
      stopPrice: 1.1,
      accountId: 'A1',
      symbol: 'EURUSD',
      positionId: 'P1',
      type: 3,
      side: 2,
      tif: 2,
    },
    `09 ${ZERO} 19 9a 99 99 99 99 99 f1 3f 3a 02 41 31 42 06 45 55 52 55 53 44 4a 02 50 31 50 03 58 02 60 02`,
  ),
  vector(
    'removing both protections of a pending order',
    ProtoOrvoProtectOrderReq,
    {
      accountId: 'A1',
      order: {
        orderCode: 'O7',
        symbol: 'EURUSD',
        positionEffect: 'OPEN',
        volume: 1,
        stopPrice: 1.05,
        side: 2,
        tif: 2,
        type: 3,
      },
      stopLoss: 0,
      takeProfit: 0,
    },
    `0a 02 41 31 12 2a 0a 02 4f 37 12 06 45 55 52 55 53 44 1a 04 4f 50 45 4e 21 00 00 00 00 00 00 f0 3f
     31 cd cc cc cc cc cc f0 3f 38 02 40 02 48 03 19 ${ZERO} 21 ${ZERO}`,
  ),
  vector(
    'closing a whole position',
    ProtoOrvoClosePositionReq,
    { accountId: 'A1', positionId: 'P1', symbol: 'EURUSD', side: 1 },
    '0a 02 41 31 12 02 50 31 1a 06 45 55 52 55 53 44 28 01',
  ),
  vector(
    'attached order with defaults, change time 0',
    ProtoOrvoOrder,
    { stopLoss: {}, modifyTime: 0 },
    '7a 00 88 01 00',
  ),
  vector(
    'first page of the history',
    ProtoOrvoOrderHistoryReq,
    { accountId: 'A1', from: 1759449600, to: 1767225600, page: 0, pageSize: 20 },
    '0a 02 41 31 10 80 a4 fc c6 06 18 80 f2 d6 ca 06 28 14',
  ),
  vector(
    'history entries',
    ProtoOrvoOrderHistoryRes,
    { orders: [{ rejectReason: '', fillPrice: 1.5 }], positions: [{ profit: 0, closeReason: 3 }] },
    `1a 0d 92 01 00 a1 01 00 00 00 00 00 00 f8 3f 22 0c 71 ${ZERO} 88 01 03`,
  ),
  vector(
    'instrument',
    ProtoOrvoSymbol,
    { marginRate: { tiers: [{ endVolume: -1 }] }, digits: 5, closePrice: 0, marginPriceType: 2 },
    `82 01 0b 12 09 09 00 00 00 00 00 00 f0 bf 90 01 05 a1 01 ${ZERO} b0 01 02`,
  ),
  vector(
    'order event',
    ProtoOrvoOrderEvent,
    { orderStatus: 4, reason: '', linkedOrderId: 0 },
    `10 04 72 00 81 01 ${ZERO}`,
  ),
  vector(
    'price of 0 and no price',
    ProtoOrvoMarketDataEvents,
    { event: [{ symbol: 'A', bid: 0 }, { symbol: '' }] },
    `0a 0c 0a 01 41 19 ${ZERO} 0a 00`,
  ),
  vector(
    'accounts of a user',
    ProtoOrvoUserRes,
    { user: { accounts: { a: { positionBased: true } } } },
    '0a 09 2a 07 0a 01 61 12 02 30 01',
  ),
  vector('own watchlists', ProtoOrvoWatchlistReq, { public: false }, '08 00'),
  vector(
    'watchlist',
    ProtoOrvoWatchlist,
    { id: 5, name: 'W', symbols: ['EURUSD'], favorite: true },
    '08 05 1a 01 57 32 06 45 55 52 55 53 44 38 01',
  ),
  vector(
    'watchlist change, numbered differently',
    ProtoOrvoModifyWatchlistReq,
    { id: 5, name: 'W', symbols: ['EURUSD'], favorite: true },
    '08 05 1a 01 57 2a 06 45 55 52 55 53 44 30 01',
  ),
  vector('watchlist deletion', ProtoOrvoDeleteWatchlistReq, { watchlistId: 5 }, '10 05'),
  vector('new alert without fields', ProtoOrvoCreateAlertReq, { alert: {} }, '12 00'),
  vector(
    'several alerts cancelled',
    ProtoOrvoCancelAlertReq,
    { alertId: -1, alertIds: [7, 300] },
    '10 ff ff ff ff ff ff ff ff ff 01 1a 03 07 ac 02',
  ),
])('wire form: $name', ({ codec, message, wire }) => {
  expect(hex(codec.encode(message).finish())).toBe(hex(bytes(wire)));
  // Decodes the written bytes and not the encoder's output, so a mistake shared by both directions
  // cannot cancel out.
  expect(codec.decode(bytes(wire))).toEqual(message);
});

// The messages come from the binary modules and the codecs from the JSON ones, so both must agree
// on a message's shape. Defaults are missing in the JSON, but an optional 0 stays, as `volume`
// shows. Bytes become base64.
test.each([
  [
    'bytes',
    envelopeJson.ProtoOrvoMessage,
    ProtoOrvoMessage.create({ payloadType: 13, payload: bytes('0a0141') }),
    { payloadType: 'PAYLOAD_TYPE_NEW_ORDER_REQ', payload: 'CgFB' },
  ],
  [
    'enums, and an optional 0',
    ordersJson.ProtoOrvoNewOrderReq,
    ProtoOrvoNewOrderReq.create({ volume: 0, symbol: 'EURUSD', side: 2 }),
    { volume: 0, symbol: 'EURUSD', side: 'TRADE_SIDE_SELL' },
  ],
  [
    'lists',
    historyJson.ProtoOrvoOrderHistoryRes,
    ProtoOrvoOrderHistoryRes.create({ orders: [{ fillPrice: 1.5 }] }),
    { orders: [{ fillPrice: 1.5 }] },
  ],
  [
    'a map',
    accountsJson.ProtoOrvoUserRes,
    ProtoOrvoUserRes.create({ user: { accounts: { a: { positionBased: true } } } }),
    { user: { accounts: { a: { positionBased: true } } } },
  ],
])(
  'JSON: %s',
  (_, codec: {
    fromJSON: (json: unknown) => unknown;
    /**
     * With `never` as the parameter, codecs of different messages fit this one type. The call
     * needs a cast in return.
     */
    toJSON: (message: never) => unknown;
  }, message, json) => {
    expect(codec.toJSON(message as never)).toEqual(json);
    expect(codec.fromJSON(json)).toEqual(message);
  },
);

// Every row holds the account id 7 as `0a 01 37`, and what surrounds it must not disturb it. `4b`
// to `4c` is a group, skipped with its content. `0d` is field 1 with wire type 5, so its four
// bytes are skipped and not read as text. After the zero tag the 8 is not read.
test.each([
  [
    'unknown fields of every wire type',
    '30 05 0a 01 37 39 0102030405060708 42 01 00 4b 08 01 4c 55 01020304',
  ],
  ['known field under another wire type', '0a 01 37 12 00 0d 01020304 28 00'],
  ['the later value of a field that comes twice', '0a 01 38 0a 01 37'],
  ['nothing after a zero tag', '0a 01 37 00 0a 01 38'],
])('decoding: %s', (_, wire) => {
  expect(ProtoOrvoSymbolListReq.decode(bytes(wire)).accountId).toBe('7');
});

// `18 07` is a single id, `1a 02 ac 02` a packed list holding just 300. Both forms add to one list
// in the order they come.
test('alert ids are read packed and one by one', () => {
  expect(ProtoOrvoCancelAlertReq.decode(bytes('18 07 1a 02 ac 02 18 01')).alertIds).toEqual([7, 300, 1]);
  expect(ProtoOrvoCancelAlertReq.decode(bytes('1a 00')).alertIds).toEqual([]);
});

test('64-bit integers are exact or refused', () => {
  const read = (wire: string) => ProtoOrvoServerTimeRes.decode(bytes(wire)).unixMs;
  // Seven bytes with seven set bits each and four bits more make 53 set bits, which is 2^53 - 1.
  expect(read('08 ff ff ff ff ff ff ff 0f')).toBe(Number.MAX_SAFE_INTEGER);
  // In two's complement, bits 53 to 63 and bit 0 are set: -2^53 + 1.
  expect(read('08 81 80 80 80 80 80 80 f0 ff 01')).toBe(Number.MIN_SAFE_INTEGER);
  // Bit 53 alone is 2^53, one past the largest exact integer. The next line reads -2^53, one past
  // the other end.
  expect(() => read('08 80 80 80 80 80 80 80 10')).toThrow('larger than');
  expect(() => read('08 80 80 80 80 80 80 80 f0 ff 01')).toThrow('smaller than');
  // One order id out of range fails the whole reply.
  expect(() => ProtoOrvoOrderHistoryRes.decode(bytes('1a 09 30 80 80 80 80 80 80 80 10'))).toThrow(
    'larger than',
  );
});

test('an enum number from a newer connector survives', () => {
  const candles = ProtoOrvoCandlesRes.decode(bytes('10 0b'));
  expect(candles.type).toBe(11);
  expect(hex(ProtoOrvoCandlesRes.encode(candles).finish())).toBe('100b');
  // JSON goes by names, so the 11 is lost here, while the binary form above keeps it.
  expect(candlesJson.toJSON(candles)).toEqual({ type: 'UNRECOGNIZED' });
});

test('enum names', () => {
  expect(envelopeJson.protoOrvoPayloadTypeToJSON(59)).toBe('PAYLOAD_TYPE_CLOSE_POSITION_RES');
  // A name must match in case too, and a number in quotes does not count as one.
  expect([2, 'TRADE_SIDE_SELL', '2', 'trade_side_sell', 3].map(protoOrvoTradeSideFromJSON)).toEqual([
    ProtoOrvoTradeSide.TRADE_SIDE_SELL,
    ProtoOrvoTradeSide.TRADE_SIDE_SELL,
    ProtoOrvoTradeSide.UNRECOGNIZED,
    ProtoOrvoTradeSide.UNRECOGNIZED,
    ProtoOrvoTradeSide.UNRECOGNIZED,
  ]);
});

test('a frame cut short throws', () => {
  const event = { symbol: 'EURUSD', time: '2026-01-01T00:00:00.000Z', bid: 1.1, ask: 1.2 };
  const frame = ProtoOrvoMarketDataEvents.encode({ event: [event] }).finish();
  // Starts at 1, because no bytes at all are a valid empty message. The frame holds a single
  // event, so each cut falls inside it. With two events, a cut between them would leave a complete
  // message, and decoding would not throw.
  for (let length = 1; length < frame.length; length++) {
    expect(() => ProtoOrvoMarketDataEvents.decode(frame.subarray(0, length)), `${length} bytes`).toThrow();
  }
});

// The first row promises 2^32 - 1 bytes and brings one. `0f` is field 1 with wire type 7, which
// the format does not have. A varint ends within ten bytes, and here eleven ask for another. `7b`
// opens a group that no `7c` closes.
test.each([
  ['a length beyond the end', '0a ff ff ff ff 0f 41'],
  ['an unknown field cut short', '7a 05 41'],
  ['a wire type that does not exist', '0f 01'],
  ['a varint without an end', '08 ff ff ff ff ff ff ff ff ff ff ff'],
  ['a group without an end', '7b 08 01'],
])('garbage throws: %s', (_, wire) => {
  expect(() => ProtoOrvoMessage.decode(bytes(wire))).toThrow();
});
