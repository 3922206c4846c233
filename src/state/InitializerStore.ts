import { computed, makeObservable, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';

export type Disposer = () => void;

/** What a set-up may produce: nothing, something to release later, or lists of either. */
// biome-ignore lint/suspicious/noConfusingVoidType: a set-up that only runs statements returns void
export type SetUpResult = Disposer | readonly SetUpResult[] | undefined | void;

/** For a set-up that waits: it may be cleared, or fail, before it can return its disposers. */
export type SetUpContext = {
  /** Takes the disposer of what has been started before a wait. */
  onClear: (disposer: Disposer) => void;
  /** Fires with the clear. After a wait, a set-up looks at it before it starts or writes anything. */
  signal: AbortSignal;
};

type SetUp = (context: SetUpContext) => SetUpResult | Promise<SetUpResult>;

/** From a start to its clear or failure. */
type Run = { controller: AbortController; disposers: Disposer[]; promise: Promise<Disposer> };

const toDisposers = (result: SetUpResult): Disposer[] => {
  if (!result) return [];
  return typeof result === 'function' ? [result] : result.flatMap(toDisposers);
};

/**
 * The start and clear pair of every long-lived store. `start` runs the set-up once, however many callers ask
 * for it, and keeps its disposers; `clear` releases them at once, also while the set-up still waits. After that
 * it can be started again.
 */
export class InitializerStore {
  readonly name: string;
  private readonly setUp: SetUp;
  private hasSucceeded = false;
  private run: Run | undefined = undefined;
  /** The end of the last set-up. The next one waits for it, or late disposers would stop what that one starts. */
  private unfinished: Promise<unknown> | undefined = undefined;

  constructor(setUp: SetUp, { name }: { name: string }) {
    this.setUp = setUp;
    this.name = name;
    makeObservable<this, 'hasSucceeded'>(this, { hasSucceeded: observable, isInited: computed });
  }

  get isInited(): boolean {
    return this.hasSucceeded;
  }

  /** A start that is cleared before its end does not fail. It leaves `isInited` false. */
  readonly start = (): Promise<Disposer> => this.run?.promise ?? this.begin();

  readonly clear = (): void => {
    const { run } = this;
    if (!run) return;
    this.run = undefined;
    this.setHasSucceeded(false);
    run.controller.abort();
    for (const disposer of run.disposers) this.release(disposer);
  };

  private begin(): Promise<Disposer> {
    const previous = this.unfinished;
    let settle!: (outcome: Promise<Disposer>) => void;
    const promise = new Promise<Disposer>((resolve) => {
      settle = resolve;
    });
    const end = () => {
      if (this.unfinished === ending) this.unfinished = undefined;
    };
    const ending: Promise<void> = promise.then(end, end);
    // Noted before the set-up is called, which may itself lead to a start or a clear.
    this.unfinished = ending;
    this.run = { controller: new AbortController(), disposers: [], promise };
    settle(this.runSetUp(this.run, previous));
    return promise;
  }

  private async runSetUp(
    { controller: { signal }, disposers }: Run,
    previous?: Promise<unknown>,
  ): Promise<Disposer> {
    const onClear = (disposer: Disposer) => {
      if (signal.aborted) this.release(disposer);
      else disposers.push(disposer);
    };
    const setUp = async () => {
      const result = this.setUp({ onClear, signal });
      // Kept without a wait where there is none, for a clear that follows in the same turn.
      toDisposers(result && 'then' in result ? await result : result).forEach(onClear);
    };
    try {
      if (previous) await previous;
      if (!signal.aborted) await setUp();
    } catch (error) {
      if (!signal.aborted) {
        this.clear();
        throw error;
      }
    }
    // Whoever holds the stop function of a cleared start must not end a later one with it.
    if (signal.aborted) return () => {};
    this.setHasSucceeded(true);
    return this.clear;
  }

  private setHasSucceeded(hasSucceeded: boolean): void {
    runInAction(() => {
      this.hasSucceeded = hasSucceeded;
    });
  }

  private release(dispose: Disposer): void {
    try {
      dispose();
    } catch (error) {
      logger.warn(`[${this.name}] Failed to release a resource`, error);
    }
  }
}
