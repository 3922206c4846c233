/*
 * Checks what callers of a store can rely on when starts, clears and failures overlap. The set-ups
 * are mocks or functions that wait on a promise the test holds, so each test decides whether the
 * clear or the end of the set-up comes first. Counted disposer calls and `isInited` show the
 * outcome. The second group puts member stores under an owner store, whose set-up hands them and
 * its own context to `initWithBenchmarkSettled`.
 */
import { describe, expect, it, vi } from 'vitest';
import { createDeferred } from '../../test/doubles/createDeferred';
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
    // Only the first call fails. Later ones return undefined, which counts as a success with
    // nothing to release.
    const setUp = vi.fn<() => void | Promise<void>>().mockImplementationOnce(failing);
    const store = new InitializerStore(setUp, named);

    // Both starts come before any await. Even an error thrown at once is handled a turn later, so
    // the second call still finds the run and shares its promise.
    const outcomes = await Promise.allSettled([store.start(), store.start()]);
    expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
    expect(store.isInited).toBe(false);
    expect(setUp).toHaveBeenCalledTimes(1);

    // The failed run has cleared itself, so the first of these begins anew and the second joins
    // it: two calls in all.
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
    // Flattened to first, second, third, with undefined dropped. The error of `first` is caught
    // for that disposer alone, so the loop goes on.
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
    // `finish` is already the real resolver, because a first start calls its set-up before it
    // returns. The disposer arrives after the abort and is released instead of kept.
    finish(disposer);
    await start;
    expect(disposer).toHaveBeenCalledTimes(1);
    expect(store.isInited).toBe(false);

    // Here the clear comes from within the set-up call, which works because the run is noted
    // before that call.
    const clearsItself: InitializerStore = new InitializerStore(() => {
      clearsItself.clear();
      return disposer;
    }, named);
    await clearsItself.start();
    expect(disposer).toHaveBeenCalledTimes(2);
    expect(clearsItself.isInited).toBe(false);
  });

  it.each(['is cleared', 'fails'])(
    'releases at once what a waiting set-up has started when it %s',
    async (end) => {
      const wait = createDeferred();
      const disposer = vi.fn();
      const store = new InitializerStore(async ({ onClear }) => {
        onClear(disposer);
        await wait.promise;
      }, named);
      const start = store.start();
      if (end === 'is cleared') {
        store.clear();
        expect(disposer).toHaveBeenCalledTimes(1);
      }
      // The wait is rejected in both cases. After a clear the error is swallowed and the start
      // fulfils; without one it clears the run and is passed on.
      wait.reject(new Error('no network'));
      const [{ status }] = await Promise.allSettled([start]);
      expect(status).toBe(end === 'fails' ? 'rejected' : 'fulfilled');
      store.clear();
      expect(disposer).toHaveBeenCalledTimes(1);
    },
  );

  it('of starts that follow a cleared one, runs only the last, and nothing of the others stops it', async () => {
    const wait = createDeferred();
    const events: string[] = [];
    const store = new InitializerStore(async () => {
      events.push('start');
      await wait.promise;
      return () => events.push('stop');
    }, named);
    const first = store.start();
    store.clear();
    store.start();
    store.clear();
    const last = store.start();
    // Each start waits for the end of the one before. The first now returns its disposer, which is
    // released as "stop"; the second finds itself cleared and skips its set-up; the third pushes
    // the second "start".
    wait.resolve();
    await last;
    // A cleared start resolves to a function that does nothing, so calling it leaves the last run
    // inited.
    (await first)();
    expect([events, store.isInited]).toEqual([['start', 'stop', 'start'], true]);
  });
});

describe('initWithBenchmarkSettled', () => {
  const createOwner = (members: InitializerStore[]) =>
    new InitializerStore((context) => initWithBenchmarkSettled('Test', members, context), named);

  it('starts side by side and outlives a failure', async () => {
    const last = new InitializerStore(() => {}, named);
    // Comes before `last` in the list, so members started one after another would never get past
    // this loop.
    const waitsForLast = new InitializerStore(async () => {
      while (!last.isInited) await Promise.resolve();
    }, named);
    const fails = new InitializerStore(() => Promise.reject(new Error('no')), named);

    const stop = await createOwner([waitsForLast, fails, last]).start();
    expect([waitsForLast.isInited, last.isInited]).toEqual([true, true]);
    stop();
    expect([waitsForLast.isInited, last.isInited]).toEqual([false, false]);
  });

  it('a slow member holds up neither the stop of the others nor their next start', async () => {
    const wait = createDeferred();
    const disposer = vi.fn();
    const quick = new InitializerStore(() => disposer, named);
    const slow = new InitializerStore(() => wait.promise, named);
    const owner = createOwner([slow, quick]);
    owner.start();
    // `quick` returned its disposer without a promise, so it is already kept when the clear
    // follows in the same turn.
    owner.clear();
    expect(disposer).toHaveBeenCalledTimes(1);

    const restart = owner.start();
    // The owner's second run waits for its first to end, so this is reached only if that end does
    // not depend on `slow`, which still waits.
    await vi.waitFor(() => expect(quick.isInited).toBe(true));
    wait.resolve();
    await restart;
    expect([quick.isInited, slow.isInited, disposer.mock.calls.length]).toEqual([true, true, 1]);
  });
});
