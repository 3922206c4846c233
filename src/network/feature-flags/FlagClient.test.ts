import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { FlagClient } from './FlagClient';

const ADDRESS = 'http://flags.test';

/** Answers of the service, one for each call; a call without one waits. */
const answers: { url: string; answer: (body: unknown, status?: number) => void }[] = [];

class FakeEventSource {
  static readonly all: FakeEventSource[] = [];
  readonly CLOSED = 2;
  readyState = 1;
  onmessage: ((message: { data: string }) => void) | null = null;

  constructor(readonly url: string) {
    FakeEventSource.all.push(this);
  }

  close() {
    this.readyState = this.CLOSED;
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  answers.length = 0;
  FakeEventSource.all.length = 0;
  vi.stubGlobal('fetch', (url: string, { signal }: { signal: AbortSignal }) => {
    return new Promise((resolve, reject) => {
      signal.addEventListener('abort', () => reject(signal.reason));
      answers.push({
        url,
        answer: (body, status = 200) => resolve(new Response(JSON.stringify(body), { status })),
      });
    });
  });
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const setUp = () => {
  const client = new FlagClient({ address: ADDRESS, refreshIntervalMs: 60_000 });
  const seen: unknown[] = [];
  client.onChange(() => seen.push(client.allFlags()));
  return { client, seen };
};

it('asks again at each interval, tells only of changes and outlives failures', async () => {
  const { client, seen } = setUp();
  const identified = client.identify({ kind: 'guest' });
  answers[0]!.answer({ A: true });
  await identified;
  const replies: [unknown, number?][] = [[{ A: true }], [{ message: 'no' }, 502], [[1, 2]], [{ A: false }]];
  for (const [body, status] of replies) {
    await vi.advanceTimersByTimeAsync(60_000);
    answers.at(-1)!.answer(body, status);
    await vi.advanceTimersByTimeAsync(0);
  }
  expect(seen).toEqual([{ A: true }, { A: false }]);
  expect(new Set(answers.map(({ url }) => url))).toEqual(
    new Set([`${ADDRESS}/latest?context=%7B%22kind%22%3A%22guest%22%7D`]),
  );
  client.close();
  expect(vi.getTimerCount()).toBe(0);
});

it('never shows one user the flags of the one before', async () => {
  const { client, seen } = setUp();
  const guest = client.identify({ kind: 'guest' });
  const user = client.identify({ kind: 'user' });
  answers[0]!.answer({ WHOSE: 'guest' });
  answers[1]!.answer({ WHOSE: 'user' });
  await Promise.all([guest, user]);
  expect(seen).toEqual([{ WHOSE: 'user' }]);

  const failing = client.identify({ kind: 'guest' });
  answers[2]!.answer({}, 500);
  await expect(failing).rejects.toThrow('500');
});

it('follows the stream where there is one, and opens it again once the browser has given it up', async () => {
  vi.stubGlobal('EventSource', FakeEventSource);
  const { client, seen } = setUp();
  const identified = client.identify({ kind: 'guest' });
  answers[0]!.answer({});
  await identified;
  const [stream] = FakeEventSource.all;
  stream!.onmessage!({ data: '{"A":true}' });
  stream!.onmessage!({ data: '{"A":' });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(answers).toHaveLength(1);

  stream!.close();
  await vi.advanceTimersByTimeAsync(60_000);
  answers[1]!.answer({ A: 1 });
  await vi.advanceTimersByTimeAsync(0);
  expect(seen).toEqual([{ A: true }, { A: 1 }]);
  expect(FakeEventSource.all).toHaveLength(2);
});
