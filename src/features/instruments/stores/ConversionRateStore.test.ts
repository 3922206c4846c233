/*
 * Drives the rate store with fake time, a stub client that logs each request, and autoruns as
 * observers. Time starts at 0, so the logged moments are milliseconds since the test began. A test
 * sets `answer`, moves on with `pass` and compares the log, while `connect` and `changeAppState`
 * play the socket and the app.
 */
import { autorun } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { ConversionRateStore } from './ConversionRateStore';

let store: ConversionRateStore;
let answer: () => number | Promise<number>;
let asked: [pair: string, at: number][];
let connect: () => void;

const fail = () => Promise.reject(new Error('No network'));
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const observe = (from = 'USD', to = 'EUR') => autorun(() => store.get(from, to));
const times = () => asked.map(([, at]) => at);

beforeEach(async () => {
  vi.useFakeTimers({ now: 0 });
  changeAppState('active');
  answer = () => 0.92;
  asked = [];
  store = new ConversionRateStore({
    networkStore: {
      connectorHttpClient: {
        getConversionRate: async ({ from, to }) => {
          asked.push([from + to, Date.now()]);
          return { from, to, rate: await answer() };
        },
      },
      connectorWebSocketClient: {
        onConnect: vi.fn().mockImplementation((observer) => {
          connect = observer;
        }),
        offConnect: vi.fn(),
      },
    },
  });
  await store.initializer.start();
});

afterEach(() => {
  store.initializer.clear();
  vi.useRealTimers();
});

it('asks for nothing that is known, senseless or unobserved', async () => {
  observe('EUR', 'EUR');
  observe('', 'EUR');
  // Read outside a reaction, a pair is not observed, so no request leaves for USD and EUR either.
  const rates = [store.get('EUR', 'EUR'), store.get('', 'EUR'), store.get('USD', 'EUR')];
  await pass(5000);
  expect([rates, asked]).toEqual([[1, undefined, undefined], []]);
});

it('polls a pair once for all its observers, and for as long as it has one', async () => {
  const seen: unknown[] = [];
  const stops = [autorun(() => seen.push(store.get('usd', 'EUR'))), observe()];
  await pass(0);
  answer = () => 0.93;
  await pass(4000);
  for (const stop of stops) stop();
  await pass(10_000);
  // The answer at 4000 repeats 0.93, so the observers are not run again.
  expect(seen).toEqual([undefined, 0.92, 0.93]);
  expect(asked).toEqual([0, 2000, 4000].map((at) => ['usdEUR', at]));
});

it('rests in the background and comes back pair by pair', async () => {
  changeAppState('background');
  for (const from of ['USD', 'GBP', 'JPY']) observe(from);
  connect();
  await pass(10_000);
  changeAppState('active');
  await pass(2000);
  changeAppState('background');
  await pass(10_000);
  // The three pairs start 250 ms apart at 10,000. The first asks again at 12,000, and the others
  // would follow at 12,250 and 12,500 but are stopped by then.
  expect(times()).toEqual([10_000, 10_250, 10_500, 12_000]);
});

it('backs off after three failures in a row, keeps the last good rate, and recovers by itself', async () => {
  const answers = [fail, fail, () => 0.92, fail, () => Number.NaN];
  answer = () => (answers.shift() ?? fail)();
  observe();
  await pass(140_000);
  // The success at 4 s resets the count. The failures at 6, 8 and 10 s halt the pair, and the
  // waits become 10, 20, 40 and then 60 s, the cap. NaN counts as a failure.
  expect(times()).toEqual([0, 2, 4, 6, 8, 10, 20, 40, 80, 140].map((seconds) => seconds * 1000));
  expect(store.get('USD', 'EUR')).toBe(0.92);

  answer = () => 0.95;
  await pass(62_000);
  expect([store.get('USD', 'EUR'), times().slice(-2)]).toEqual([0.95, [200_000, 202_000]]);
});

it.each<[string, (stop: () => void) => void]>([
  ['the socket connects', () => connect()],
  ['the app comes to the foreground', () => changeAppState('active')],
  ['it is observed again', (stop) => [stop(), observe()]],
])('a halted pair is asked for at once when %s', async (_, revive) => {
  // The failures at 0, 2 and 4 s put the next request at 14 s, so a rate at 5 s can only come from
  // the revival.
  answer = fail;
  const stop = observe();
  await pass(5000);
  answer = () => 0.95;
  revive(stop);
  await pass(0);
  expect(store.get('USD', 'EUR')).toBe(0.95);
});

it('ends with its account, even while it is observed, until it is started again', async () => {
  observe();
  store.initializer.clear();
  connect();
  await pass(60_000);
  // `offConnect` is a stub, so `connect` still calls the store, which has no observed pair left to
  // start.
  expect([times(), vi.getTimerCount()]).toEqual([[0], 0]);
  await store.initializer.start();
  expect(times()).toEqual([0, 60_000]);
});
