import { autorun, runInAction } from 'mobx';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import { WebsocketClient } from '#/network/connector/WebsocketClient';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { ProtoOrvoMarketDataEvents } from '#/protocol/generated/market-data';

const INSTRUMENTS = 500;
const OBSERVED = 12;

class Client extends WebsocketClient {
  deliver(frame: ArrayBuffer) { this.receive(frame); }
}

const names = Array.from({ length: INSTRUMENTS }, (_, i) => `SYM${i}`);
const createFrame = (step: number): ArrayBuffer => {
  const event = names.map((symbol, index) => ({
    symbol, time: new Date(1.77e12 + step * 100).toISOString(),
    bid: Number((1 + index / 100 + step / 1e5).toFixed(5)), ask: Number((1.0001 + index / 100 + step / 1e5).toFixed(5)),
  }));
  const bytes = ProtoOrvoMessage.encode({ payloadType: ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA, payload: ProtoOrvoMarketDataEvents.encode({ event }).finish(), clientMsgId: '' }).finish();
  return new Uint8Array(bytes).buffer;
};

const mode = process.env.MODE ?? 'raw';
const client = new Client('ws://x', { appVersionCode: '1' });
const store = new MarketDataStore({
  symbolDataProvider: { add() {}, delete() {}, watchedSymbols: [], setSubscription: (cb: any) => client.onMarketData(cb) },
  symbolListStore: { get: () => ({ digits: 5, closePrice: 1.2 }) as any, isMarketClosed: () => false },
  featureFlagsStore: { get: () => ({ payload: 500 }) },
  numericFormatterStore: { formatNumber: numericalFormatter },
});
await store.initializer.start();
for (const n of names) store.get(n);
let seen = 0;
for (const n of names.slice(0, OBSERVED)) autorun(() => {
  const s = store.get(n); seen++;
  if (mode === 'raw') s.item;
  if (mode === 'live') { s.formattedBid; s.formattedAsk; s.dailyChange; }
  if (mode === 'delayed') { s.delayedFormattedBid; s.delayedFormattedAsk; s.delayedDailyChange; }
});
const frames = Array.from({ length: 64 }, (_, i) => createFrame(i));
let sink = 0;
const bare = (f: ArrayBuffer) => { sink += ProtoOrvoMarketDataEvents.decode(ProtoOrvoMessage.decode(new Uint8Array(f)).payload).event.length; };
const whole = (f: ArrayBuffer) => client.deliver(f);
const time = (run: (f: ArrayBuffer) => void, n: number) => { const s = performance.now(); for (let i = 0; i < n; i++) run(frames[i % 64]!); return (performance.now() - s) / n * 1000; };
const median = (v: number[]) => v.sort((a, b) => a - b)[v.length >> 1]!;
time(bare, 2000); time(whole, 2000);
for (let r = 0; r < 3; r++) {
const a: number[] = [], b: number[] = [];
for (let i = 0; i < 60; i++) { a.push(time(bare, 10)); b.push(time(whole, 10)); }
console.log(mode, 'bare', median(a).toFixed(1), 'whole', median(b).toFixed(1), 'ratio', (median(b) / median(a)).toFixed(2), seen);
}
process.exit();
