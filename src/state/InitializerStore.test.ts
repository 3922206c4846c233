import { describe, expect, it, vi } from 'vitest';
import { InitializerStore, type SetUpResult } from './InitializerStore';
import { initWithBenchmarkSettled } from './initWithBenchmarkSettled';

const named = { name: 'Test' };

describe('InitializerStore', () => {
  const fail = () => {
    throw new Error('no network');
  };

  it.each([
    ['rejects', async () => fail()],
    ['throws at once', fail],
  ])('runs the set-up once for all callers, and again after a clear or when it %s', async (_, failing) => {
    const setUp = vi.fn<() => void | Promise<void>>().mockImplementationOnce(failing);
    const store = new InitializerStore(setUp, named);

    const outcomes = await Promise.allSettled([store.start(), store.start()]);
    expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
    expect(store.isInited).toBe(false);
    expect(setUp).toHaveBeenCalledTimes(1);

    await store.start();
    await store.start();
    expect(store.isInited).toBe(true);
    expect(setUp).toHaveBeenCalledTimes(2);

    store.clear();
    expect(store.isInited).toBe(false);
    await store.start();
    expect(setUp).toHaveBeenCalledTimes(3);
  });

  it('releases everything that the set-up produced, nested lists included, even when one disposer fails', async () => {
    const [first, second, third] = [vi.fn(), vi.fn(), vi.fn()];
    first.mockImplementation(() => {
      throw new Error('already gone');
    });
    const store = new InitializerStore(() => [first, [second, undefined, [third]]], named);
    const stop = await store.start();
    stop();
    for (const disposer of [first, second, third]) expect(disposer).toHaveBeenCalledTimes(1);
  });

  it('cleared while it starts: releases what arrives late and does not become inited', async () => {
    let finish: (result: SetUpResult) => void = () => {};
    const disposer = vi.fn();
    const store = new InitializerStore(
      () => new Promise<SetUpResult>((resolve) => (finish = resolve)),
      named,
    );
    const start = store.start();
    store.clear();
    finish(disposer);
    await start;
    expect(disposer).toHaveBeenCalledTimes(1);
    expect(store.isInited).toBe(false);

    const clearsItself: InitializerStore = new InitializerStore(() => {
      clearsItself.clear();
      return disposer;
    }, named);
    await clearsItself.start();
    expect(disposer).toHaveBeenCalledTimes(2);
    expect(clearsItself.isInited).toBe(false);
  });
});

describe('initWithBenchmarkSettled', () => {
  it('starts side by side and outlives a failure', async () => {
    const last = new InitializerStore(() => {}, named);
    const waitsForLast = new InitializerStore(async () => {
      while (!last.isInited) await Promise.resolve();
    }, named);
    const fails = new InitializerStore(() => Promise.reject(new Error('no')), named);

    const stops = await initWithBenchmarkSettled('Test', [waitsForLast, fails, last]);
    expect(stops).toHaveLength(2);
    for (const stop of stops) stop();
    expect([waitsForLast.isInited, last.isInited]).toEqual([false, false]);
  });
});
