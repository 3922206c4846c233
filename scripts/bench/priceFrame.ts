/*
 * Times how long one binary market data frame takes to go from bytes to observable prices, and
 * sets that against merely decoding the same bytes. The frames are built beforehand and handed to
 * a client by a direct call, which passes them on to a market data store while a few reactions
 * read its prices. Both ways run over the same frames in every round, and the early rounds are
 * dropped. The result counts only if the store ends up with the bids of the last frame.
 */
import { autorun } from 'mobx';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { ConnectorClock } from '#/features/instruments/stores/ConnectorClock';
import { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import { WebsocketClient } from '#/network/connector/WebsocketClient';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { ProtoOrvoMarketDataEvents } from '#/protocol/generated/market-data';
import { median } from './median.ts';

const INSTRUMENTS = Array.from({ length: 500 }, (_, index) => `INSTR${index}`);
const ROWS_ON_SCREEN = 12;
const FRAMES = 32;
const WARM_UP_ROUNDS = 50;
const ROUNDS = 100;

/** A frame with a new price for every instrument, as it comes from the socket. */
const createFrame = (step: number): ArrayBuffer => {
  const time = new Date(Date.UTC(2026, 0, 5, 12) + step * 100).toISOString();
  const event = INSTRUMENTS.map((symbol, index) => {
    // The step moves the fifth decimal, the last one shown with 5 digits, so no two neighbouring
    // frames hold the same price. For index 250 at step 3 the bid is 1 + 2.5 + 0.00003 = 3.50003.
    const bid = 1 + index / 100 + step / 100_000;
    return { symbol, time, bid, ask: bid + 0.0001 };
  });
  const frame = ProtoOrvoMessage.encode({
    payloadType: ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA,
    payload: ProtoOrvoMarketDataEvents.encode({ event }).finish(),
    clientMsgId: '',
  }).finish();
  // The copy has a buffer of exactly the frame's length, even where the encoder gives a view into
  // a larger one.
  return new Uint8Array(frame).buffer;
};

/** The client without its socket. */
class FedClient extends WebsocketClient {
  /**
   * An arrow property keeps its client as `this` when createReceiver hands it out on its own.
   */
  readonly feed = (frame: ArrayBuffer) => this.receive(frame);
}

/** Every instrument has its store, and a screenful of rows shows prices as the market list does. */
const createReceiver = () => {
  const client = new FedClient('ws://localhost', { appVersionCode: '1.0.0' });
  const record = ProtoOrvoSymbol.create({ digits: 5, closePrice: 1.5 });
  const store = new MarketDataStore({
    symbolDataProvider: {
      add: () => {},
      addAhead: () => () => {},
      delete: () => {},
      resubscribe: () => {},
      // This joins the two halves: the store's callback is registered with the client, so frames
      // that are fed reach the store.
      setSubscription: (callback) => callback && client.onMarketData(callback),
      watchedSymbols: [],
    },
    symbolListStore: { get: () => record, getLastClose: () => 1.5, isMarketClosed: () => false },
    featureFlagsStore: { get: () => ({ payload: 500 }) },
    numericFormatterStore: { formatNumber: numericalFormatter },
    connectorClock: new ConnectorClock(async () => Date.now()),
  });
  store.initializer.start();
  const symbols = INSTRUMENTS.map((name) => store.get(name));
  // Reading the values inside autorun subscribes to them, so reactions that run during a feed
  // count in its time.
  const rows = symbols
    .slice(0, ROWS_ON_SCREEN)
    .map((symbol) =>
      autorun(() => [symbol.delayedFormattedBid, symbol.delayedFormattedAsk, symbol.delayedDailyChange]),
    );
  const close = () => {
    for (const dispose of rows) dispose();
  };
  return { feed: client.feed, symbols, close };
};

/**
 * How long a frame of 500 prices takes from its bytes to the observable prices, in itself and against the bare
 * decoding of the same bytes.
 */
export const measurePriceFrame = (): { ratio: number; microseconds: number } => {
  const frames = Array.from({ length: FRAMES }, (_, step) => createFrame(step));
  const { feed, symbols, close } = createReceiver();
  const decode = (frame: ArrayBuffer) =>
    ProtoOrvoMarketDataEvents.decode(ProtoOrvoMessage.decode(new Uint8Array(frame)).payload);

  const measure = (run: (frame: ArrayBuffer) => unknown): number => {
    const startedAt = performance.now();
    for (const frame of frames) run(frame);
    // Milliseconds for all frames become microseconds for one: 16 ms over 32 frames give 500.
    return ((performance.now() - startedAt) * 1000) / FRAMES;
  };
  // Both are measured in each round, so a slower spell of the machine weighs on both.
  const rounds = Array.from(
    { length: WARM_UP_ROUNDS + ROUNDS },
    () => [measure(decode), measure(feed)] as const,
  );
  const measured = rounds.slice(WARM_UP_ROUNDS);

  const last = decode(frames.at(-1)!).event;
  // Each round ends with the last frame, and its events keep the order of INSTRUMENTS, so the same
  // index means the same instrument.
  const isComplete = symbols.every((symbol, index) => symbol.rawItem?.bid === last[index]?.bid);
  close();
  if (!isComplete) throw new Error('Prices were lost on the way');

  const microseconds = median(measured.map(([, whole]) => whole));
  return { ratio: microseconds / median(measured.map(([bare]) => bare)), microseconds };
};
